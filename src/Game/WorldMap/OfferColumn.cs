namespace Lampway;

/// <summary>The offers and feasts that are open now, as buttons beside the map.</summary>
public class OfferColumn : Component
{
    /// <summary>More than this would cover the map; the last come up when others have gone.</summary>
    public int most;

    public BundleButtonUi button = null!;

    readonly List<BundleButtonUi> _buttons = [];

    /// <summary>The time of those that are seen begins now.</summary>
    public void Show()
    {
        List<MapOffer> open = [.. MapOffers.All.Where(offer => offer.IsOpen).Take(most)];
        open.ForEach(offer => offer.Begin());
        GameObjectUtils.Fill(_buttons, open, button, Node, (button, offer) => button.SetData(offer, onClick: () => offer.Open(onClose: Show), onEnd: Show));
    }
}
