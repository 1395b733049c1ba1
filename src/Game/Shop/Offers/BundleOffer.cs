namespace Lampway;

/// <summary>When an offer opens by itself. Sent away until tomorrow, or seen in this run, it doesn't.</summary>
public enum OpensItself
{
    Never,

    /// <summary>Once a run, as long as it is there.</summary>
    EachRun,

    /// <summary>Likewise, if nothing else has anything to show.</summary>
    Last,
}

/// <summary>Bundles that are sold for money, most of them for a while: each on a tab of its popup, if there are several.</summary>
public class BundleOffer : MapOffer
{
    public TemplateName scene;

    /// <summary>Its rows, or the one at that place.</summary>
    public LocalDataType table;
    public int? row;

    /// <summary>The remote setting that chooses the place instead.</summary>
    public string rowSetting = "";

    /// <summary>The remote setting that has to be on, followed by the row's place.</summary>
    public string onlyIf = "";

    /// <summary>Whether its table counts how long it is offered in days. 0 is for ever.</summary>
    public bool isInDays;

    public OpensItself opensItself;

    /// <summary>Remembers that it has, for good.</summary>
    public string opensOnceKey = "";

    /// <summary>Its name, its picture, and what is said of it; {0} is the row's place.</summary>
    public string title = "", picture = "", words = "";

    /// <summary>What analytics hears when it is bought, beside what it hears of all purchases.</summary>
    public string boughtEvent = "";

    static ShopData Shop => BaseUser.Instance.ShopData;

    public IReadOnlyList<SaleBundleItemData> Rows
    {
        get
        {
            var rows = BaseData.Instance.RowsOf<SaleBundleItemData>(table).ToList();
            var place = rowSetting != "" ? GameRemoteConfig.IsNull ? 0 : GameRemoteConfig.Instance.GetValue(rowSetting, 0) : row;
            return place is not { } only ? rows : rows.ElementAtOrDefault(only) is { } chosen ? [chosen] : [];
        }
    }

    public override bool IsOpen => Rows.Any(IsOnOffer);

    /// <summary>Several have tabs that count for themselves.</summary>
    public override long? SecondsLeft => Rows is [var only] ? SecondsLeftOf(only) : null;

    /// <summary>The player could buy it now. It doesn't begin by being asked.</summary>
    public bool IsOnOffer(SaleBundleItemData offer) =>
        ShopService.Instance.IsForSale(offer) && !OfferKind.IsOwned(offer) && offer.IsPassCondition()
        && (onlyIf == "" || GameRemoteConfig.IsOn(onlyIf + offer.Id)) && IsInTime(offer);

    /// <summary>Without the server's time nobody can tell.</summary>
    public bool IsInTime(SaleBundleItemData offer) =>
        LengthOf(offer) < 1 || (TimeManager.IsSyncedTimeWithServer && DataOf(offer).CheckOpenPackage(LengthOf(offer)));

    /// <summary>Null for one that stays.</summary>
    public long? SecondsLeftOf(SaleBundleItemData offer) => LengthOf(offer) > 0 ? DataOf(offer).GetTimeRemainOpenPackage() : null;

    public OfferData DataOf(SaleBundleItemData offer) => Shop.GetOfferData(table, offer);

    public override void Begin()
    {
        foreach (var offer in Rows.Where(offer => LengthOf(offer) > 0 && IsOnOffer(offer)))
            DataOf(offer).SetTimeOpenPackage(LengthOf(offer));
    }

    public override void Open(Action? onClose = null) => SceneManager.Instance.PopUp(scene, this, onDeactive: _ => onClose?.Invoke());

    /// <summary>Tells whether it was due.</summary>
    public bool OpenItself(OpensItself turn, Action onClose)
    {
        if (opensItself != turn || (opensOnceKey != "" && World.Current.Settings.Get(opensOnceKey, 0) != 0) || !Rows.Any(offer => IsOnOffer(offer) && IsNews(offer)))
            return false;

        if (opensOnceKey != "")
            World.Current.Settings.Set(opensOnceKey, 1);
        Open(onClose);
        return true;
    }

    public ShopOffer Present(SaleBundleItemData offer)
    {
        return new(offer, LocalizeUtils.GetText(Name(title)), BaseData.Instance.GetImageFromResources(Name(picture)), Name(words));

        string Name(string pattern) => string.Format(pattern, offer.Id);
    }

    long LengthOf(SaleBundleItemData offer) => offer.TimeResetNextBuy * (isInDays ? LockScene.Instance.TimeOfDaySeconds : 1);

    bool IsNews(SaleBundleItemData offer) => DataOf(offer) is { FirstOpened: false } data && (data as SnoozedOfferData)?.CheckCanShowPromotion() != false;
}
