namespace Lampway;

/// <summary>An offer, with the state that its cell shows.</summary>
/// <param name="timeRemainReceiveFree">Seconds until a free offer can be claimed again.</param>
/// <param name="colorWhenNotReceive">The cell's colour while a free offer can't be claimed.</param>
/// <param name="NameButtonCanNotBuy">The button's text if the offer can't be bought.</param>
public record ItemViewShopItemData(
    ShopItemData shopItemData, long timeRemainReceiveFree, bool CanBuy, bool IsReceived, Color colorWhenNotReceive, int numberBuyCurrent = 0, string NameButtonCanNotBuy = "");

/// <summary>Shows an offer of the shop: its item, a button with its price and, if purchases are limited, how many were made, like "2/5".</summary>
public class ItemViewShopItemUI : IItemView
{
    const string LimitColor = "#51FF00FF";

    public ItemViewUI giftItemViewUI = null!;
    public PriceTag spentItemUI = null!;
    public TimeRemainUI timeRemainItemUI = null!;
    public StateReceiveButtonUI buyButtonUI = null!;
    public Image imgBg = null!;
    public Text limitedLb = null!;

    Color _colorInit;

    public override void Created() => _colorInit = imgBg.color;

    public override void SetData(object data, bool showQuantity, string key)
    {
        if (data is not ItemViewShopItemData { shopItemData: SaleBundleItemData offer } cell)
        {
            Refuse(data);
            return;
        }

        limitedLb.Node.Active = offer.LimitTotalNumber > 0;
        limitedLb.text = LocalizeUtils.GetFormattedText(
            LocalizeKey.LIMIT_FORMAT_NAME, $"<color={LimitColor}>{cell.numberBuyCurrent}/{offer.LimitTotalNumber}</color>");
        var gift = offer.GetRawOneGiftItemData();
        giftItemViewUI.SetActive(gift != null);
        if (gift != null)
            giftItemViewUI.SetData(gift, onClick: null, isShowQuantity: true, canShowInfo: true, DataUtils.GetKeySelected(offer, 0));

        timeRemainItemUI.StopUpdateTimeRemain();
        spentItemUI.Node.Active = false;
        timeRemainItemUI.Node.Active = false;
        imgBg.color = _colorInit;
        if (offer.CanBuyFree())
            ShowFree(cell);
        else if (!cell.CanBuy)
            Show(cell.NameButtonCanNotBuy, isUsable: false);
        else if (offer.CanBuyIAP())
            Show(offer.GetLocalPrice(), isUsable: true);
        else
            ShowCost(offer.GetSpentItem());
    }

    /// <summary>Passes the click on to the screen that shows the cell.</summary>
    public void OnClickBuy() => Node.GetAbove<ItemViewUI>()?.OnClickBtn();

    void ShowFree(ItemViewShopItemData cell)
    {
        var isWaiting = cell.timeRemainReceiveFree > 0;
        var isOpen = cell is { timeRemainReceiveFree: <= 0, IsReceived: false };
        Show(isWaiting ? "" : LocalizeUtils.GetText(isOpen ? LocalizeKey.CLAIM : LocalizeKey.FreeName), isOpen);
        if (!isOpen)
            imgBg.color = cell.colorWhenNotReceive;

        timeRemainItemUI.Node.Active = isWaiting;
        if (isWaiting)
            timeRemainItemUI.SetTimeRemain(cell.timeRemainReceiveFree, TimeRemainFormatType.HHMMSS);
    }

    void ShowCost(BaseItem price)
    {
        Show("", isUsable: true);
        spentItemUI.Node.Active = true;
        spentItemUI.Show(price);
    }

    void Show(string caption, bool isUsable)
    {
        buyButtonUI.SetData(isUsable, isReceived: false);
        buyButtonUI.SetName(caption);
    }
}
