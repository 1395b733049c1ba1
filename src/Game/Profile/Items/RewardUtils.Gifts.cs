namespace Lampway;

// Turns gifts that stand for others into the items that the player gets. Granting them is the caller's business.
public static partial class RewardUtils
{
    /// <summary>Unpacks special items, draws random gifts, and puts the player's choice in place of a gift to choose.</summary>
    /// <param name="callback">Gets the result too, unless the player has yet to choose.</param>
    /// <param name="key">Under which the choice is kept. Without one, a gift to choose gives nothing.</param>
    public static List<BaseItem> CheckGifts(List<BaseItem> gifts, Action<bool, List<BaseItem>>? callback, string key)
    {
        List<BaseItem> items = [];
        var awaitsChoice = false;
        foreach (var gift in gifts)
        {
            if (!IsCustomSelected(gift))
                items.AddRange(Unpack(gift));
            else if (BaseUser.Instance.ShopData.GetItemSelected(key) is { } choice)
                items.Add(choice);
            else
                awaitsChoice |= key != "" && BaseUser.Instance.IsDataLoaded;
        }

        if (!awaitsChoice)
            callback?.Invoke(true, items);
        return items;
    }

    public static List<BaseItem> GetGifts(List<GiftItem> list) => [.. list.SelectMany(gift => gift.Gifts())];

    /// <summary>What a bundle or a row of chances stands for; any other record gives nothing.</summary>
    public static List<BaseItem> GetGifts(BaseItemData? item) => item switch
    {
        SaleBundleItemData bundle => bundle.GetGifts(),
        RandomItemLocalData { ItemType: ItemType.CustomItem } => SpecialItem.GetGifts(item.Id, item.Quantity),
        RandomItemLocalData { ItemType: ItemType.RandomKey } chance => DrawAmount(chance, ItemType.RuneKey),
        RandomItemLocalData { ItemType: ItemType.RandomGem } chance => DrawAmount(chance, ItemType.Ruby),
        RandomItemLocalData { ItemType: ItemType.RandomCrystal } chance => DrawAmount(chance, ItemType.Topaz),
        RandomItemLocalData chance => [new BaseItem(chance.Id, RandomUtils.Range(chance.minimum, chance.maximum), chance.Type)],
        _ => [],
    };

    /// <summary>One draw from the random gift of that id; nothing if there is none.</summary>
    public static List<BaseItem> DrawRandomGift(int id) => BaseData.Instance.GetLocalData<RandomItemLocalData>(LocalDataType.GIFT_RANDOM, id)?.GetRandomGift() ?? [];

    public static bool IsCustomSelected(BaseItem baseItem) => baseItem.ItemType == ItemType.CustomItem && SpecialItem.IsChoice(SpecialItem.GetType(baseItem.Id));

    static List<BaseItem> Unpack(BaseItem gift) => gift.ItemType switch
    {
        ItemType.CustomItem => SpecialItem.GetGifts(gift.Id, gift.Quantity),
        ItemType.GiftRandom => DrawRandomGift(gift.Id),
        _ => [gift],
    };

    static List<BaseItem> DrawAmount(RandomItemLocalData chance, ItemType currency) =>
        chance.minimum < chance.maximum ? [new BaseItem(0, RandomUtils.Range(chance.minimum, chance.maximum), currency)] : [];
}
