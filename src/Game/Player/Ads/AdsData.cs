using Newtonsoft.Json;

namespace Lampway;

/// <summary>How many videos the player has watched today, and a reward still owed for one. Callers must save the record after a change.</summary>
public class AdsData() : IData(PlayerPrefsConstants.ADS_DATA)
{
    [JsonProperty("0")] public readonly AdsRewardVideoData RewardVideo = new();

    /// <summary>How many videos the player has watched today, by <see cref="AdsPlacementType"/>.</summary>
    [JsonProperty("1")] public readonly Dictionary<int, int> CurrAdsInDay = [];

    [JsonProperty("2"), NotReadBack] public int AdsCountInDay { get; private set; }

    public override void RefreshNewDay()
    {
        CurrAdsInDay.Clear();
        AddStackSaveData();
    }

    public bool CanWatchAds(AdsPlacementType placement) => RowOf(placement) is not { } row || GetNumberAdsShowed(placement) < row.Limit;

    public int GetNumberAdsShowed(AdsPlacementType placement) => CurrAdsInDay.GetValueOrDefault((int)placement);

    /// <summary>How many videos the player can watch each day for this purpose; also 0 if there is no limit. Not used.</summary>
    [Kept] public int GetNumberLimitAds(AdsPlacementType placement) => RowOf(placement)?.Limit ?? 0;

    public void CountAdsInDay(AdsPlacementType placement)
    {
        CurrAdsInDay[(int)placement] = GetNumberAdsShowed(placement) + 1;
        AdsCountInDay++;
    }

    static AdsLimitData? RowOf(AdsPlacementType placement) =>
        BaseData.Instance.RowsOf<AdsLimitData>(LocalDataType.DAILY_ADS_LIMIT_DATA).FirstOrDefault(row => row.Placment == placement);
}

/// <summary>The reward for one of the day's three gift videos, if the player has earned it but hasn't been given it yet.</summary>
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
