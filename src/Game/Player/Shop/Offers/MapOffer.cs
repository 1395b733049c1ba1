namespace Lampway;

/// <summary>The offers that come and go, from <c>data/mapoffers.xml</c>: the shelf of the world map and what opens by itself there both go by it.</summary>
public class MapOffers
{
    /// <summary>From left to right, and in this order they open by themselves.</summary>
    public List<MapOffer> offers = [];

    public static IReadOnlyList<MapOffer> All => World.Current.Content.Load<MapOffers>("mapoffers")?.offers ?? [];

    static IEnumerable<BundleOffer> Bundles => All.OfType<BundleOffer>();

    /// <summary>The one that is sold in that popup.</summary>
    public static BundleOffer? In(string scene) => Bundles.FirstOrDefault(offer => offer.scene == scene);

    /// <summary>The one to which that row belongs; null if it is always on sale.</summary>
    public static BundleOffer? With(ShopItemData row) => Bundles.FirstOrDefault(offer => offer.AllRows.Contains(row));

    /// <summary>It came, and its time has run out.</summary>
    public static bool IsGone(ShopItemData row) =>
        TimeManager.IsSyncedTimeWithServer && row is SaleBundleItemData bundle && With(bundle)?.IsInTime(bundle) == false;
}

/// <summary>A guest on the shelf of the world map: a button that opens it, the time that is left, and perhaps a dot.</summary>
public abstract class MapOffer
{
    public string name = "";

    /// <summary>On its button, and below: one short name, whatever is on offer there.</summary>
    public Picture sign = null!;
    public string caption = "";

    /// <summary>Only looks: the map lets its time begin.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Null for one that stays.</summary>
    public virtual long? SecondsLeft => null;

    /// <summary>Something in it waits to be taken.</summary>
    public virtual bool HasGift => false;

    /// <summary>The player comes to the map and could have it: its time begins, unless it has already.</summary>
    public virtual void Begin() { }

    /// <param name="onClose">He is back on the map.</param>
    public abstract void Open(Action onClose);
}
