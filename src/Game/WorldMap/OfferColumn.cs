namespace Lampway;

/// <summary>The offers and feasts that are open now, as buttons beside the map.</summary>
public class OfferColumn : Component
{
    public BundleButtonUi button = null!;

    readonly List<BundleButtonUi> _buttons = [];

    public override void Activated() => EventManager.OnLanguageChange += Show;

    public override void Deactivated() => EventManager.OnLanguageChange -= Show;

    /// <summary>The time of all that are open begins now.</summary>
    public void Show()
    {
        foreach (var offer in MapOffers.All)
            offer.Begin();
        GameObjectUtils.Fill(_buttons, [.. MapOffers.All.Where(offer => offer.IsOpen)], button, Node,
            (button, offer) => button.SetData(offer, onClick: () => offer.Open(onClose: Show), onEnd: Show));
    }
}
