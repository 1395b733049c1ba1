namespace Lampway;

/// <summary>A button that shows an item's description.</summary>
public class ItemInfoButton : BaseButtonUI
{
    /// <summary>The type of the item to describe, if no screen has set an item.</summary>
    public ItemType itemType = ItemType.None;

    BaseItem? _item;

    public void SetData(BaseItem item) => _item = item;

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        var item = _item ?? new BaseItem(0, 0, itemType);
        if (item.ItemType != ItemType.None)
            PopUpUtils.ShowItemInfo(item);
    }
}
