namespace Lampway;

/// <summary>The shelf of antiques, which cost crystals. More appear as the player wins maps. Heroes whom the player has are left out.</summary>
public class ShopAncientContentUI : ContentShelf
{
    public void OnClickDescription() =>
        PopUpUtils.ShowNotifyRequireLargePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.SHOP_ANCIENT_DESCRIPTION));

    protected override bool IsOffered(ShopItemData offer) =>
        base.IsOffered(offer) && !OfferKind.IsOwned(offer) && offer is BundleItemData bundle && bundle.IsPassCondition();

    protected override bool IsNamedAfter(BaseItem gift) => gift.ItemType == ItemType.Hero;
}

/// <summary>An antique in the shop: either a hero, or an item on a cloth that depends on the item's type.</summary>
public class ShopAncientItemUI : ShopItemUI
{
    public Image heroBg = null!, itemBgImg = null!;

    /// <summary>The hero's name. `lbName` shows the hero's nickname instead.</summary>
    public Text heroName = null!;

    public override void SetData(ShopOffer offer)
    {
        base.SetData(offer);
        var what = offer.Gifts[0];
        var (shown, hidden, picture) = what.ItemType == ItemType.Hero
            ? (heroBg, itemBgImg, PathUtils.HeroLargeIcon(what.Id, skinId: 0))
            : (itemBgImg, heroBg, PathUtils.ShopBg(ClothOf(what)));
        shown.Node.Active = true;
        hidden.Node.Active = false;
        heroName.text = offer.Name;
        if (shown == heroBg)
            lbName!.key = LocalizeKey.HERO_TAG + what.Id;
        shown.picture = BaseData.Instance.GetImageFromResources(picture);
    }

    static int ClothOf(BaseItem thing) => thing.ItemType switch
    {
        ItemType.Ruby => 0,
        ItemType.Topaz => 1,
        ItemType.RuneKey => 2,
        _ => 3,
    };
}
