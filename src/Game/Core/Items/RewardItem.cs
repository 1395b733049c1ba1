namespace Lampway;

/// <summary>An item that a popup shows, as a reward or a price.</summary>
public class RewardItem : BaseItem
{
    public RewardItem() { }

    public RewardItem(BaseItem item) : base(item.Id, item.Quantity, item.Type) { }

    public RewardItem(BaseItemData data) : base(data) { }
}
