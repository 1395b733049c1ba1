namespace Lampway;

/// <summary>A reward of an event's pass. Unlike a plain item it can describe a rune.</summary>
public class GiftItem : BaseItem
{
    public int star, level;   // a rune's stars, counted from 0, and its level

    public GiftItem() { }

    [Kept] public GiftItem(BaseItemData item) : base(item) { }

    /// <summary>The parts of this reward, which <see cref="Gifts"/> turns into plain items.</summary>
    [Kept] public List<GiftItem> Items { get; set; } = [];

    [Kept] public void AddListGiftFromBase() => Items = [this];

    /// <summary>The <see cref="Items"/> as plain items. A special item is replaced by its <see cref="SpecialItem.GetGifts"/>.</summary>
    [Kept]
    public List<BaseItem> Gifts() =>
    [
        .. Items.SelectMany(entry => entry.ItemType == ItemType.CustomItem
            ? SpecialItem.GetGifts(entry.Id, entry.Quantity)
            : [new BaseItem(entry.Id, entry.Quantity, entry.Type)]),
    ];
}
