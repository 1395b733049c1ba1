namespace Lampway;

/// <summary>Reads how many videos the player can watch each day for each purpose.</summary>
public sealed class DailyAdsLimitDataLoader : DataLoader
{
    public TextFile csvData = null!;

    public override void LoadData() => Register(LocalDataType.DAILY_ADS_LIMIT_DATA, csvData, row => new AdsLimitData(row));
}

// The rewards for videos, which this loader reads besides the calendar of gifts.
public sealed partial class DailyGiftDataLoader
{
    public TextFile rewardVideo = null!;

    void ReadVideos()
    {
        var rowsOf = CSVReader.Read(rewardVideo).ToLookup(row => row.Enum<RewardVideoType>("id"));
        Register(LocalDataType.AdsRewardVideo, DataUtils.GetEnumValues<RewardVideoType>().ConvertAll(kind => new RewardVideoData(kind, rowsOf[kind])));
    }
}
