namespace Lampway;

/// <summary>Reads how many videos a day each place offers.</summary>
public sealed class DailyAdsLimitDataLoader : DataLoader
{
    public TextFile csvData = null!;

    public override void LoadData() => Register(LocalDataType.DAILY_ADS_LIMIT_DATA, csvData, row => new AdsLimitData(row));
}

// Reads the rewards for videos.
public sealed partial class DailyGiftDataLoader
{
    public TextFile rewardVideo = null!;

    void ReadVideos()
    {
        var rowsOf = CSVReader.Read(rewardVideo).ToLookup(row => row.Enum<RewardVideoType>("id"));
        Register(LocalDataType.AdsRewardVideo, DataUtils.GetEnumValues<RewardVideoType>().ConvertAll(kind => new RewardVideoData(kind, rowsOf[kind])));
    }
}
