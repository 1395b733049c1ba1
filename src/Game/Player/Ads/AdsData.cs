using Newtonsoft.Json;

namespace Lampway;

/// <summary>Counts the videos that the player has watched today, and stores a reward that is still owed for one. Callers must save it after a change.</summary>
public class AdsData() : IData(PlayerPrefsConstants.ADS_DATA)
{
    [JsonProperty("0")] public readonly AdsRewardVideoData RewardVideo = new();

    /// <summary>How many videos each <see cref="AdsPlacementType"/> has shown today.</summary>
    [JsonProperty("1")] public readonly Dictionary<int, int> CurrAdsInDay = [];

    [JsonProperty("2"), NotReadBack] public int AdsCountInDay { get; private set; }

    public override void RefreshNewDay()
    {
        CurrAdsInDay.Clear();
        AddStackSaveData();
    }

    public bool CanWatchAds(AdsPlacementType placement) => RowOf(placement) is not { } row || GetNumberAdsShowed(placement) < row.Limit;

    public int GetNumberAdsShowed(AdsPlacementType placement) => CurrAdsInDay.GetValueOrDefault((int)placement);

    /// <summary>How many videos the place may show each day; 0 if it isn't in the table.</summary>
    [Kept] public int GetNumberLimitAds(AdsPlacementType placement) => RowOf(placement)?.Limit ?? 0;

    public void CountAdsInDay(AdsPlacementType placement)
    {
        CurrAdsInDay[(int)placement] = GetNumberAdsShowed(placement) + 1;
        AdsCountInDay++;
    }

    static AdsLimitData? RowOf(AdsPlacementType placement) =>
        BaseData.Instance.RowsOf<AdsLimitData>(LocalDataType.DAILY_ADS_LIMIT_DATA).FirstOrDefault(row => row.Placment == placement);
}

/// <summary>The reward for a video that was watched to its end, stored until it is granted.</summary>
public class AdsRewardVideoData : IChildrenData
{
    [JsonProperty("1")] public bool IsCanReceive { get; private set; }
    [JsonProperty("2")] public RewardVideoType ReceiveType { get; private set; } = RewardVideoType.None;

    public void SetCanReceive(bool canReceive, int index)
    {
        IsCanReceive = canReceive;
        ReceiveType = (RewardVideoType)index;
    }
}
