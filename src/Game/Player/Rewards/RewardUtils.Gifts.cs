namespace Lampway;

// Turns gifts that contain others into the items that the player gets. The caller must grant these.
public static partial class RewardUtils
{
    [Kept] public static List<BaseItem> GetGifts(List<GiftItem> list) => [.. list.SelectMany(gift => gift.Gifts())];

    /// <summary>The items that a <see cref="SaleBundleItemData"/> or a random reward gives. Other records give nothing.</summary>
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

    /// <summary>Draws once from the random gift with that id. Empty if there is none.</summary>
    public static List<BaseItem> DrawRandomGift(int id) => BaseData.Instance.GetLocalData<RandomItemLocalData>(LocalDataType.GIFT_RANDOM, id)?.GetRandomGift() ?? [];

    [Kept]
    public static bool IsRandomItem(BaseItem baseItem) =>
        baseItem.ItemType == ItemType.CustomItem && SpecialItem.GetType(baseItem.Id).ToString().Contains("Random", StringComparison.Ordinal);

    /// <summary>Combines equal items into one, for display. Returns copies. Runes stay separate.</summary>
    public static List<BaseItem> CompactGift(List<BaseItem> gifts) =>
    [
        .. gifts.Index().GroupBy(gift => gift.Item.ItemType == ItemType.Rune ? $"rune {gift.Index}" : gift.Item.GetKeyCheckSame(), gift => gift.Item).Select(AddUp),
    ];

    /// <summary>The gifts without the stamps, a currency that purchases bring.</summary>
    [Kept] public static List<BaseItem> RemoveVipItem(List<BaseItem> gifts) => gifts.FindAll(gift => gift.ItemType != ItemType.Mileage);

    [Kept] public static List<BaseItem> ToList(BaseItem item) => [item];

    static BaseItem AddUp(IEnumerable<BaseItem> equal)
    {
        var sum = equal.First().Clone();
        sum.Quantity = Amounts.Of(equal.Sum(item => (long)item.Quantity));
        return sum;
    }

    static List<BaseItem> Unpack(BaseItem gift) => gift.ItemType switch
    {
        ItemType.CustomItem => SpecialItem.GetGifts(gift.Id, gift.Quantity),
        ItemType.GiftRandom => DrawRandomGift(gift.Id),
        _ => [gift],
    };

    static List<BaseItem> DrawAmount(RandomItemLocalData chance, ItemType currency) =>
        chance.minimum < chance.maximum ? [new BaseItem(0, RandomUtils.Range(chance.minimum, chance.maximum), currency)] : [];
}
