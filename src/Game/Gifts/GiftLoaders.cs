/*
 * Turns text tables into game data and registers each result under its LocalDataType, from where
 * the game can look it up. The TextFile fields start out null, so they must be set before LoadData
 * runs. Tables are read in three ways: as a tree with one root, as plain rows, or as groups of
 * rows.
 */
namespace Lampway;

/// <summary>Reads what the secret chest can hold.</summary>
public sealed class BlackMarketDataLoader : DataLoader
{
    public TextFile secretChest = null!;

    /// <summary>
    /// ReadTree gives one root, wrapped here in a list of one.
    /// </summary>
    public override void LoadData() => Register(LocalDataType.SECRET_CHEST, [RandomItemLocalData.ReadTree(secretChest)]);
}

/// <summary>Reads the random gifts, the secret reward of a battle, and the membership.</summary>
public sealed class EventDataLoader : DataLoader
{
    public TextFile gifts_random = null!;
    public TextFile battleSecretRewardAdsGem = null!, battleSecretRewardAdsPower = null!;
    public TextFile memebershipBenefitData = null!, membershipBundle = null!;

    public override void LoadData()
    {
        // The loop runs over what Register hands back, so the percentages are worked out on the
        // registered gifts.
        foreach (var gift in Register(LocalDataType.GIFT_RANDOM, CSVReader.ReadItemLocalData(gifts_random, row => new RandomItemLocalData(row))))
            gift.CalculateRatePercent();

        Register(LocalDataType.BATTLE_SECRET_REWARD_ADS_GEM, [RandomItemLocalData.ReadTree(battleSecretRewardAdsGem)]);
        Register(LocalDataType.BATTLE_SECRET_REWARD_ADS_POWER, [RandomItemLocalData.ReadTree(battleSecretRewardAdsPower)]);

        Register(LocalDataType.MEMEBERSHIP_BENEFIT, memebershipBenefitData, row => new MemebershipBenefitLocalData(row));
        Register(LocalDataType.MEMEBERSHIP_BUNDLE, Stamp(ItemType.MemberShip, CSVReader.ReadGroups(membershipBundle, (row, _) => new SaleBundleItemData(row))));
    }
}

/// <summary>Reads the calendar of gifts, and what videos pay.</summary>
public sealed class DailyGiftDataLoader : DataLoader
{
    public TextFile dailyGift = null!, rewardVideo = null!;

    public override void LoadData()
    {
        Register(LocalDataType.DailyGift, dailyGift, row => new DailyGiftLocalData(row));

        // Rows with the same id stay together, and a kind without rows gives an empty sequence
        // instead of an exception.
        var rowsOf = CSVReader.Read(rewardVideo).ToLookup(row => row.Enum<RewardVideoType>("id"));
        // Walks the enum, not the table, so a kind without rows still gets its entry.
        Register(LocalDataType.AdsRewardVideo, DataUtils.GetEnumValues<RewardVideoType>().ConvertAll(kind => new RewardVideoData(kind, rowsOf[kind])));
    }
}

/// <summary>Reads how many videos a day each place offers.</summary>
public sealed class DailyAdsLimitDataLoader : DataLoader
{
    public TextFile csvData = null!;

    public override void LoadData() => Register(LocalDataType.DAILY_ADS_LIMIT_DATA, csvData, row => new AdsLimitData(row));
}
