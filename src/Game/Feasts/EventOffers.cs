namespace Lampway;

/// <summary>Offers side by side, each in a card that sells it.</summary>
public class EventOffers : Component
{
    public ShopItemUI card = null!;

    readonly List<ShopItemUI> _cards = [];

    /// <summary>One of them was.</summary>
    public event Action? onBought;

    /// <summary>Without a store only those are shown that cost no money.</summary>
    public void SetData(IEnumerable<ShopOffer> offers) => GameObjectUtils.Fill(_cards, [.. offers.Where(offer => !offer.Data.CanBuyIAP() || ShopService.Instance.IsForSale(offer.Data))], card, Node, (view, offer) =>
    {
        view.onBought -= Tell;
        view.onBought += Tell;
        view.SetData(offer);
    });

    void Tell() => World.Guard(this, onBought);
}

/// <summary>One that says how much more it is worth than usual.</summary>
public class EventOfferUI : ShopItemUI
{
    protected override string PercentOf(ShopItemData offer) => $"+{offer.Bonus}%";
}
