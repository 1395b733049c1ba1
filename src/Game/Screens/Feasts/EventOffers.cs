namespace Lampway;

/// <summary>Shows offers side by side, each in a card that sells it.</summary>
public class EventOffers : Component
{
    public ShopItemUI card = null!;

    /// <summary>The card for free offers, if all are free. These are stacked and fill the page. Null to use <see cref="card"/> for all.</summary>
    public ShopItemUI? freeCard;

    readonly List<ShopItemUI> _cards = [], _freeCards = [];

    /// <summary>Called when one of the offers was bought.</summary>
    public event Action? onBought;

    /// <summary>Shows the offers. Leaves out those for real money if there is no store.</summary>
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

/// <summary>An event's offer. Shows how much more it is worth than usual.</summary>
public class EventOfferUI : ShopItemUI
{
    const int MostInARow = 2;

    public override void SetData(ShopOffer offer)
    {
        gifts!.Node.Get<Stack>()!.columns = Math.Min(offer.Gifts.Count, MostInARow);   // so that a single gift is centred
        base.SetData(offer);
    }

    protected override string PercentOf(ShopItemData offer) => LocalizeUtils.Percent($"{offer.Bonus}");

    /// <summary>Shows the same text on all free offers.</summary>
    protected override void ShowPrice(bool canBuy)
    {
        if (Offer!.Data.CanBuyFree())
            price.Show(LocalizeUtils.GetText(LocalizeKey.WATCH_VIDEO_ADS));
        else
            base.ShowPrice(canBuy);
    }
}
