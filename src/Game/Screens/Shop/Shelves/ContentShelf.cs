namespace Lampway;

/// <summary>A shelf of the shop, with a card for each row of its table. Its template sets how the cards are named, how they look and what they open.</summary>
public class ContentShelf : ContentShopTab
{
    /// <summary>Patterns for the cards' text keys and pictures: {0} is the row's index, {1} its image_id. Without them, the first item's are used.</summary>
    public string nameKey = "", picture = "", detailsKey = "";

    /// <summary>Names for analytics: for the buttons, and for the source of items that are bought here.</summary>
    public string logName = "", source = "";

    /// <summary>The popup that shows an offer before it is bought. Temporary offers have their own.</summary>
    public TemplateName opens;

    public ShopItemUI card = null!;
    public ScrollArea cards = null!;

    /// <summary>A template that is shown before the offers, and isn't an offer itself.</summary>
    public Node? first;

    readonly List<ShopItemUI> _cards = [];
    IReadOnlyList<ShopItemData> _shown = [];

    List<ShopItemData> Rows => [.. BaseData.Instance.RowsOf<ShopItemData>(table)];

    public override void Created() => first?.Copy(cards.Content);

    public override void SetData(IReadOnlyList<ShopItemData> offers)
    {
        Fill(offers);
        cards.Place = new(0, 1);
    }

    /// <summary>Fills the shelf again if its offers have changed, which a purchase can cause. Otherwise the cards update themselves.</summary>
    public override void ReloadData()
    {
        if (Offers is var offers && !offers.SequenceEqual(_shown))
            Fill(offers);
    }

    public override string? NameOf(ShopItemData offer) => Rows.IndexOf(offer) is >= 0 and var place ? Present(offer, place).Name : null;

    /// <summary>True if the offer is named after its first item.</summary>
    protected virtual bool IsNamedAfter(BaseItem gift) => nameKey == "";

    void Fill(IReadOnlyList<ShopItemData> offers)
    {
        var rows = Rows;
        _shown = offers;
        GameObjectUtils.Fill(_cards, offers, card, cards.Content, (card, offer) => card.SetData(Present(offer, rows.IndexOf(offer))));
    }

    protected virtual string SceneFor(ShopItemData offer) => MapOffers.With(offer)?.scene ?? opens;

    ShopOffer Present(ShopItemData offer, int place)
    {
        var gift = offer is BundleItemData bundle ? bundle.GetRawOneGiftItemData()! : offer.GetGiftItem();
        return new(offer,
            IsNamedAfter(gift) ? LocalizeUtils.GetItemName(gift, isShowQuantity: false) : LocalizeUtils.GetText(Name(nameKey)),
            picture == "" ? PathUtils.GetIcon(gift, isLarge: true) : BaseData.Instance.GetImageFromResources(Name(picture)),
            Name(detailsKey), logName, source, SceneFor(offer));

        string Name(string pattern) => string.Format(pattern, place, offer.imageId);
    }
}

/// <summary>The shelf of supplies. Some of its offers depend on what the player has achieved and bought.</summary>
public class ContentSale : ContentShelf
{
    /// <summary>The popups for bundles with heroes: one for fixed heroes, and one where the player chooses them.</summary>
    public TemplateName opensHeroes, opensChoice;

    /// <summary>Says after which map most of the offers appear.</summary>
    public Text notYet = null!;

    /// <summary>Ignores the player's progress, so that the shelf is visible even before its offers appear.</summary>
    public override bool IsEmpty => !BaseData.Instance.RowsOf<ShopItemData>(table).Any(base.IsOffered);

    static ShopData Shop => BaseUser.Instance.ShopData;

    public override void Activated()
    {
        notYet.Node.Active = !BaseUser.Instance.InfoData.CheckUnlockMap(ShopData.MapUnlockSaleBundles);
        notYet.text = LocalizeUtils.GetFormattedText(LocalizeKey.PACKS_AFTER_MAP, ShopData.MapUnlockSaleBundles);
    }

    protected override bool IsOffered(ShopItemData offer) =>
        base.IsOffered(offer) && !OfferKind.IsOwned(offer) && Shop.CheckOpenSalebundle(offer as SaleBundleItemData);

    protected override string SceneFor(ShopItemData offer) => offer switch
    {
        SaleBundleSpecialItemData => opensChoice,
        BundleItemData bundle when bundle.GetHeros().Count > 0 => opensHeroes,
        _ => base.SceneFor(offer),
    };
}
