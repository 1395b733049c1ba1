namespace Lampway;

/// <summary>Bundles that can be had only once or twice a day, week or month. Their <see cref="ShopItemData.imageId"/> decides the period.</summary>
public sealed class LimitedBundleData
{
    /// <summary>The lowest image ids of weekly and of monthly bundles. Daily ones have lower ids.</summary>
    public const int FirstWeeklyId = 10, FirstMonthlyId = 20;

    public TextFile table = null!;

    public IReadOnlyList<ShopItemData> Daily => field ??= All.FindAll(bundle => bundle.imageId < FirstWeeklyId);
    public IReadOnlyList<ShopItemData> Weekly => field ??= All.FindAll(bundle => bundle.imageId is >= FirstWeeklyId and < FirstMonthlyId);
    public IReadOnlyList<ShopItemData> Monthly => field ??= All.FindAll(bundle => bundle.imageId >= FirstMonthlyId);

    List<ShopItemData> All => field ??= CSVReader.ReadAndParseData(table, row => new ShopItemData(row));
}
