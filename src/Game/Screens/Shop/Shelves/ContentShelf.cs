namespace Lampway;

/// <summary>A shelf of the shop. Shows offers from its table, each on a card. The template sets how cards look and what they open.</summary>
public class ContentShelf : ContentShopTab
{
    /// <summary>
    /// Patterns for a card's picture, and for the text keys of its name and description. {0} is the row's index in the table, {1} its image_id.
    /// If a pattern is empty, the offer's first item decides.
    /// </summary>
    public string nameKey = "", picture = "", detailsKey = "";

    /// <summary>For analytics. `logName`: the name of the cards' buttons; `source`: that of purchases here with a currency of the game.</summary>
    public string logName = "", source = "";

    /// <summary>The popup that shows an offer before it is bought; empty if there is none. Offers of the world map have their own.</summary>
    public TemplateName opens;

    public ShopItemUI card = null!;
    public ScrollArea cards = null!;

    /// <summary>The template of an extra card before the offers, such as one that leads to sponsors. Null if there is none.</summary>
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

/// <summary>The shelf of supplies: bundles of heroes, gems, power-ups and more. Some depend on what the player has achieved and bought.</summary>
public class ContentSale : ContentShelf
{
    /// <summary>`opensHeroes`: the popup for bundles with heroes; `opensChoice`: that for the bundle whose heroes the player chooses.</summary>
    public TemplateName opensHeroes, opensChoice;

    /// <summary>Says after which map most of the offers appear.</summary>
    public Text notYet = null!;

    /// <summary>True if this build can't sell anything here. Ignores the player's progress, so the shelf may be visible before its offers.</summary>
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
