namespace Lampway;

/// <summary>The tables of one feast: its enemy waves, rewards, pass and offers. They are found by the feast's name.</summary>
public sealed class FeastData
{
    /// <summary>The <see cref="FeastKind.Name"/> of the feast.</summary>
    public string name = "";

    /// <summary>For each difficulty, the campaign map that the player is told is as hard as the feast.</summary>
    public List<int> likeMaps = [];

    /// <summary>The amount to which the feast's energy is refilled each day. A victory costs 1.</summary>
    public int maxEnergy;

    /// <summary>The tables of the enemy waves, one for each of the feast's maps.</summary>
    public List<TextFile> Levels => field ??= [Find($"levels/feasts/{name}.csv")];

    public PassData Pass => field ??= new() { stepTable = Table("pass"), premiumTable = Table("pass_premium") };

    /// <summary>The reward for a victory, by difficulty.</summary>
    public IReadOnlyList<BaseItem> CampaignRewards => field ??= CSVReader.ReadItems(Table("battle_rewards"));

    public IReadOnlyList<ShopItemData> Bundles => field ??= CSVReader.ReadAndParseData(Table("bundles"), row => new ShopItemData(row));

    /// <summary>The bundle that costs no money, but may cost a video, and can be had every day; null if there is none.</summary>
    public ShopItemData? Gift => Bundles.LastOrDefault(bundle => bundle.CanBuyFree());

    /// <summary>The floors of the exchange, where the feast's money buys things. The first one is always open.</summary>
    public IReadOnlyList<ListShopItemData> Tiers => field ??= [.. CSVReader.Read(Table("exchange")).GroupBy(row => row.Int("floor")).Select(Floor)];

    /// <summary>The heroes and outfits in the exchange, from the cheapest. They are what players save up for.</summary>
    public IReadOnlyList<ShopItemData> Prizes => field ??=
        [.. Tiers.SelectMany(floor => floor.items).Where(item => item.gifts[0].ItemType == ItemType.Hero || RewardUtils.IsTypeHeroSkin(item.gifts[0].ItemType)).OrderBy(item => item.itemBuyQuantity)];

    TextFile Table(string what) => Find($"design/feasts/{name}/{what}.csv");

    static TextFile Find(string path) => World.Current.Content.Load<TextFile>(path) ?? throw new ContentException(path, 1, "there is no such file");

    static ListShopItemData Floor(IEnumerable<Row> rows)
    {
        var floor = new ListShopItemData();
        floor.items.AddRange(rows.Select(row => new ShopItemData(row)));
        return floor;
    }
}

/// <summary>One floor of a feast's exchange.</summary>
public class ListShopItemData
{
    public readonly List<ShopItemData> items = [];
}
