namespace Lampway;

/// <summary>When an offer's popup opens by itself on the world map: never, before feasts and the tournament have their turn, or after them.</summary>
public enum OpeningTurn { Never, First, Last }

/// <summary>An offer on the world map: bundles for money, most only for some time. If there are several, its popup has a tab for each.</summary>
public class BundleOffer : MapOffer
{
    public TemplateName scene;

    /// <summary>The table with the bundles. If <see cref="row"/> is set, only that one is offered.</summary>
    public LocalDataType table;
    public int? row;

    /// <summary>The remote setting with the id of the only row that is offered; empty if there is none.</summary>
    public string rowSetting = "";

    /// <summary>The beginning of the name of a remote setting that must be on for a row to be offered; the row's id follows. May be empty.</summary>
    public string onlyIf = "";

    /// <summary>True if the table says in days how long the offer lasts, otherwise in seconds.</summary>
    public bool isInDays;

    /// <summary>True if the offer's button on the world map doesn't show the time that is left.</summary>
    public bool hidesTime;

    public OpeningTurn opensItself;

    /// <summary>The settings key that remembers that the popup has opened by itself, so that it doesn't again. Empty if it may.</summary>
    public string opensOnceKey = "";

    /// <summary>The text keys: title is that of the offer's name, words that of its description. {0} is replaced by the row's id.</summary>
    public string title = "", words = "";

    /// <summary>The pictures of the bundles that are sold here, one for each, in the table's order.</summary>
    public List<Picture> pictures = [];

    static ShopData Shop => BaseUser.Instance.ShopData;
    static SettingsStore Settings => World.Current.Settings;

    /// <summary>All bundles of this offer or, if <see cref="rowSetting"/> is set, the one that it chooses. Some may not be on offer now.</summary>
    public IReadOnlyList<SaleBundleItemData> Rows => rowSetting == ""
        ? [.. AllRows]
        : [.. AllRows.Where(offer => offer.Id == (GameRemoteConfig.IsNull ? 0 : GameRemoteConfig.Instance.GetValue(rowSetting, 0)))];

    public IEnumerable<SaleBundleItemData> AllRows => BaseData.Instance.RowsOf<SaleBundleItemData>(table).Where(offer => row == null || offer.Id == row);

    public override bool IsOpen => Rows.Any(IsOnOffer);

    /// <summary>Seconds until the first of the bundles on offer ends; null if none does, or if the button doesn't show the time.</summary>
    public override long? SecondsLeft => hidesTime ? null : Rows.Where(IsOnOffer).Min(SecondsLeftOf);

    /// <summary>True if the player could buy the bundle now. Calling this doesn't start its time.</summary>
    public bool IsOnOffer(SaleBundleItemData offer) =>
        ShopService.Instance.IsForSale(offer) && !OfferKind.IsOwned(offer) && offer.IsPassCondition()
        && (onlyIf == "" || GameRemoteConfig.IsOn(onlyIf + offer.Id)) && IsInTime(offer);

    /// <summary>True if the bundle's time hasn't run out. If its time is limited, false until the server's time is known.</summary>
    public bool IsInTime(SaleBundleItemData offer) =>
        LengthOf(offer) < 1 || (TimeManager.IsSyncedTimeWithServer && DataOf(offer).CheckOpenPackage(LengthOf(offer)));

    /// <summary>Seconds until the bundle ends; null if it never does, or if its time hasn't started or has run out.</summary>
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

    /// <summary>Opens the popup, but only in its turn, for a bundle not put off today, nor seen since the game's start. True if it did.</summary>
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

    /// <summary>Marks the bundles now on offer as seen in this run of the game, so that the popup doesn't keep opening by itself.</summary>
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
