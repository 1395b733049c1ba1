namespace Lampway;

/// <summary>
/// Offers looked at closely, one or a tab for each: all that is in it, its price, and how long it stays. Once nothing is left to buy,
/// the popup closes.
/// </summary>
public class OfferScene : SceneController
{
    public ShopItemUI offer = null!;
    public CardPanel? cardPanel;

    /// <summary>Until the offer ends. Its parent hides with an offer that stays.</summary>
    public TimeRemainUI? timeRemain;

    /// <summary>Keeps it from opening by itself until tomorrow.</summary>
    public Toggle? dontShowToDay;

    [Authored] public ShopTabbarWidget? ShopTabbar;

    BundleOffer? _guest;
    SaleBundleItemData? _row;
    ShopOffer _shown = null!;

    /// <summary>A player who has come far enough for all of them.</summary>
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

    /// <summary>Opened with an offer from the map or from a shelf of the shop; else it shows the one that is sold here.</summary>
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

    /// <summary>What comes from a shelf stays, and sells nothing more: who wants the same again opens it anew.</summary>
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

    /// <summary>Which tab it opens on.</summary>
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

    /// <summary>The present one stays chosen as long as it is open.</summary>
    void ShowTabs() => ShowTabs(_row);

    /// <param name="wanted">If it isn't open, the first is chosen.</param>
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

/// <summary>The tab of one offer among several.</summary>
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

/// <summary>Says how much it saves.</summary>
public class ShopPromotionTabController : OfferTab
{
    protected override string PercentOf(ShopItemData offer) => "−" + LocalizeUtils.Percent($"{100 - 100 / offer.GetMuriplier():00}");
}

/// <summary>Says what it is worth.</summary>
public class FlashSalePromotionTabController : OfferTab
{
    protected override string PercentOf(ShopItemData offer) => LocalizeUtils.Percent($"{offer.ValuePercent:00}");
}

/// <summary>For what is always on sale.</summary>
public class ShopPackageScene : OfferScene
{
    /// <summary>The first bundle of a hero whom the player lacks.</summary>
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

/// <summary>The sale that has come last is looked at first.</summary>
public class ShopPromotionFlashSaleScene : OfferScene
{
    protected override SaleBundleItemData? ChooseFirst(IEnumerable<SaleBundleItemData> open) => open.LastOrDefault();
}

// The others. What differs stands in their files.
public class ShopStarterPackScene : OfferScene;
public class ShopFirstPurchaseScene : OfferScene;
public class ShopTowerBundleScene : OfferScene;
public class ShopSkinScene : OfferScene;
public class ShopDragonSkinScene : OfferScene;
public class ShopPromotionScene : OfferScene;
