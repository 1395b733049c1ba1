namespace Lampway;

/// <summary>The offers that come and go, from <c>data/mapoffers.xml</c>. The world map shows them, and opens some of them by itself.</summary>
public class MapOffers
{
    /// <summary>The offers from left to right. They also open by themselves in this order.</summary>
    public List<MapOffer> offers = [];

    public static IReadOnlyList<MapOffer> All => World.Current.Content.Load<MapOffers>("mapoffers")?.offers ?? [];

    static IEnumerable<BundleOffer> Bundles => All.OfType<BundleOffer>();

    /// <summary>The offer that this popup sells.</summary>
    public static BundleOffer? In(string scene) => Bundles.FirstOrDefault(offer => offer.scene == scene);

    /// <summary>The offer to which the row belongs; null if the row is always sold.</summary>
    public static BundleOffer? With(ShopItemData row) => Bundles.FirstOrDefault(offer => offer.AllRows.Contains(row));

    /// <summary>True if the offer was available, and its time has run out.</summary>
    public static bool IsGone(ShopItemData row) =>
        TimeManager.IsSyncedTimeWithServer && row is SaleBundleItemData bundle && With(bundle)?.IsInTime(bundle) == false;
}

/// <summary>An offer on the world map: a button that opens it, the time that is left, and the badge if there is something to claim.</summary>
public abstract class MapOffer
{
    public string name = "";

    /// <summary>The picture on the button. <see cref="caption"/> is a short name below it, which doesn't depend on the contents.</summary>
    public Picture sign = null!;
    public string caption = "";

    /// <summary>True if the player can see the offer now. Reading this doesn't start its time; <see cref="Begin"/> does.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>The time that is left; null if the offer never ends.</summary>
    public virtual long? SecondsLeft => null;

    /// <summary>True if the player can claim something in the offer.</summary>
    public virtual bool HasGift => false;

    /// <summary>Starts the offer's time, unless it has already begun. Called when the player comes to the map and could have the offer.</summary>
    public virtual void Begin() { }

    /// <param name="onClose">Called when the player is back on the map.</param>
    public abstract void Open(Action onClose);
}
