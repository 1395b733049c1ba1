namespace Lampway;

/// <summary>A picture of an item that tells more about it when it is tapped.</summary>
public class ItemInfoButton : BaseButtonUI
{
    /// <summary>What it stands for, if no screen says.</summary>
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
