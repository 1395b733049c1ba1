namespace Lampway;

/// <summary>An offer of one or more items, with a row for each in its table. The first row also has its price and limits.</summary>
public abstract class BundleItemData(Row row) : ShopItemData(row)
{
    /// <summary>One entry for each of the bundle's rows, including the first.</summary>
    public readonly List<ShopItemData> itemList = [];

    /// <summary>The conditions for buying the bundle. The player must meet all of them.</summary>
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

    /// <summary>The bundle's entries as they are in the table, before anything is drawn or chosen, and the loyalty stamps of the purchase.</summary>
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

    /// <summary>Describes a condition. If a map must be won, the text says to reach the map after it. Other conditions have no text.</summary>
    [Kept]
    public static string GetConditionDetails(SaleBundleConditionData condition) => condition.conditionType == SaleBundleConditionType.PassMap
        ? LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_UNLOCK_MAP, condition.ConditionValue + 1, LocalizeUtils.GetDifficultyText(DifficultyType.NORMAL))
        : "";

    protected virtual bool ListsStamps => true;

    /// <summary>The items that an entry gives, after random ones are drawn and the player's choices are filled in.</summary>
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
