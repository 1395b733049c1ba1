namespace Lampway;

/// <summary>An offer as the player sees it on a shelf or in a popup.</summary>
/// <param name="DetailsKey">The text key of the description. If empty, the first item in the offer is described.</param>
/// <param name="LogName">The name of the offer's button for analytics.</param>
/// <param name="Source">The source that analytics reports if the player pays with a currency of the game.</param>
/// <param name="Scene">The popup that shows the offer in detail when the player presses it. If empty, pressing it starts the purchase.</param>
public sealed record ShopOffer(ShopItemData Data, string Name, Picture Picture, string DetailsKey, string LogName = "", string Source = "", string Scene = "")
{
    /// <summary>Counts how often the player has taken the offer in the current day, week, month or season; null if that isn't counted.</summary>
    public Func<IPurchaseCounter>? Counter { get; init; } = OfferKind.Of(Data)?.Counter;

    /// <summary>What analytics reports when the player presses the button.</summary>
    public (string Category, string Name, int Id) Tags { get; init; } = ("shop", $"{LogName}_{OfferKind.KeyOf(Data)}", OfferKind.KeyOf(Data));

    /// <summary>Returns false while the screen itself keeps the offer locked. <see cref="WhyNotYet"/> gives no reason for that.</summary>
    public Func<bool> IsUnlocked { get; init; } = () => true;

    public PurchaseLimit? Limit => Counter == null ? null : new(Data, Counter());

    public string Details => DetailsKey == "" ? LocalizeUtils.GetItemDescription(Gifts[0]) : LocalizeUtils.GetText(DetailsKey);

    /// <summary>The items in the offer without its bonus, before anything is drawn or chosen. Of some plans, not all items.</summary>
    public List<BaseItem> Gifts => Data switch
    {
        BundleItemData bundle => bundle.GetRawGiftsItemsData(),
        PlanItemData plan => [.. plan.SumUp()[^1].Items],
        { gifts.Count: > 0 } => Data.GetGiftsConfig(),
        _ => [Data.GetGiftItem()],
    };

    /// <summary>What the player gets for a currency of the game, with the bonus, but before anything is drawn or chosen.</summary>
    public List<BaseItem> Goods => Data is BundleItemData || Data.gifts.Count > 0 ? Gifts : [Data.GetOnceGiftBonus()];

    /// <summary>The question before the player pays with a currency of the game, and what is shown below: a hero's price, or the items.</summary>
    public (string Text, IReadOnlyList<BaseItem> Shown) Question
    {
        get
        {
            var price = Data.GetSpentItem();
            var buys = LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_BUY_ITEM, LocalizeUtils.GetAmount(price));
            if (Gifts.Find(gift => gift.ItemType == ItemType.Hero) is not { } hero)
                return (buys + (NeedsHero ? $"\n{LocalizeUtils.GetText(LocalizeKey.HERO_SKIN_NEEDS_HERO)}" : ""),
                    [.. Gifts.Select((gift, place) => BaseUser.Instance.ShopData.GetItemSelected(DataUtils.GetKeySelected(Data, place)) ?? gift)]);

            // If a feast's money pays for the hero, the text names the price, too.
            var name = LocalizeUtils.GetHeroName(hero.Id);
            var text = FeastKind.WithCurrency(price.ItemType) == null ? LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_UNLOCK_HERO, name) : $"{name}\n{buys}";
            return (text + (HeroItem.BeginsFarBehind ? $"\n{LocalizeUtils.GetText(LocalizeKey.HERO_LEARNS_FAST)}" : ""), [price]);
        }
    }

    /// <summary>True if the offer contains an outfit for a hero whom the player doesn't have.</summary>
    bool NeedsHero => Gifts.Exists(gift => RewardUtils.IsTypeHeroSkin(gift.ItemType) && !BaseUser.Instance.InfoData.CheckUnlockHero(RewardUtils.GetHeroType(gift.ItemType)));

    /// <summary>True if the player can't have the offer again now, or can no longer get everything in it.</summary>
    public bool IsOwned => OfferKind.IsOwned(Data) || Limit is { IsReached: true };

    /// <summary>True if the player could have the offer now, provided that they can pay.</summary>
    public bool IsOnSale => IsUnlocked() && WhyNotYet == null && !IsOwned;

    /// <summary>True if pressing the offer does something. A plan opens even after the purchase, so that the player can claim its payments.</summary>
    public bool Opens => IsOnSale || (WhyNotYet == null && Scene != "" && Data is PlanItemData);

    /// <summary>The reason, as text, why the player can't have the offer now; null if there is none, or only that it is owned or locked.</summary>
    public string? WhyNotYet => Data switch
    {
        ShopUnlockHeroItemData tower when !tower.CheckUnlockTowerPurple() => LocalizeUtils.GetText(LocalizeKey.COMING_SOON),
        BundleItemData bundle when bundle.GetCondition(SaleBundleConditionType.PassMap) is { } map && !map.IsPassCondition() =>
            LocalizeUtils.GetFormattedText(LocalizeKey.TITLE_UNLOCK_AFTER_MAP, map.ConditionValue),
        _ when MapOffers.IsGone(Data) || !IAPManager.Instance.IsSold(Data) => LocalizeUtils.GetText(LocalizeKey.OFFER_GONE),
        _ => null,
    };
}
