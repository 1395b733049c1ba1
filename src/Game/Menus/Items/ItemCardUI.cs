namespace Lampway;

/// <summary>An item with its name. For a skin also shows the hero's name, because skins of several heroes have the same name.</summary>
public class ItemCardUI : ItemViewUI
{
    const float ArriveSeconds = .25f;

    public Text nameLb = null!, wearerLb = null!;
    public Node face = null!;

    public override void SetData(BaseItem item, Action<object>? onClick, bool isShowQuantity, bool canShowInfo = false, string key = "")
    {
        base.SetData(item, onClick, isShowQuantity, canShowInfo, key);
        nameLb.text = LocalizeUtils.GetItemName(item, isShowQuantity: false);

        var isOutfit = RewardUtils.IsTypeHeroSkin(item.ItemType);
        wearerLb.Node.Active = isOutfit;
        wearerLb.text = isOutfit ? LocalizeUtils.GetHeroName((int)RewardUtils.GetHeroType(item.ItemType)) : "";
    }

    /// <summary>Hides the card until its turn to appear, when <see cref="Arrive"/> makes it grow to its full size.</summary>
    public void Await() => face.ScaleTo(0, seconds: 0);

    public void Arrive() => face.ScaleTo(1, ArriveSeconds).Ease(Ease.OutBack).RealTime();
}
