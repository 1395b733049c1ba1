namespace Lampway;

/// <summary>All that the events give and sell. When they run is the server's to say.</summary>
public sealed class EventScriptableObject
{
    // What a gift of "a hero of your choice" or "an outfit of your choice" lets the player pick from.
    public List<HeroType> heroesSelected = [];
    public List<ItemType> skinsSelected = [];

    public PassData battlePass = null!;
    public LimitedBundleData limitedBundles = null!, limitedBundlesABTest = null!;
    public FeastData halloween = null!, christmas = null!, newYear = null!;
    public TextFile blackFridayTable = null!;

    public IReadOnlyList<BattlePassItemData> battlePassItems => battlePass.Steps;
    public ShopItemData premiumBundle => battlePass.Premium;

    public IReadOnlyList<ShopItemData> bundleDaily => limitedBundles.Daily;
    public IReadOnlyList<ShopItemData> bundleWeekly => limitedBundles.Weekly;
    public IReadOnlyList<ShopItemData> bundleMonthly => limitedBundles.Monthly;
    public IReadOnlyList<ShopItemData> bundleDailyABTest => limitedBundlesABTest.Daily;
    public IReadOnlyList<ShopItemData> bundleWeeklyABTest => limitedBundlesABTest.Weekly;
    public IReadOnlyList<ShopItemData> bundleMonthlyABTest => limitedBundlesABTest.Monthly;

    public int maxHalloweenEnergy => halloween.maxEnergy;
    public IReadOnlyList<BaseItem> halloweenCampaignRewards => halloween.CampaignRewards;
    public IReadOnlyList<ListShopItemData> halloweenTiers => halloween.Tiers;
    public IReadOnlyList<ShopItemData> halloweenBundle => halloween.Bundles;
    public IReadOnlyList<BattlePassItemData> halloweenBattlePassItems => halloween.pass.Steps;
    public ShopItemData halloweenBattlePassPremium => halloween.pass.Premium;

    public int maxChristmasEnergy => christmas.maxEnergy;
    public IReadOnlyList<BaseItem> christmasCampaignRewards => christmas.CampaignRewards;
    public IReadOnlyList<ListShopItemData> christmasTiers => christmas.Tiers;
    public IReadOnlyList<ShopItemData> christmasBundle => christmas.Bundles;
    public IReadOnlyList<BattlePassItemData> christmasBattlePassItems => christmas.pass.Steps;
    public ShopItemData christmasBattlePassPremium => christmas.pass.Premium;

    public int maxNewYearEnergy => newYear.maxEnergy;
    public IReadOnlyList<BaseItem> newYearCampaignRewards => newYear.CampaignRewards;
    public IReadOnlyList<ListShopItemData> newYearTiers => newYear.Tiers;
    public IReadOnlyList<ShopItemData> newYearBundle => newYear.Bundles;
    public IReadOnlyList<BattlePassItemData> newYearBattlePassItems => newYear.pass.Steps;
    public ShopItemData newYearBattlePassPremium => newYear.pass.Premium;

    /// <summary>The Grand Market: its bundles, and the two savings plans at the market's price.</summary>
    public IReadOnlyList<ShopItemData> blackFridayBundle => field ??= CSVReader.ReadAndParseData(blackFridayTable, row => new ShopItemData(row));

    public IReadOnlyList<FeastData> Feasts => [.. FeastKind.All.Select(feast => feast.Data)];

    // The variant that the remote settings choose, asked anew each time: they arrive after the tables are loaded.
    public IReadOnlyList<ShopItemData> GetBundleDaily() => IsABTest ? bundleDailyABTest : bundleDaily;
    public IReadOnlyList<ShopItemData> GetBundleWeekly() => IsABTest ? bundleWeeklyABTest : bundleWeekly;
    public IReadOnlyList<ShopItemData> GetBundleMonthly() => IsABTest ? bundleMonthlyABTest : bundleMonthly;

    static bool IsABTest => GameRemoteConfig.IsOn(GameRemoteConfig.EventBundle);
}
