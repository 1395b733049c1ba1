namespace Lampway;

/// <summary>Says beside the bag what a power-up does: the one in hand or, while the bag is open, the one under the mouse.</summary>
public class ItemCard : Component
{
    public Text title = null!, body = null!;

    Item.BaseItem? _item;

    public void Show(Item.BaseItem? item)
    {
        if (_item == item)
            return;

        (_item, Node.Active) = (item, item != null);
        if (item == null)
            return;

        var data = BaseData.Instance.GetLocalData<PowerUpItemData>(LocalDataType.Item, item.id)!;
        (title.text, body.text) = (item.myName, LocalizeUtils.GetFormattedText($"gameplay/powerup_{item.id}", [.. data.GetDetails()]));
    }
}
