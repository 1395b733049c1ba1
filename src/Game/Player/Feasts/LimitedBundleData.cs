namespace Lampway;

/// <summary>Bundles that can be bought a few times a day, a week or a month. Their <see cref="ShopItemData.imageId"/> decides which.</summary>
public sealed class LimitedBundleData
{
    /// <summary>The lowest image ids of weekly and monthly bundles. Saved purchase counts are reset by these ranges.</summary>
    public const int FirstWeeklyId = 10, FirstMonthlyId = 20;

    public TextFile table = null!;

    public IReadOnlyList<ShopItemData> Daily => field ??= All.FindAll(bundle => bundle.imageId < FirstWeeklyId);
    public IReadOnlyList<ShopItemData> Weekly => field ??= All.FindAll(bundle => bundle.imageId is >= FirstWeeklyId and < FirstMonthlyId);
    public IReadOnlyList<ShopItemData> Monthly => field ??= All.FindAll(bundle => bundle.imageId >= FirstMonthlyId);

    List<ShopItemData> All => field ??= CSVReader.ReadAndParseData(table, row => new ShopItemData(row));
}
