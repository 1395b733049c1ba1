namespace Lampway;

/// <summary>A shelf with a card for each row of its table. What the rows are called, look like and lead to stands in the screen's file.</summary>
public class ContentShelf : ContentShopTab
{
    /// <summary>Of each row: {0} is its place in the table, {1} its image_id. Left out, they are those of the first thing in the offer.</summary>
    public string nameKey = "", picture = "", detailsKey = "";

    /// <summary>For analytics: what its buttons are called, and where things come from that a currency buys here.</summary>
    public string logName = "", source = "";

    /// <summary>The popup in which an offer is looked at before it is bought. One that comes and goes has its own.</summary>
    public TemplateName opens;

    public ShopItemUI card = null!;
    public ScrollArea cards = null!;

    /// <summary>Stands before the offers, and is none itself.</summary>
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

    /// <summary>Its cards follow the profile by themselves; but one purchase may bring other offers.</summary>
    public override void ReloadData()
    {
        if (Offers is var offers && !offers.SequenceEqual(_shown))
            Fill(offers);
    }

    public override string? NameOf(ShopItemData offer) => Rows.IndexOf(offer) is >= 0 and var place ? Present(offer, place).Name : null;

    /// <summary>Whether an offer bears the name of the first thing in it.</summary>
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

/// <summary>The shelf of supplies: some of them come and go with what the player has achieved and bought.</summary>
public class ContentSale : ContentShelf
{
    /// <summary>The popups for bundles that bring heroes: those named in the table, and those whom the player chooses.</summary>
    public TemplateName opensHeroes, opensChoice;

    /// <summary>Tells after which map most of them come.</summary>
    public Text notYet = null!;

    /// <summary>Before that it is there, too.</summary>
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
