namespace Lampway;

/// <summary>The offers and feasts that are open now, as buttons beside the map.</summary>
public class OfferColumn : Component
{
    /// <summary>More than this would cover the map; the last come up when others have gone.</summary>
    public int most;

    public BundleButtonUi button = null!;

    readonly List<BundleButtonUi> _buttons = [];

    public override void Activated() => EventManager.OnLanguageChange += Show;

    public override void Deactivated() => EventManager.OnLanguageChange -= Show;

    /// <summary>The time of those that are seen begins now.</summary>
    public void Show()
    {
        List<MapOffer> open = [.. MapOffers.All.Where(offer => offer.IsOpen).Take(most)];
        open.ForEach(offer => offer.Begin());
        var gift = open.Find(offer => offer.HasGift);   // one call is heard, several are noise
        GameObjectUtils.Fill(_buttons, open, button, Node,
            (button, offer) => button.SetData(offer, isCalling: offer == gift, onClick: () => offer.Open(onClose: Show), onEnd: Show));
    }
}
