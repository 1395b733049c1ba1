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
        GameObjectUtils.Fill(_buttons, open, button, Node, Show);
    }

    void Show(BundleButtonUi button, MapOffer offer)
    {
        button.Node.Name = offer.name;
        button.sign?.picture = offer.sign;
        button.SetData(() => offer.Open(onClose: Show));
        button.SetBadge(offer.HasGift ? 1 : 0);
        button.SetTimeRemain(offer.SecondsLeft != null, offer.SecondsLeft ?? 0, onEnd: Show);
    }
}
