namespace Lampway;

/// <summary>The tables of one of the year's feasts.</summary>
public sealed class FeastData
{
    /// <summary>That of its <see cref="FeastKind"/>.</summary>
    public string name = "";

    /// <summary>Who comes to its maps, and when.</summary>
    public List<TextFile> levels = [];

    /// <summary>The maps of the campaign that are as hard, by difficulty.</summary>
    public List<int> likeMaps = [];

    /// <summary>Victories a day there.</summary>
    public int maxEnergy;

    public PassData pass = null!;
    public TextFile battleRewardTable = null!, bundleTable = null!, exchangeTable = null!;

    /// <summary>What a victory pays, by difficulty.</summary>
    public IReadOnlyList<BaseItem> CampaignRewards => field ??= CSVReader.ReadItems(battleRewardTable);

    public IReadOnlyList<ShopItemData> Bundles => field ??= CSVReader.ReadAndParseData(bundleTable, row => new ShopItemData(row));

    /// <summary>The one among them that costs no money, and comes back every day; null if there is none.</summary>
    public ShopItemData? Gift => Bundles.LastOrDefault(bundle => bundle.CanBuyFree());

    /// <summary>The floors of the exchange, from the one that is always open.</summary>
    public IReadOnlyList<ListShopItemData> Tiers => field ??= [.. CSVReader.Read(exchangeTable).GroupBy(row => row.Int("floor")).Select(Floor)];

    /// <summary>What is worth saving for there: heroes and outfits, from the cheapest.</summary>
    public IReadOnlyList<ShopItemData> Prizes => field ??=
        [.. Tiers.SelectMany(floor => floor.items).Where(item => item.gifts[0].ItemType == ItemType.Hero || RewardUtils.IsTypeHeroSkin(item.gifts[0].ItemType)).OrderBy(item => item.itemBuyQuantity)];

    static ListShopItemData Floor(IEnumerable<Row> rows)
    {
        var floor = new ListShopItemData();
        floor.items.AddRange(rows.Select(row => new ShopItemData(row)));
        return floor;
    }
}

/// <summary>A floor of a feast's exchange.</summary>
public class ListShopItemData
{
    public readonly List<ShopItemData> items = [];
}
