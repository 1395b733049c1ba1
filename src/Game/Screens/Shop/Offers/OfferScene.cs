namespace Lampway;

/// <summary>Shows an offer in detail, or several with a tab for each: the items, the price and, if it is limited, the time that is left.</summary>
public class OfferScene : SceneController
{
    public ShopItemUI offer = null!;
    public CardPanel? cardPanel;

    /// <summary>The time until the offer ends. Its parent is hidden if the offer is permanent.</summary>
    public TimeRemainUI? timeRemain;

    /// <summary>If ticked, the popup doesn't open by itself again until tomorrow.</summary>
    public Toggle? dontShowToDay;

    [Authored] public ShopTabbarWidget? ShopTabbar;

    BundleOffer? _guest;
    SaleBundleItemData? _row;
    ShopOffer _shown = null!;

    /// <summary>Prepares the showroom's example: a player who has come far enough for this popup to have an offer, as a rule.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 20);
            return null;
        }
    }

    static ShopData Shop => BaseUser.Instance.ShopData;

    SnoozedOfferData? Snooze => _guest!.DataOf(_row!) as SnoozedOfferData;

    public override void Created() => ShopTabbar?.onTabbarChanged += OnTabbarChanged;

    /// <summary>Shows the given offer, such as one from a shelf of the shop. Without one, shows the offer that belongs to this popup.</summary>
    public override void OnSet(object? data)
    {
        var asked = (data as ShopOffer)?.Data;
        _guest = data as BundleOffer ?? (asked == null ? MapOffers.In(Node.Name) : MapOffers.With(asked));
        if (_guest == null)
        {
            Show((ShopOffer)data!);
            return;
        }

        _guest.Begin();
        _guest.NoteSeen();
        if (ShopTabbar != null)
            ShowTabs(ChooseFirst(_guest.Rows.Where(_guest.IsOnOffer)));
        else if ((asked ?? _guest.Rows.ElementAtOrDefault(0)) is SaleBundleItemData only)
            Show(only);
        else
            Close();
    }

    public void OnTabbarChanged(int index) => Show(_guest!.Rows[index]);

    public void UpdateStatusDontShowToDay(bool isOn)
    {
        if (isOn)
            Snooze!.SetNotShowAgainToDay();
        else
            Snooze!.ResetNotShowAgainToDay();
        Shop.AddStackSaveData();
    }

    /// <summary>After a purchase, updates the tabs or, without any, closes. Offers that aren't on the world map stay, but disabled.</summary>
    public void OnBought()
    {
        if (_guest == null)
        {
            Show(_shown with { IsUnlocked = () => false });
            return;
        }

        SocialManager.Instance.analytics.OfferPurchase(_guest.table);
        if (ShopTabbar == null)
            Close();
        else
            ShowTabs();
    }

    /// <summary>The offer whose tab is opened first. Null if there is none.</summary>
    protected virtual SaleBundleItemData? ChooseFirst(IEnumerable<SaleBundleItemData> open) => open.FirstOrDefault();

    void Show(ShopOffer shown)
    {
        _shown = shown;
        offer.SetData(shown with { Scene = "" });
        cardPanel?.FitTo(shown.Gifts.Count);
    }

    void Show(SaleBundleItemData row)
    {
        _row = row;
        Show(_guest!.Present(row));
        dontShowToDay?.ShowAs(Snooze?.IsPutOff == true);

        var isPassing = _guest.SecondsLeftOf(row) != null;
        timeRemain?.Node.Parent!.Active = isPassing;
        if (isPassing)
            timeRemain?.Follow(() => _guest.SecondsLeftOf(row), TimeRemainFormatType.HHMMSS, offer.LoadData);
    }

    /// <summary>Updates the tabs, or closes the popup if no offer is left. The open tab stays open while its offer is available.</summary>
    void ShowTabs() => ShowTabs(_row);

    /// <param name="wanted">The offer to show. If it isn't available, the first one is shown.</param>
    void ShowTabs(SaleBundleItemData? wanted)
    {
        var rows = _guest!.Rows;
        foreach (var (index, row) in rows.Index())
            ShopTabbar!.SetTabHide(index, isHidden: !_guest.IsOnOffer(row));
        if (ShopTabbar!.Tabs is not [var first, ..])
        {
            Close();
            return;
        }

        foreach (var tab in ShopTabbar.Tabs.OfType<OfferTab>())
            tab.SetData(_guest, rows[tab.index], onEnd: ShowTabs);
        ShopTabbar.SetSelected((ShopTabbar.Tabs.FirstOrDefault(tab => tab.index == wanted?.Id) ?? first).index);
    }
}

/// <summary>The tab of one offer in an <see cref="OfferScene"/>.</summary>
public abstract class OfferTab : ShopTabbarTabWidget
{
    public TimeRemainUI timeRemainUI = null!;
    public Text nameLb = null!, txtSalePercent = null!;

    public void SetData(BundleOffer offer, SaleBundleItemData row, Action onEnd)
    {
        nameLb.text = offer.NameOf(row);
        txtSalePercent.text = PercentOf(row);
        timeRemainUI.Follow(() => offer.SecondsLeftOf(row), TimeRemainFormatType.HHMMSS, onEnd);
    }

    protected abstract string PercentOf(ShopItemData offer);
}

/// <summary>A tab that says how many percent the offer saves.</summary>
public class ShopPromotionTabController : OfferTab
{
    protected override string PercentOf(ShopItemData offer) => "−" + LocalizeUtils.Percent($"{100 - 100 / offer.GetMuriplier():00}");
}

/// <summary>A tab that says how much the offer is worth, in percent of its price.</summary>
public class FlashSalePromotionTabController : OfferTab
{
    protected override string PercentOf(ShopItemData offer) => LocalizeUtils.Percent($"{offer.ValuePercent:00}");
}

/// <summary>Shows and sells a single bundle that has no popup of its own.</summary>
public class ShopPackageScene : OfferScene
{
    /// <summary>Prepares the showroom's example: a bundle with a hero that the player doesn't have.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            var bundle = BaseData.Instance.RowsOf<ShopHeroItemData>(LocalDataType.ShopHero).ElementAt(1);
            return new ShopOffer(bundle, LocalizeUtils.GetHeroName(bundle.GetHeros()[0].Id), BaseData.Instance.GetImageFromResources(PathUtils.ShopHeroIcon(bundle.Id)),
                DetailsKey: "");
        }
    }
}

/// <summary>Shows the flash sales. Opens with the one for which the player had to win the most maps.</summary>
public class ShopPromotionFlashSaleScene : OfferScene
{
    protected override SaleBundleItemData? ChooseFirst(IEnumerable<SaleBundleItemData> open) => open.LastOrDefault();
}

// The starter pack's popup. This class and those below differ from an OfferScene only in their templates.
public class ShopStarterPackScene : OfferScene;
public class ShopFirstPurchaseScene : OfferScene;
public class ShopTowerBundleScene : OfferScene;
public class ShopSkinScene : OfferScene;
public class ShopDragonSkinScene : OfferScene;
public class ShopPromotionScene : OfferScene;
