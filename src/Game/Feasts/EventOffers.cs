namespace Lampway;

/// <summary>Offers side by side, each in a card that sells it.</summary>
public class EventOffers : Component
{
    public ShopItemUI card = null!;

    readonly List<ShopItemUI> _cards = [];

    /// <summary>One of them was.</summary>
    public event Action? onBought;

    /// <summary>Those for money are left out where there is no store.</summary>
    public void SetData(IEnumerable<ShopOffer> offers) => GameObjectUtils.Fill(_cards, [.. offers.Where(IsOffered)], card, Node, (view, offer) =>
    {
        view.onBought -= Tell;
        view.onBought += Tell;
        view.SetData(offer);
    });

    static bool IsOffered(ShopOffer offer) => !offer.Data.CanBuyIAP() || ShopService.Instance.IsForSale(offer.Data);

    void Tell() => World.Guard(this, onBought);
}

/// <summary>One that says how much more it is worth than usual.</summary>
public class EventOfferUI : ShopItemUI
{
    const int MostInARow = 2;

    public override void SetData(ShopOffer offer)
    {
        gifts!.Node.Get<Stack>()!.columns = Math.Min(offer.Gifts.Count, MostInARow);   // a single one lies in the middle
        base.SetData(offer);
    }

    protected override string PercentOf(ShopItemData offer) => "+" + LocalizeUtils.Percent($"{offer.Bonus}");
}
