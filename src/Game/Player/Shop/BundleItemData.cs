namespace Lampway;

/// <summary>An offer of several items at once. Its price and limits are those of its first row.</summary>
public abstract class BundleItemData(Row row) : ShopItemData(row)
{
    /// <summary>One entry for each of the bundle's rows, including the first.</summary>
    public readonly List<ShopItemData> itemList = [];

    /// <summary>All of these must be met, or the bundle isn't offered.</summary>
    public readonly List<SaleBundleConditionData> conditions = [];

    public int NumberItem => itemList.Count;

    public override void AddData(Row row) => itemList.Add(new ShopItemData(row));

    public void AddCondition(SaleBundleConditionData condition) => conditions.Add(condition);

    public ShopItemData? GetItem(int index) => itemList.ElementAtOrDefault(index);

    public List<ShopItemData> GetHeros() => itemList.FindAll(entry => entry.ItemType == ItemType.Hero);

    /// <summary>The indices of all entries of that type; null if there are none.</summary>
    public List<int>? FindIndexByType(ItemType type) =>
        Enumerable.Range(0, NumberItem).Where(index => itemList[index].ItemType == type).ToList() is { Count: > 0 } places ? places : null;

    public override List<BaseItem> GetGifts() => [.. itemList.SelectMany(GiftsOf)];

    /// <summary>The bundle's entries as they are in the table, before anything is drawn or chosen, and the stamps that come with them.</summary>
    public List<BaseItem> GetRawGiftsItemsData()
    {
        var raw = itemList.ConvertAll(entry => entry.GetGiftItem());
        if (raw.Count > 0 && ListsStamps && GetVipPointItem() is { Quantity: > 0 } stamps)
            raw.Add(stamps);
        return raw;
    }

    public BaseItem? GetRawOneGiftItemData() => GetItem(0)?.GetGiftItem();

    public bool IsPassCondition() => conditions.TrueForAll(condition => condition.IsPassCondition());

    public SaleBundleConditionData? GetCondition(SaleBundleConditionType type) => conditions.Find(condition => condition.conditionType == type);

    /// <summary>Describes the conditions, one line for each.</summary>
    [Kept] public string GetAllConditionDetails() => string.Join('\n', conditions.Select(GetConditionDetails));

    /// <summary>Describes a condition. Only one that asks for a won map has a text, which names the map after it, because that is the one to reach.</summary>
    [Kept]
    public static string GetConditionDetails(SaleBundleConditionData condition) => condition.conditionType == SaleBundleConditionType.PassMap
        ? LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_UNLOCK_MAP, condition.ConditionValue + 1, LocalizeUtils.GetDifficultyText(DifficultyType.NORMAL))
        : "";

    protected virtual bool ListsStamps => true;

    /// <summary>The items that the player gets for the entry when they buy the bundle.</summary>
    protected virtual IEnumerable<BaseItem> GiftsOf(ShopItemData entry, int index) => entry.ItemType switch
    {
        ItemType.Rune => Times(entry, () => [SpecialItem.GetRune5StarFromQuantity((int)RuneType.Random)]),
        ItemType.CustomItem => SpecialItem.GetGifts(entry.Id, entry.Quantity, index, this as SaleBundleItemData),
        ItemType.Mileage => [new BaseItem(0, entry.Quantity, ItemType.Mileage)],
        ItemType.GiftRandom => Times(entry, () => RewardUtils.DrawRandomGift(entry.Id)),
        _ => [entry.GetGiftItem()],
    };

    static IEnumerable<BaseItem> Times(ShopItemData entry, Func<List<BaseItem>> draw) => Enumerable.Range(0, Math.Max(entry.Quantity, 0)).SelectMany(_ => draw());
}
