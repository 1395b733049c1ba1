namespace Lampway;

/// <summary>A power-up. Its row says what it is good for, and one tap more what it does, in numbers.</summary>
public class PowerItemUI : ShopItemUI
{
    public void InfoClick() =>
        PopUpUtils.ShowDetailItemShopPopup($"{Offer!.Name}\n\n{LocalizeUtils.DescribePowerUp(LocalizeKey.SHOP_ITEM_DETAILS, Offer.Data.Id)}");

    /// <summary>A line of text is enough: he may want a few.</summary>
    protected override void ShowBought(List<BaseItem> goods) =>
        HudTextManager.Instance.ShowGiftText(LocalizeUtils.GetItemName(goods[0], isShowQuantity: true), over: price.caption.Node);
}
