namespace Lampway;

/// <summary>
/// Shows an offer, on a card or in a popup, and sells it: what it contains and costs, and whether the player already has it. The template can leave
/// out most of the widgets.
/// </summary>
public class ShopItemUI : BalanceView
{
    public Text? lbName, lbDetails;
    public Image? img;

    /// <summary>Lists the items in the offer. Some offers let the player choose an item there.</summary>
    public ListItemViewUI? gifts;

    /// <summary>Shows only the first item in the offer. Some offers let the player choose it there.</summary>
    public ItemViewUI? gift;

    /// <summary>For an offer with a single item: the item and its quantity, without the bonus.</summary>
    public RewardItemUI? rewardItem;

    /// <summary>How much the player gets in addition, as a bonus. Hidden if there is none.</summary>
    public Text? lbValueBonus;

    /// <summary>How much the offer is worth or saves, in percent. Hidden if it isn't worth more than its price.</summary>
    public Text? lbPercent;

    public VipBonusUI? bonusVipPoint;

    /// <summary>`lbLimit`: how often the offer can still be had; `soldOut`: replaces the price when it can't, unless `owned` does.</summary>
    public Text? lbLimit, soldOut;

    /// <summary>Marks offers that are paid for by watching a video.</summary>
    public Node? freeGo;

    /// <summary>How many of the offered power-up the player has.</summary>
    public Text? lbQuantityCurrent;

    public PriceButton price = null!;
    public Node owned = null!;

    /// <summary>The button that covers the whole card, if there is one.</summary>
    public Button? clickArea;

    /// <summary>If true, the player is asked before they pay with a currency of the game.</summary>
    public bool asksFirst;

    /// <summary>If true, the player must choose items before buying, as always for real money. Otherwise they are asked while buying.</summary>
    public bool picksFirst;

    /// <summary>Played after a purchase with the game's currencies.</summary>
    public SoundManager.UI_SOUND sound = SoundManager.UI_SOUND.PURCHASE;

    /// <summary>Called when the player has bought the offer here, or got it for free.</summary>
    public event Action? onBought;

    protected ShopOffer? Offer { get; private set; }

    public virtual void SetData(ShopOffer offer)
    {
        var data = offer.Data;
        List<(int Place, BaseItem Item)> listed = [.. offer.Gifts.Index().Where(gift => IsListed(gift.Item))];
        Offer = offer;
        lbName?.text = offer.Name;
        lbDetails?.text = offer.Details;
        img?.picture = offer.Picture;
        gifts?.SetData(listed.ConvertAll(gift => gift.Item), callback: null, canShowPopupInfo: true, keyOf: place => DataUtils.GetKeySelected(data, listed[place].Place));
        rewardItem?.SetData(data.GetOnceGiftBase());

        var bonus = data.GetOnceGift().Quantity - data.Quantity;
        lbValueBonus?.Node.Active = bonus > 0;
        lbValueBonus?.text = $"+{bonus}";
        lbPercent?.text = PercentOf(data);
        LoadData();
    }

    public override void LoadData()
    {
        if (Offer == null)
            return;

        var isOwned = Offer.IsOwned;
        var whyNotYet = Offer.WhyNotYet;
        freeGo?.Active = !isOwned && FreeOffer.VideoFor(Offer.Data) != null;
        soldOut?.Node.Active = isOwned && DataUtils.CanBuyBundle(Offer.Data, checkChoices: false);
        soldOut?.key = Offer.Data.CanBuyFree() ? LocalizeKey.CLAIMED : LocalizeKey.SOLD_OUT;
        owned.Active = isOwned && soldOut?.Node.Active != true;
        lbLimit?.text = Offer.Limit?.Text ?? "";
        gift?.SetData(Offer.Gifts[0], onClick: null, isShowQuantity: true, canShowInfo: true, DataUtils.GetKeySelected(Offer.Data, 0));
        lbPercent?.Node.Parent!.Active = Offer.Data.ValuePercent > 100 && !isOwned;
        bonusVipPoint?.SetData(isOwned ? 0 : Offer.Data.OnSale.vipPoint);
        lbQuantityCurrent?.text = LocalizeUtils.GetFormattedText(LocalizeKey.IN_STOCK, User.InfoData.GetItem(Offer.Data.Id)?.Quantity ?? 0);
        clickArea?.interactable = Offer.Opens;
        price.Node.Active = !isOwned;
        price.SetState(whyNotYet == null && Offer.IsUnlocked() && (!Offer.Data.CanBuyFree() || FreeOffer.IsDue(Offer.Data)));
        ShowPrice(canBuy: !isOwned && whyNotYet == null);
        if (whyNotYet != null)
            price.Show(whyNotYet);
    }

    public void OnClickBtnBuy()
    {
        if (Offer is not { Opens: true } offer)
        {
            LoadData();   // the offer may have ended unnoticed
            return;
        }

        SocialManager.Instance.analytics.ButtonClick(offer.Tags.Category, offer.Tags.Name, offer.Tags.Id);
        if (offer.Scene != "")
            SceneManager.Instance.PopUpOnce(offer.Scene, offer);
        else if (offer.Data.IsOnlyForMoney)
            BuyForMoney();
        else if (offer.Data.CanBuyFree())
            FreeOffer.Take(offer.Data, goods =>
            {
                ShowBought(goods);
                NoteBought();
            });
        else if (picksFirst && !IsChosen(offer))
            return;
        else if (asksFirst)
            AskFirst(offer);
        else
            BuyForCurrency(offer);
    }

    /// <summary>Asks the player, and then buys the offer that the question was about, even if the card shows another one by then.</summary>
    void AskFirst(ShopOffer offer)
    {
        var (text, shown) = offer.Question;
        PopUpUtils.AskFirst(text, shown, () => BuyForCurrency(offer));
    }

    /// <summary>Buys the offer for real money. The items are granted and shown when the payment arrives.</summary>
    protected void BuyForMoney()
    {
        var offer = Offer!;
        if (!IsChosen(offer))
            return;

        ShopService.Instance.BuyGifts(offer.Data, isPaid =>
        {
            if (isPaid && offer == Offer)   // a late payment may find another offer here
                NoteBought();
        }, ShowBought);
    }

    /// <summary>True if the player has made every choice in the offer. Otherwise tells them to do so.</summary>
    static bool IsChosen(ShopOffer offer)
    {
        var isChosen = DataUtils.CanBuyBundle(offer.Data, checkChoices: true);
        if (!isChosen)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.require_select_item));
        return isChosen;
    }

    /// <summary>
    /// Buys the offer with the game's currencies. If there is a choice of items, first asks the player. Does nothing if the offer ends meanwhile.
    /// </summary>
    void BuyForCurrency(ShopOffer offer)
    {
        var key = DataUtils.GetKeySelected(offer.Data, 0);
        RewardUtils.CheckGifts(offer.Goods, (isChosen, goods) =>
        {
            if (!isChosen || !offer.IsOnSale || !RewardUtils.Buy(offer.Data.GetSpentItem(), goods, offer.Source, $"{offer.Data.Id}"))
                return;

            if (offer.Limit?.Take() == true)
                User.EventData.AddStackSaveData();
            User.ShopData.ClearItemSelected(key);
            User.ShopData.AddStackSaveData();
            SoundManager.Instance.PlayUISound(sound);
            ShowBought(goods);
            NoteBought();
        }, key);
    }

    /// <summary>True if the item belongs in the list of items. False for those that have a better place.</summary>
    protected virtual bool IsListed(BaseItem gift) => true;

    protected virtual void ShowPrice(bool canBuy)
    {
        if (FreeOffer.VideoFor(Offer!.Data) != null)
            price.Show(LocalizeUtils.GetText(LocalizeKey.WATCH_VIDEO_ADS));
        else
            price.Show(Offer.Data.OnSale);
    }

    protected virtual string PercentOf(ShopItemData offer) => LocalizeUtils.Percent($"{offer.ValuePercent}");

    protected virtual void ShowBought(List<BaseItem> goods) => PopUpUtils.ShowGiftPopup(goods);

    void NoteBought()
    {
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);   // the last update may have come with the payment, before the items
        World.Guard(this, onBought);
    }
}
