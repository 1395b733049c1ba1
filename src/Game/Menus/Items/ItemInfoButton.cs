namespace Lampway;

/// <summary>A picture of an item. A click shows the item's description.</summary>
public class ItemInfoButton : BaseButtonUI
{
    /// <summary>The item to describe, if no screen has set one.</summary>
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
