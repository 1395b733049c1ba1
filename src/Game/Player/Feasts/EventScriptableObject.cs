namespace Lampway;

/// <summary>What feasts, the Grand Market, the tournament's pass and the limited bundles give and sell. The server decides when they run.</summary>
public sealed partial class EventScriptableObject
{
    /// <summary>What the gift "a hero of your choice" can be. The player isn't offered heroes whom they have, or get from the same offer.</summary>
    public List<HeroType> heroesSelected = [];

    /// <summary>What the gift "an outfit of your choice" can be. The player isn't offered outfits that they have, or get from the same offer.</summary>
    public List<ItemType> skinsSelected = [];

    public PassData battlePass = null!;
    public LimitedBundleData limitedBundles = null!, limitedBundlesABTest = null!;
    public List<FeastData> feastTables = [];
    public TextFile blackFridayTable = null!;

    public IReadOnlyList<BattlePassItemData> battlePassItems => battlePass.Steps;
    public ShopItemData premiumBundle => battlePass.Premium;

    public IReadOnlyList<ShopItemData> bundleDaily => limitedBundles.Daily;
    public IReadOnlyList<ShopItemData> bundleWeekly => limitedBundles.Weekly;
    public IReadOnlyList<ShopItemData> bundleMonthly => limitedBundles.Monthly;
    public IReadOnlyList<ShopItemData> bundleDailyABTest => limitedBundlesABTest.Daily;
    public IReadOnlyList<ShopItemData> bundleWeeklyABTest => limitedBundlesABTest.Weekly;
    public IReadOnlyList<ShopItemData> bundleMonthlyABTest => limitedBundlesABTest.Monthly;

    /// <summary>What the Grand Market sells: its bundles, and its own versions of the two savings plans, which pay the player each day.</summary>
    public IReadOnlyList<ShopItemData> blackFridayBundle => field ??= CSVReader.ReadAndParseData(blackFridayTable, row => new ShopItemData(row));

    public IReadOnlyList<FeastData> Feasts => [.. FeastKind.All.Select(feast => feast.Data)];

    public FeastData TablesOf(string feast) =>
        feastTables.Find(tables => tables.name == feast) ?? throw new ContentException("data/ScriptableObject/Event.xml", 1, $"no feastTables are named '{feast}'");

    // The bundles that are limited per day, week or month, in the variant that the remote settings choose at the moment
    public IReadOnlyList<ShopItemData> GetBundleDaily() => IsABTest ? bundleDailyABTest : bundleDaily;
    public IReadOnlyList<ShopItemData> GetBundleWeekly() => IsABTest ? bundleWeeklyABTest : bundleWeekly;
    public IReadOnlyList<ShopItemData> GetBundleMonthly() => IsABTest ? bundleMonthlyABTest : bundleMonthly;

    static bool IsABTest => GameRemoteConfig.IsOn(GameRemoteConfig.EventBundle);
}
