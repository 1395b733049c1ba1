namespace Lampway;

/// <summary>Reads what the secret chest can contain.</summary>
public sealed class BlackMarketDataLoader : DataLoader
{
    public TextFile secretChest = null!;

    public override void LoadData() => Register(LocalDataType.SECRET_CHEST, [RandomItemLocalData.ReadTree(secretChest)]);
}

/// <summary>Reads the tables of the random gifts, of the battle's secret reward, and of the membership's offers and benefits.</summary>
public sealed partial class EventDataLoader : DataLoader
{
    public TextFile gifts_random = null!, battleSecretRewardAdsGem = null!, battleSecretRewardAdsPower = null!;

    public override void LoadData()
    {
        foreach (var gift in Register(LocalDataType.GIFT_RANDOM, CSVReader.ReadItemLocalData(gifts_random, row => new RandomItemLocalData(row))))
            gift.CalculateRatePercent();

        ReadBattleSecretRewardAds();
        ReadMembership();
    }

    void ReadBattleSecretRewardAds()
    {
        Register(LocalDataType.BATTLE_SECRET_REWARD_ADS_GEM, [RandomItemLocalData.ReadTree(battleSecretRewardAdsGem)]);
        Register(LocalDataType.BATTLE_SECRET_REWARD_ADS_POWER, [RandomItemLocalData.ReadTree(battleSecretRewardAdsPower)]);
    }
}

/// <summary>Reads the calendar of gifts, and the rewards for videos.</summary>
public sealed partial class DailyGiftDataLoader : DataLoader
{
    public TextFile dailyGift = null!;

    public override void LoadData()
    {
        Register(LocalDataType.DailyGift, dailyGift, row => new DailyGiftLocalData(row));
        ReadVideos();
    }
}
