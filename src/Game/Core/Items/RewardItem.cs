namespace Lampway;

/// <summary>A reward or a price, copied from an item or a table's record.</summary>
public class RewardItem : BaseItem
{
    public RewardItem() { }

    public RewardItem(BaseItem item) : base(item.Id, item.Quantity, item.Type) { }

    public RewardItem(BaseItemData data) : base(data) { }
}
