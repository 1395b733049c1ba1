namespace Lampway;

/// <summary>An item with its name. Outfits of several heroes share a name, so an outfit also tells who wears it.</summary>
public class ItemCardUI : ItemViewUI
{
    public Text nameLb = null!, wearerLb = null!;

    public override void SetData(BaseItem item, Action<object>? onClick, bool isShowQuantity)
    {
        base.SetData(item, onClick, isShowQuantity);
        nameLb.text = LocalizeUtils.GetItemName(item, isShowQuantity: false);

        var isOutfit = RewardUtils.IsTypeHeroSkin(item.ItemType);
        wearerLb.Node.Active = isOutfit;
        wearerLb.text = isOutfit ? LocalizeUtils.GetHeroName((int)RewardUtils.GetHeroType(item.ItemType)) : "";
    }
}
