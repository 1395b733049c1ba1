namespace Lampway;

/// <summary>The offers and feasts that have a button on the world map, from <c>data/mapoffers.xml</c>. Some also open by themselves.</summary>
public class MapOffers
{
    /// <summary>The offers from left to right. Those that open by themselves in the same <see cref="OpeningTurn"/> do so in this order.</summary>
    public List<MapOffer> offers = [];

    public static IReadOnlyList<MapOffer> All => World.Current.Content.Load<MapOffers>("mapoffers")?.offers ?? [];

    static IEnumerable<BundleOffer> Bundles => All.OfType<BundleOffer>();

    /// <summary>The first <see cref="BundleOffer"/> that is sold in the popup of this name; null if there is none.</summary>
    public static BundleOffer? In(string scene) => Bundles.FirstOrDefault(offer => offer.scene == scene);

    /// <summary>The <see cref="BundleOffer"/> that sells this row; null for others, such as the shop's usual goods and feasts' bundles.</summary>
    public static BundleOffer? With(ShopItemData row) => Bundles.FirstOrDefault(offer => offer.AllRows.Contains(row));

    /// <summary>True if a <see cref="BundleOffer"/> sold this row for some time, which has run out. False until the server's time is known.</summary>
    public static bool IsGone(ShopItemData row) =>
        TimeManager.IsSyncedTimeWithServer && row is SaleBundleItemData bundle && With(bundle)?.IsInTime(bundle) == false;
}

/// <summary>An offer or a feast on the world map: a button that opens it, the time left, and a badge if something waits there.</summary>
public abstract class MapOffer
{
    public string name = "";

    /// <summary>The picture that the offer's button shows.</summary>
    public Picture sign = null!;

    /// <summary>The text key of the short name below the picture.</summary>
    public string caption = "";

    /// <summary>True if the player can see the offer now. Reading this doesn't start its time; <see cref="Begin"/> does.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Seconds until the offer ends, as its button shows them; null if the button shows no time.</summary>
    public virtual long? SecondsLeft => null;

    /// <summary>True if something waits in the offer, such as a gift or a feast's battle. The offer's button then has a badge.</summary>
    public virtual bool HasGift => false;

    /// <summary>Starts the offer's time if that is due. Called before the world map or a popup shows the offer.</summary>
    public virtual void Begin() { }

    /// <param name="onClose">Called when the popup has closed. Not called if a screen opens instead, which replaces the map.</param>
    public abstract void Open(Action onClose);
}
