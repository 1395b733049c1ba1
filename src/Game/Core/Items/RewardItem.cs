namespace Lampway;

/// <summary>An item as a popup shows it: what is won, or what is asked for.</summary>
public class RewardItem : BaseItem
{
    public RewardItem() { }

    public RewardItem(BaseItem item) : base(item.Id, item.Quantity, item.Type) { }

    public RewardItem(BaseItemData data) : base(data) { }
}
