using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's records of the seasonal events, and when the player may be asked to rate the game.</summary>
public class EventData() : IData(PlayerPrefsConstants.EVENT_DATA)
{
    const int LongestRatingPauseDays = 3;

    [JsonProperty("5")] public readonly HalloweenEventData HalloweenEventData = new();
    [JsonProperty("6")] public readonly BlackFridayEventData BlackFridayEventData = new();
    [JsonProperty("7")] public readonly ChristmasEventData ChristmasEventData = new();
    [JsonProperty("8")] public readonly NewYearEventData NewYearEventData = new();
    [JsonProperty("9")] readonly FeastRecords _otherFeasts = new(FeastKind.All.Except([FeastKind.Halloween, FeastKind.Christmas, FeastKind.NewYear]));

    [JsonProperty("2")] int _ratings;
    [JsonProperty("3")] long _askAgainSeconds;
    [JsonProperty("4")] readonly List<int> _stagesAskedAt = [];

    public SeasonalEventData[] Feasts => field ??= [.. Parts.OfType<SeasonalEventData>(), .. _otherFeasts.All];

    public bool IsCanRate
    {
        get
        {
            PullBack(ref _askAgainSeconds, Now + LongestRatingPauseDays * LockScene.Instance.TimeOfDaySeconds);
            return _ratings <= 0 && Now >= _askAgainSeconds;
        }
    }

    public override void AddStackSaveData()
    {
        base.AddStackSaveData();
        Log.Info("[EventData] Add stack save data");
    }

    /// <summary>The record of that feast; null if the event isn't a feast.</summary>
    public SeasonalEventData? FeastOf(EventType type) => Array.Find(Feasts, feast => feast.Kind.Event == type);

    public void SetTimeCanRating(long seconds)
    {
        _askAgainSeconds = seconds;
        AddStackSaveData();
    }

    public void SetRate()
    {
        _ratings++;
        AddStackSaveData();
    }

    [Kept]
    public void InitRating()
    {
        _ratings = 0;
        _askAgainSeconds = 0;
        _stagesAskedAt.Clear();
    }

    /// <summary>True if the player hasn't been asked yet to rate the game after winning this map on this difficulty.</summary>
    /// <param name="campaignId">100 times the map's id plus 10 times the difficulty.</param>
    public bool CheckCampaignEnableShowRating(int campaignId) => !_stagesAskedAt.Contains(campaignId);

    public void SetCampaignShowRating(int campaignId)
    {
        if (CheckCampaignEnableShowRating(campaignId))
            _stagesAskedAt.Add(campaignId);
    }
}
