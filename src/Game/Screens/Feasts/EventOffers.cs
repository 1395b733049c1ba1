namespace Lampway;

/// <summary>Shows offers, each on a card: side by side or, if all are free and there is a `freeCard`, below each other.</summary>
public class EventOffers : Component
{
    public ShopItemUI card = null!;

    /// <summary>The card to use if all shown offers are free: they fill the page, one below the other. If null, <see cref="card"/> is used.</summary>
    public ShopItemUI? freeCard;

    readonly List<ShopItemUI> _cards = [], _freeCards = [];

    /// <summary>Called when the player has bought an offer, or got it for free, directly on its card. Not called if a popup sold it.</summary>
    public event Action? onBought;

    /// <summary>Shows the offers. Leaves out those for real money if this build sells nothing for that.</summary>
    public void SetData(IEnumerable<ShopOffer> offers)
    {
        List<ShopOffer> shown = [.. offers.Where(IsOffered)];
        var areFree = freeCard != null && shown.TrueForAll(offer => offer.Data.CanBuyFree());
        GameObjectUtils.Fill(_cards, areFree ? [] : shown, card, Node, Show);
        if (freeCard == null)
            return;

        GameObjectUtils.Fill(_freeCards, areFree ? shown : [], freeCard, Node, Show);
        var stack = Node.Get<Stack>()!;
        stack.direction = areFree ? Direction.Down : Direction.Right;
        foreach (var view in _freeCards)
            view.Node.Get<Box>()!.size = new(0, (Node.Get<Box>()!.Area.Size.Y + stack.spacing) / shown.Count - stack.spacing);
    }

    void Show(ShopItemUI view, ShopOffer offer)
    {
        view.onBought -= Tell;
        view.onBought += Tell;
        view.SetData(offer);
    }

    static bool IsOffered(ShopOffer offer) => !offer.Data.CanBuyIAP() || ShopService.Instance.IsForSale(offer.Data);

    void Tell() => World.Guard(this, onBought);
}

/// <summary>An event's offer. Shows how many percent more it is worth than it costs.</summary>
public class EventOfferUI : ShopItemUI
{
    const int MostInARow = 2;

    public override void SetData(ShopOffer offer)
    {
        gifts!.Node.Get<Stack>()!.columns = Math.Min(offer.Gifts.Count, MostInARow);   // so that a single gift is centred
        base.SetData(offer);
    }

    protected override string PercentOf(ShopItemData offer) => LocalizeUtils.Percent($"{offer.Bonus}");
}
