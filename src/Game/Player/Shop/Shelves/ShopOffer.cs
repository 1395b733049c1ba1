namespace Lampway;

/// <summary>An offer as the player meets it, on a shelf or in a popup.</summary>
/// <param name="DetailsKey">Of what is said about it; left empty, it is what the first thing in it is good for.</param>
/// <param name="LogName">What analytics calls its button.</param>
/// <param name="Source">What analytics hears if a currency buys it.</param>
/// <param name="Scene">The popup in which he looks at it before he buys; empty if he buys it on the spot.</param>
public sealed record ShopOffer(ShopItemData Data, string Name, Picture Picture, string DetailsKey, string LogName = "", string Source = "", string Scene = "")
{
    /// <summary>Counts how often he has had it, if there is a limit to that.</summary>
    public Func<IPurchaseCounter>? Counter { get; init; } = OfferKind.Of(Data)?.Counter;

    /// <summary>What analytics hears of a press on its button.</summary>
    public (string Category, string Name, int Id) Tags { get; init; } = ("shop", $"{LogName}_{OfferKind.KeyOf(Data)}", OfferKind.KeyOf(Data));

    /// <summary>False while its screen locks it, and says there why.</summary>
    public Func<bool> IsUnlocked { get; init; } = () => true;

    public PurchaseLimit? Limit => Counter == null ? null : new(Data, Counter());

    public string Details => DetailsKey == "" ? LocalizeUtils.GetItemDescription(Gifts[0]) : LocalizeUtils.GetText(DetailsKey);

    /// <summary>All that is in it, with nothing drawn or chosen yet, and without a bonus.</summary>
    public List<BaseItem> Gifts => Data switch
    {
        BundleItemData bundle => bundle.GetRawGiftsItemsData(),
        PlanItemData plan => [.. plan.SumUp()[^1].Items],
        { gifts.Count: > 0 } => Data.GetGiftsConfig(),
        _ => [Data.GetGiftItem()],
    };

    /// <summary>The same as a currency buys it, with the bonus.</summary>
    public List<BaseItem> Goods => Data is BundleItemData || Data.gifts.Count > 0 ? Gifts : [Data.GetOnceGiftBonus()];

    /// <summary>Before he pays with a currency. A hero is named and his price shown, all else the other way round.</summary>
    public (string Text, IReadOnlyList<BaseItem> Shown) Question
    {
        get
        {
            var price = Data.GetSpentItem();
            var buys = LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_BUY_ITEM, LocalizeUtils.GetAmount(price));
            if (Gifts.Find(gift => gift.ItemType == ItemType.Hero) is not { } hero)
                return (buys + (NeedsHero ? $"\n{LocalizeUtils.GetText(LocalizeKey.HERO_SKIN_NEEDS_HERO)}" : ""),
                    [.. Gifts.Select((gift, place) => BaseUser.Instance.ShopData.GetItemSelected(DataUtils.GetKeySelected(Data, place)) ?? gift)]);

            // For a feast's money he is traded like anything else.
            var name = LocalizeUtils.GetHeroName(hero.Id);
            var text = FeastKind.WithCurrency(price.ItemType) == null ? LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_UNLOCK_HERO, name) : $"{name}\n{buys}";
            return (text + (HeroItem.BeginsFarBehind ? $"\n{LocalizeUtils.GetText(LocalizeKey.HERO_LEARNS_FAST)}" : ""), [price]);
        }
    }

    /// <summary>There is an outfit in it that nobody could wear yet.</summary>
    bool NeedsHero => Gifts.Exists(gift => RewardUtils.IsTypeHeroSkin(gift.ItemType) && !BaseUser.Instance.InfoData.CheckUnlockHero(RewardUtils.GetHeroType(gift.ItemType)));

    /// <summary>The player has it, or nothing of it would be of use to him.</summary>
    public bool IsOwned => OfferKind.IsOwned(Data) || Limit is { IsReached: true };

    /// <summary>He could have it now, if he pays.</summary>
    public bool IsOnSale => IsUnlocked() && WhyNotYet == null && !IsOwned;

    /// <summary>A press does something. A plan that he has is looked at, too: it pays there.</summary>
    public bool Opens => IsOnSale || (WhyNotYet == null && Scene != "" && Data is PlanItemData);

    /// <summary>Why he can't have it yet; null if he can.</summary>
    public string? WhyNotYet => Data switch
    {
        ShopUnlockHeroItemData tower when !tower.CheckUnlockTowerPurple() => LocalizeUtils.GetText(LocalizeKey.COMING_SOON),
        BundleItemData bundle when bundle.GetCondition(SaleBundleConditionType.PassMap) is { } map && !map.IsPassCondition() =>
            LocalizeUtils.GetFormattedText(LocalizeKey.TITLE_UNLOCK_AFTER_MAP, map.ConditionValue),
        _ when MapOffers.IsGone(Data) || !IAPManager.Instance.IsSold(Data) => LocalizeUtils.GetText(LocalizeKey.OFFER_GONE),
        _ => null,
    };
}
