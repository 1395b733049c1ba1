namespace Lampway;

/// <summary>A reward of an event's pass. Unlike a plain item it can describe a rune.</summary>
public class GiftItem : BaseItem
{
    public int star, level;   // of a rune; stars count from 0

    public GiftItem() { }

    [Kept] public GiftItem(BaseItemData item) : base(item) { }

    /// <summary>The entries that <see cref="Gifts"/> turns into plain items.</summary>
    [Kept] public List<GiftItem> Items { get; set; } = [];

    [Kept] public void AddListGiftFromBase() => Items = [this];

    /// <summary>The entries as plain items. Special items are replaced by what they contain.</summary>
    [Kept]
    public List<BaseItem> Gifts() =>
    [
        .. Items.SelectMany(entry => entry.ItemType == ItemType.CustomItem
            ? SpecialItem.GetGifts(entry.Id, entry.Quantity)
            : [new BaseItem(entry.Id, entry.Quantity, entry.Type)]),
    ];
}
