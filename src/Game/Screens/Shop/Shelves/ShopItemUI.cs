namespace Lampway;

/// <summary>
/// An offer: what it is, gives and costs, and whether the player has it already. It sells it, too. On a card as in a popup, what the file
/// leaves out isn't shown.
/// </summary>
public class ShopItemUI : BalanceView
{
    public Text? lbName, lbDetails;
    public Image? img;

    /// <summary>All that is in it; or the one thing, where it may have to be chosen.</summary>
    public ListItemViewUI? gifts;
    public ItemViewUI? gift;

    /// <summary>How much a pack holds, and how much more comes on top.</summary>
    public RewardItemUI? rewardItem;
    public Text? lbValueBonus;

    /// <summary>What it is worth, in percent of its price. It lies on a badge, which is seen only if that is more than usual.</summary>
    public Text? lbPercent;

    public VipBonusUI? bonusVipPoint;

    /// <summary>How often he can still have it. Once that is never, this takes the price's place.</summary>
    public Text? lbLimit, soldOut;

    /// <summary>Marks what is paid with a video.</summary>
    public Node? freeGo;

    /// <summary>How many the player has.</summary>
    public Text? lbQuantityCurrent;

    public PriceButton price = null!;
    public Node owned = null!;

    /// <summary>Where the whole card is pressed.</summary>
    public Button? clickArea;

    /// <summary>He is asked before he pays.</summary>
    public bool asksFirst;

    /// <summary>What he may choose he chooses here on the card; else he is asked when he buys.</summary>
    public bool picksFirst;

    /// <summary>Of a purchase that the game's own money pays.</summary>
    public SoundManager.UI_SOUND sound = SoundManager.UI_SOUND.PURCHASE;

    /// <summary>It has just been bought.</summary>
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
            LoadData();   // its time may have run out unseen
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

    /// <summary>He gets what he was asked about: the card may have turned to another offer meanwhile.</summary>
    void AskFirst(ShopOffer offer)
    {
        var (text, shown) = offer.Question;
        PopUpUtils.AskFirst(text, shown, () => BuyForCurrency(offer));
    }

    /// <summary>The store grants it, and what came of it is shown.</summary>
    protected void BuyForMoney()
    {
        var offer = Offer!;
        if (!IsChosen(offer))
            return;

        ShopService.Instance.BuyGifts(offer.Data, isPaid =>
        {
            if (isPaid && offer == Offer)   // a late payment may find another in its place
                NoteBought();
        });
    }

    /// <summary>Who still has something to choose is told so.</summary>
    static bool IsChosen(ShopOffer offer)
    {
        var isChosen = DataUtils.CanBuyBundle(offer.Data, checkChoices: true);
        if (!isChosen)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.require_select_item));
        return isChosen;
    }

    /// <summary>What the player may choose he chooses before he pays, and for the next purchase anew. Meanwhile it may have gone.</summary>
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

    /// <summary>Whether it is shown among the gifts, and has no better place.</summary>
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
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);   // the price was taken before the goods came
        World.Guard(this, onBought);
    }
}
