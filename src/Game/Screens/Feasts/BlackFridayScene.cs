namespace Lampway;

/// <summary>The Grand Market event: bundles for real money, and two savings plans (which pay the player each day) with extra gifts.</summary>
public class BlackFridayScene : SeasonScene
{
    public EventOffers offers = null!;

    protected override EventType Season => EventType.BlackFriday;
    protected override string Title => LocalizeUtils.GetText(LocalizeKey.BLACK_FRIDAY_TITLE);
    protected override string Description => LocalizeUtils.GetText(LocalizeKey.BLACK_FRIDAY_INFO);

    public override void OnShow() => BaseUser.Instance.AnalyticData.AddNumberOpen(PlayerPrefsConstants.event_black_friday_first_open);

    protected override void LoadData() => offers.SetData(BaseData.Instance.EventData.blackFridayBundle.Select(Present));

    /// <summary>Creates an offer. A savings plan isn't sold here: it opens the screen with all plans.</summary>
    static ShopOffer Present(ShopItemData offer)
    {
        var plan = BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).FirstOrDefault(plan => plan.OnSale == offer);
        return new(plan ?? offer, LocalizeUtils.GetText($"{LocalizeKey.black_friday_pack}_{offer.Id}"), PathUtils.GetIcon(offer.gifts[0], isLarge: true), DetailsKey: "",
            LogName: "black_friday", Scene: plan == null ? "" : SceneNameConstants.SHOP_MONTHLY_PACKAGE_BUNDLE);
    }
}

/// <summary>An offer of the Grand Market. Shows how many percent the player saves with it.</summary>
public class UIBlackFridayItem : ShopItemUI
{
    /// <summary>Keeps a savings plan's button usable after the purchase, because active plans can be looked at.</summary>
    public override void LoadData()
    {
        base.LoadData();
        if (Offer?.Data is not PlanItemData)
            return;

        price.Node.Active = true;
        owned.Active = false;
        soldOut!.Node.Active = false;
        price.SetState(interactable: true);
    }

    protected override string PercentOf(ShopItemData offer) => "−" + LocalizeUtils.Percent($"{offer.OnSale.Bonus}");

    /// <summary>False for loyalty stamps, which have their own place on the card.</summary>
    protected override bool IsListed(BaseItem gift) => gift.ItemType != ItemType.Mileage;

    protected override void ShowPrice(bool canBuy)
    {
        if (Offer!.Data is PlanItemData)
            price.Show(LocalizeUtils.GetText(LocalizeKey.go_to));
        else
            base.ShowPrice(canBuy);
    }
}
