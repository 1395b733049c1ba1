namespace Lampway;

// The tables of bundles: reads all rows with the same item_id as one bundle.
public static partial class CSVReader
{
    public static List<SaleBundleItemData> ReadSalebundleLocalData(LocalDataType type, TextFile file) =>
        ReadGroups(file, (row, id) => InitSaleBundleItem(type, id, row));

    public static List<ShopHeroItemData> ReadSalebundleHeroLocalData(TextFile file) => ReadGroups(file, (row, _) => new ShopHeroItemData(row));

    static SaleBundleItemData InitSaleBundleItem(LocalDataType type, int id, Row row) =>
        type == LocalDataType.ShopSaleBundle && id == SaleBundleSpecialItemData.BundleId ? new SaleBundleSpecialItemData(row) : new SaleBundleItemData(row);
}
