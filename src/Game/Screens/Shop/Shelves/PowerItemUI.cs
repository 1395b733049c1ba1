namespace Lampway;

/// <summary>A power-up in the shop. Its info button describes the effect in numbers.</summary>
public class PowerItemUI : ShopItemUI
{
    public void InfoClick() =>
        PopUpUtils.ShowDetailItemShopPopup($"{Offer!.Name}\n\n{LocalizeUtils.DescribePowerUp(LocalizeKey.SHOP_ITEM_DETAILS, Offer.Data.Id)}");

    /// <summary>Shows the purchase as a rising text instead of a popup, because players may buy several.</summary>
    protected override void ShowBought(List<BaseItem> goods) =>
        HudTextManager.Instance.ShowGiftText(LocalizeUtils.GetItemName(goods[0], isShowQuantity: true), over: price.caption.Node);
}
