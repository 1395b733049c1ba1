using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>The offers of the shop and the feasts that are open now. One that the map's file doesn't show is passed over.</summary>
public class OfferColumn : Component
{
    /// <summary>More than this would cover the map; the last come up when others have gone.</summary>
    public int most;

    public BundleButtonUi? halloweenBundleBtn, blackFridayBundleBtn, christmasBtn, christmasBundleBtn, newYearBundleBtn;
    public BundleButtonUi? promotionFlashSale, starterPackBtn, firstPurchaseBtn, towerBundleBtn, skinBundleBtn, dragonSkinBundleBtn, monthlyPackBtn;

    readonly List<BundleButtonUi> _buttons = [];

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;
    static long Now => TimeManager.NowInSeconds;

    public override void Created() => Node.GetAll(_buttons, inactive: true);

    public void Show()
    {
        ShowFeasts();
        ShowFlashSale();
        Offer(starterPackBtn, STARTER_PACK_SCENE, Shop.CanBuyStarterPack, () => TimeLeft(ShopData.StarterPack, Shop.timeEndStarterPack));
        Offer(firstPurchaseBtn, FIRST_PURCHASE_SCENE, Shop.CanBuyExpertPack, () => TimeLeft(ShopData.ExpertPack, Shop.timeEndExpertPack));
        Offer(towerBundleBtn, TowerBundleScene, Shop.CanBuyTowerBundle, () => TimeLeft(ShopData.TowerBundle, Shop.TowerBundleData.timeOpenPackage));
        Offer(skinBundleBtn, SHOP_SKIN_SCENE, () => Shop.CanBuySkinBundle(0));
        Offer(dragonSkinBundleBtn, ShopDragonSkin, () => Shop.CanBuySkinBundle(1));
        Offer(monthlyPackBtn, SHOP_MONTHLY_PACKAGE_BUNDLE, () => true,
            hasGift: () => Shop.InvestSmall.CheckCanClaim() || Shop.InvestBig.CheckCanClaim() || Shop.GrowthData.CheckCanReceive(),
            open: () => SceneManager.Instance.PopUp(SHOP_MONTHLY_PACKAGE_BUNDLE, 0, onDeactive: _ => Show()));

        foreach (var button in _buttons.Where(button => button.Node.Active).Skip(most))
            button.SetActive(false);
    }

    /// <summary>Opens the flash sale that is held now.</summary>
    public void FlashSalePromotionBundleClick() =>
        SceneManager.Instance.PopUpOnce(SHOP_PACKAGE_PROMOTION_FLASH_SALE, Shop.CheckCanOpenAnyPackage());

    void ShowFeasts()
    {
        var feasts = User.EventData;
        Feast(halloweenBundleBtn, EVENT_VIRENT_POPUP, EventType.ZizezHalloween, () => HasGift(feasts.HalloweenEventData));
        Feast(blackFridayBundleBtn, BlackFridayScene, EventType.BlackFriday, () => false);
        Feast(christmasBtn, EVENT_CHRISTMAS_POPUP, EventType.MerryChristmas, () => HasGift(feasts.ChristmasEventData));
        Feast(christmasBundleBtn, CHRISTMAS_BUNDLE_SCENE, EventType.MerryChristmas, () => HasGift(feasts.ChristmasEventData), isPopup: true);
        Feast(newYearBundleBtn, EVENT_NEWYEAR_POPUP, EventType.NewYear,
            () => feasts.NewYearEventData.CanReveiveQuest() || HasOffer(feasts.NewYearEventData));
    }

    /// <summary>Another sale than the last may open by itself again.</summary>
    void ShowFlashSale()
    {
        Offer(promotionFlashSale, SHOP_PACKAGE_PROMOTION_FLASH_SALE, () =>
        {
            var sale = Shop.CheckCanOpenAnyPackage();
            if (sale != Shop.FlashSaleIndex)
                Shop.IsFirstOpenPromotionFlashSale = false;
            return sale >= 0;
        }, open: FlashSalePromotionBundleClick);
    }

    static void Feast(BundleButtonUi? button, string scene, EventType type, Func<bool> hasGift, bool isPopup = false) => Offer(button, scene,
        () => EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: false),
        () => EventService.Instance.GetEventData(type)?.TimeRemain ?? 0, hasGift, isPopup ? null : () => SceneManager.Instance.AddScreen(scene));

    /// <param name="isOpen">Is asked only if there is something to open: the question may begin the offer's time.</param>
    /// <param name="timeLeft">In seconds; null for an offer that stays.</param>
    /// <param name="open">If not as a popup.</param>
    static void Offer(BundleButtonUi? button, string scene, Func<bool> isOpen, Func<long?>? timeLeft = null, Func<bool>? hasGift = null, Action? open = null)
    {
        if (button == null)
            return;

        if (!WorldMapScene.IsBuilt(scene) || !isOpen())
        {
            button.SetActive(false);
            return;
        }

        var seconds = timeLeft?.Invoke();
        button.SetData(isActive: true, seconds != null, seconds ?? 0, hasGift?.Invoke() == true ? 1 : 0, open ?? (() => SceneManager.Instance.PopUpOnce(scene)));
    }

    static long? TimeLeft(SaleBundleItemData? offer, long endSeconds) => offer?.TimeResetNextBuy > 0 ? endSeconds - Now : null;

    static bool HasGift(SeasonalEventData feast) => feast.CanReveiveMap() || HasOffer(feast);

    static bool HasOffer(SeasonalEventData feast) => feast.CanReceiveBundle() || feast.CanReceiveLevelPass() || feast.CanExchange();
}
