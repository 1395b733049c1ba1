namespace Lampway;

/// <summary>When the popup of an offer opens by itself: never, before other things that the player sees on the map, or only if there is nothing else.</summary>
public enum OpeningTurn { Never, First, Last }

/// <summary>Bundles that are sold for money, most of them only for some time. If there are several, each has a tab in the popup.</summary>
public class BundleOffer : MapOffer
{
    public TemplateName scene;

    /// <summary>The table with the bundles. If <see cref="row"/> is set, only that one is offered.</summary>
    public LocalDataType table;
    public int? row;

    /// <summary>The remote setting that decides which row is offered; empty if that isn't decided remotely.</summary>
    public string rowSetting = "";

    /// <summary>The beginning of the name of a remote setting that must be on. The row's id follows. Empty if there is none.</summary>
    public string onlyIf = "";

    /// <summary>True if the table says in days how long the offer lasts, otherwise in seconds. 0 means that it never ends.</summary>
    public bool isInDays;

    /// <summary>True if the button doesn't show the time that is left.</summary>
    public bool hidesTime;

    public OpeningTurn opensItself;

    /// <summary>The settings key that remembers that the popup has opened by itself, after which it never does so again. Empty if it may.</summary>
    public string opensOnceKey = "";

    /// <summary>The text keys of the offer's name and description. {0} is replaced by the row's id.</summary>
    public string title = "", words = "";

    /// <summary>The picture of each row.</summary>
    public List<Picture> pictures = [];

    static ShopData Shop => BaseUser.Instance.ShopData;
    static SettingsStore Settings => World.Current.Settings;

    /// <summary>The bundles that can be offered now, depending on the remote setting.</summary>
    public IReadOnlyList<SaleBundleItemData> Rows => rowSetting == ""
        ? [.. AllRows]
        : [.. AllRows.Where(offer => offer.Id == (GameRemoteConfig.IsNull ? 0 : GameRemoteConfig.Instance.GetValue(rowSetting, 0)))];

    public IEnumerable<SaleBundleItemData> AllRows => BaseData.Instance.RowsOf<SaleBundleItemData>(table).Where(offer => row == null || offer.Id == row);

    public override bool IsOpen => Rows.Any(IsOnOffer);

    /// <summary>The time that is left. If there are several bundles, that of the next one to end.</summary>
    public override long? SecondsLeft => hidesTime ? null : Rows.Where(IsOnOffer).Min(SecondsLeftOf);

    /// <summary>True if the player could buy the bundle now. Calling this doesn't start its time.</summary>
    public bool IsOnOffer(SaleBundleItemData offer) =>
        ShopService.Instance.IsForSale(offer) && !OfferKind.IsOwned(offer) && offer.IsPassCondition()
        && (onlyIf == "" || GameRemoteConfig.IsOn(onlyIf + offer.Id)) && IsInTime(offer);

    /// <summary>True if the bundle's time hasn't run out. If the time is limited, the server's time is needed to know that.</summary>
    public bool IsInTime(SaleBundleItemData offer) =>
        LengthOf(offer) < 1 || (TimeManager.IsSyncedTimeWithServer && DataOf(offer).CheckOpenPackage(LengthOf(offer)));

    /// <summary>The time that is left; null if the bundle never ends or isn't offered now.</summary>
    public long? SecondsLeftOf(SaleBundleItemData offer) => LengthOf(offer) > 0 && DataOf(offer).GetTimeRemainOpenPackage() is > 0 and var left ? left : null;

    public OfferData DataOf(SaleBundleItemData offer) => Shop.GetOfferData(table, offer);

    public override void Begin()
    {
        if (TimeManager.IsWrong)
            return;   // the clock is far in the past, so these offers would be over as soon as it is right

        foreach (var offer in Rows.Where(offer => LengthOf(offer) > 0 && IsOnOffer(offer)))
            DataOf(offer).SetTimeOpenPackage(LengthOf(offer));
    }

    public override void Open(Action onClose) => SceneManager.Instance.PopUp(scene, this, onDeactive: _ => onClose());

    /// <summary>Opens the popup if it is the offer's turn, once in each run, unless the player has hidden it for today. True if it opened.</summary>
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

    /// <summary>Remembers that the player has seen the popup. Bundles that begin later in this run open it again.</summary>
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
