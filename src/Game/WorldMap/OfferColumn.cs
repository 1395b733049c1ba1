namespace Lampway;

/// <summary>The offers and feasts that are open now, as buttons beside the map.</summary>
public class OfferColumn : Component
{
    /// <summary>More than this would cover the map; the last come up when others have gone.</summary>
    public int most;

    public BundleButtonUi button = null!;

    readonly List<BundleButtonUi> _buttons = [];
    List<MapOffer> _shown = [];

    public override void Activated() => EventManager.OnLanguageChange += Show;

    public override void Deactivated() => EventManager.OnLanguageChange -= Show;

    /// <summary>The time of all that are open begins now, also if the column has no room for them.</summary>
    public void Show()
    {
        foreach (var offer in MapOffers.All)
            offer.Begin();
        _shown = FindOpen();
        var gift = _shown.Find(offer => offer.HasGift);   // one call is heard, several are noise
        GameObjectUtils.Fill(_buttons, _shown, button, Node,
            (button, offer) => button.SetData(offer, isCalling: offer == gift, onClick: () => offer.Open(onClose: Show), onEnd: Show));
    }

    /// <summary>As often as a feast may have begun. As long as the same are open, nothing is made anew.</summary>
    public void Follow()
    {
        if (IsActive && !FindOpen().SequenceEqual(_shown))
            Show();
    }

    /// <summary>What is owed comes first: there it has its place, and the dot. Then those whose time runs, which no newcomer may hide.</summary>
    List<MapOffer> FindOpen() =>
        [.. MapOffers.All.Where(offer => offer.IsOpen).OrderByDescending(offer => offer.IsOwed).ThenByDescending(offer => offer.SecondsLeft != null).Take(most)];
}
