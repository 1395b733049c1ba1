namespace Lampway;

/// <summary>When an offer opens by itself: never, among the first things that the player sees on the map, or if there is nothing else.</summary>
public enum OpeningTurn { Never, First, Last }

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

    /// <summary>Its button doesn't count down.</summary>
    public bool hidesTime;

    public OpeningTurn opensItself;

    /// <summary>Remembers that it has, for good.</summary>
    public string opensOnceKey = "";

    /// <summary>Its name, and what is said of it; {0} is the row's place.</summary>
    public string title = "", words = "";

    /// <summary>One for each row.</summary>
    public List<Picture> pictures = [];

    static ShopData Shop => BaseUser.Instance.ShopData;
    static SettingsStore Settings => World.Current.Settings;

    /// <summary>Those that the remote setting chooses now.</summary>
    public IReadOnlyList<SaleBundleItemData> Rows => rowSetting == ""
        ? [.. AllRows]
        : [.. AllRows.Where(offer => offer.Id == (GameRemoteConfig.IsNull ? 0 : GameRemoteConfig.Instance.GetValue(rowSetting, 0)))];

    public IEnumerable<SaleBundleItemData> AllRows => BaseData.Instance.RowsOf<SaleBundleItemData>(table).Where(offer => row == null || offer.Id == row);

    public override bool IsOpen => Rows.Any(IsOnOffer);

    /// <summary>Of several, those of the next to end.</summary>
    public override long? SecondsLeft => hidesTime ? null : Rows.Where(IsOnOffer).Min(SecondsLeftOf);

    /// <summary>The player could buy it now. It doesn't begin by being asked.</summary>
    public bool IsOnOffer(SaleBundleItemData offer) =>
        ShopService.Instance.IsForSale(offer) && !OfferKind.IsOwned(offer) && offer.IsPassCondition()
        && (onlyIf == "" || GameRemoteConfig.IsOn(onlyIf + offer.Id)) && IsInTime(offer);

    /// <summary>Without the server's time nobody can tell.</summary>
    public bool IsInTime(SaleBundleItemData offer) =>
        LengthOf(offer) < 1 || (TimeManager.IsSyncedTimeWithServer && DataOf(offer).CheckOpenPackage(LengthOf(offer)));

    /// <summary>Null for one that stays, or doesn't run.</summary>
    public long? SecondsLeftOf(SaleBundleItemData offer) => LengthOf(offer) > 0 && DataOf(offer).GetTimeRemainOpenPackage() is > 0 and var left ? left : null;

    public OfferData DataOf(SaleBundleItemData offer) => Shop.GetOfferData(table, offer);

    public override void Begin()
    {
        if (TimeManager.IsWrong)
            return;   // with the right time they would have ended long ago

        foreach (var offer in Rows.Where(offer => LengthOf(offer) > 0 && IsOnOffer(offer)))
            DataOf(offer).SetTimeOpenPackage(LengthOf(offer));
    }

    public override void Open(Action onClose) => SceneManager.Instance.PopUp(scene, this, onDeactive: _ => onClose());

    /// <summary>Opens if it is its turn, and tells whether it was: once a run, unless the player has sent it away for today.</summary>
    public bool OpenItself(OpeningTurn turn, Action onClose)
    {
        if (opensItself != turn || (opensOnceKey != "" && Settings.Get(opensOnceKey, 0) != 0) || !Rows.Any(offer => IsOnOffer(offer) && IsNews(DataOf(offer))))
            return false;

        if (opensOnceKey != "")
            Settings.Set(opensOnceKey, 1);
        NoteSeen();
        Open(onClose);
        return true;
    }

    /// <summary>The player sees its popup. A sale that begins later in this run is news again.</summary>
    public void NoteSeen()
    {
        foreach (var offer in Rows.Where(IsOnOffer))
            DataOf(offer).FirstOpened = true;
    }

    public ShopOffer Present(SaleBundleItemData offer) =>
        new(offer, NameOf(offer), pictures[AllRows.ToList().IndexOf(offer)], string.Format(words, offer.Id), LogName: name);

    public string NameOf(SaleBundleItemData offer) => LocalizeUtils.GetText(string.Format(title, offer.Id));

    static bool IsNews(OfferData offer) => !offer.FirstOpened && offer is not SnoozedOfferData { IsPutOff: true };

    long LengthOf(SaleBundleItemData offer) => offer.TimeResetNextBuy * (isInDays ? LockScene.Instance.TimeOfDaySeconds : 1);
}
