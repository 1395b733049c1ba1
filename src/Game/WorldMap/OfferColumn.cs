namespace Lampway;

/// <summary>The offers and feasts that are open now, as buttons beside the map.</summary>
public class OfferColumn : Component
{
    public BundleButtonUi button = null!;

    readonly List<BundleButtonUi> _buttons = [];
    float _height;

    public override void Created() => _height = Node.Get<Box>()!.size.Y;

    public override void Activated() => EventManager.OnLanguageChange += Show;

    public override void Deactivated() => EventManager.OnLanguageChange -= Show;

    /// <summary>The time of all that are open begins now.</summary>
    public void Show()
    {
        foreach (var offer in MapOffers.All)
            offer.Begin();
        List<MapOffer> open = [.. MapOffers.All.Where(offer => offer.IsOpen)];
        GameObjectUtils.Fill(_buttons, open, button, Node,
            (button, offer) => button.SetData(offer, onClick: () => offer.Open(onClose: Show), onEnd: Show));

        // There is room for two rows. A third, when all feasts are held at once, goes up into the map.
        var (box, rows) = (Node.Get<Box>()!, MathF.Ceiling((float)open.Count / Node.Get<Stack>()!.columns));
        box.size = box.size with { Y = Math.Max(_height, rows * button.Node.Get<Box>()!.size.Y) };
    }
}
