using System.Collections.Frozen;

namespace Lampway;

/// <summary>The rules for all offers of one kind. <see cref="Kinds"/> lists those of each kind.</summary>
/// <param name="Source">The source that analytics reports for purchases with real money.</param>
/// <param name="Goods">An offer's items, without the loyalty stamps that come with it. May be random: call it once for each purchase.</param>
/// <param name="IsTaken">True if the player can't have the offer again now. <see cref="IsOwned"/> also checks whether they own its contents.</param>
/// <param name="Begin">What a purchase does besides giving its items: it may be counted, open something or start something.</param>
public sealed record OfferKind(string Source, Func<ShopItemData, List<BaseItem>> Goods, Func<ShopItemData, bool> IsTaken, Action<ShopItemData>? Begin = null)
{
    static readonly FrozenDictionary<ItemType, OfferKind> Kinds = FeastKind.All.SelectMany(KindsOf).Concat(new Dictionary<ItemType, OfferKind>
    {
        [ItemType.Ruby] = Pack("shop_gem"),
        [ItemType.Topaz] = Pack("shop_topaz"),
        [ItemType.Mileage] = Pack("shop_mileage"),
        [ItemType.CampaignEnergy] = Pack("shop_purchase_stamina"),
        [ItemType.Stamina] = Pack("shop_purchase_stamina"),

        [ItemType.Hero] = Bundle(AnalyticsConstants.HERO_UNLOCK),
        [ItemType.UnlockTowerPurple] = Bundle("shop_unlock_tower"),
        [ItemType.SaleBundle] = Bundle("shop_package"),
        [ItemType.SaleBundleHero] = Bundle("shop_hero_bundle"),
        [ItemType.SalePromotion] = Bundle("shop_package"),
        [ItemType.ShopSkinBundle] = Bundle("shop_skin_bundle"),
        [ItemType.StarterPack] = Bundle("starter_pack", _ => Shop.starterPackPurchased = true) with { IsTaken = _ => Shop.starterPackPurchased },
        [ItemType.ExpertPack] = Bundle("expert_pack", _ => Shop.expertPackPurchased = true) with { IsTaken = _ => Shop.expertPackPurchased },

        [ItemType.WeekBundle] = Limited("event_week_bundle", () => User.OfflineEventData.BundleWeekEventData) with
        {
            EndOfPeriod = offer => User.OfflineEventData.BundleWeekEventData.EndOfPeriod(KeyOf(offer)),
            Video = AdsPlacementType.EVENT_BUNDLE_WEEK,
            FreeSource = "event_bundle_ads",
        },
        [ItemType.BlackFriday] = Limited("black_friday", () => User.EventData.BlackFridayEventData.MapBundleData) with { Season = EventType.BlackFriday },
        [ItemType.BattlePassPremium] = new("battle_pass", GiftsOf, _ => TournamentPass.IsPremium, _ => TournamentPass.SetPremium(true)),

        [ItemType.Invest] = Savings("shop_invest", () => Shop.InvestSmall),
        [ItemType.InvestBig] = Savings("shop_invest_premium", () => Shop.InvestBig),
        [ItemType.BlackFridayInvestNormal] = Savings("black_friday_invest", () => Shop.InvestSmall) with { Season = EventType.BlackFriday },
        [ItemType.BlackFridayInvestPremium] = Savings("black_friday_invest_premium", () => Shop.InvestBig) with { Season = EventType.BlackFriday },
        [ItemType.Growth] = Reported("shop_growth_pack", _ => [], () => Shop.GrowthData.IsOpen, () => Shop.GrowthData.OpenGrowthPackage()),
        [ItemType.MemberShip] = Reported("membership", offer => offer.GetGifts(), () => Shop.MemebershipData.CheckMembershipOpen(), () => Shop.MemebershipData.BeginOrExtend()),
    }).ToFrozenDictionary();

    /// <summary>The Treasure Month, whose offer has the same type as the small savings plan's. If it is still running, a late payment makes it longer.</summary>
    static readonly OfferKind TreasureMonth = new("shop_treasure_month",
        offer => [new BaseItem(offer.Id, offer.Quantity + Math.Max(Shop.NumberInvestRemain, 0), offer.Type)], _ => !Shop.CheckCanBuyInvest());

    /// <summary>Counts how often each offer of this kind was taken in the current day, week, month or season; null if that isn't counted.</summary>
    public Func<IPurchaseCounter>? Counter { get; init; }

    /// <summary>When the day, week or month ends in which an offer's purchases are counted, in seconds since 1970; 0 for other offers.</summary>
    public Func<ShopItemData, long> EndOfPeriod { get; init; } = _ => 0;

    /// <summary>The video that pays for free offers of this kind, except <see cref="GiftWithoutVideo"/>; null if there is none.</summary>
    public AdsPlacementType? Video { get; init; }

    /// <summary>The id of the free offer that needs no video, although <see cref="Video"/> is set; null if there is none.</summary>
    public int? GiftWithoutVideo { get; init; }

    /// <summary>The source that analytics reports for free offers.</summary>
    public string FreeSource { get; init; } = "";

    /// <summary>The feast or yearly sale to which this kind of offer belongs; NONE if it belongs to neither.</summary>
    public EventType Season { get; init; }

    public bool IsOver => Season != EventType.NONE && !EventService.Instance.CheckEventOnlineOpen(Season, canOpenNotInternet: false);

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;
    static BattlePassEventData TournamentPass => User.OfflineEventData.BattlePassEventData;

    public static OfferKind? Of(ShopItemData offer) =>
        offer is { ItemType: ItemType.Invest } and not PlanItemData ? TreasureMonth : Kinds.GetValueOrDefault(offer.ItemType);

    /// <summary>The current day, week or month, if purchases of the offer are counted by these; otherwise a period that never ends.</summary>
    public static Period PeriodOf(ShopItemData offer) => new(() => Of(offer)!.EndOfPeriod(offer));

    /// <summary>True if the player can't have the offer again now, or can no longer get everything in it.</summary>
    public static bool IsOwned(ShopItemData offer) => Of(offer)?.IsTaken(offer) == true || !DataUtils.CanBuyBundle(offer, checkChoices: false);

    /// <summary>The offer's id. A <see cref="ItemType.WeekBundle"/> has none, so its picture's id is used.</summary>
    public static int KeyOf(ShopItemData offer) => offer.ItemType == ItemType.WeekBundle ? offer.imageId : offer.Id;

    /// <summary>Offers of a single item, whose quantity is raised by <see cref="ShopItemData.Bonus"/> percent.</summary>
    static OfferKind Pack(string source) => new(source, offer => [offer.GetOnceGiftBonus()], IsSold);

    static OfferKind Bundle(string source, Action<ShopItemData>? begin = null) => new(source, offer => offer.GetGifts(), IsSold, begin);

    /// <summary>An offer that can be had only a few times a day, week, month or event.</summary>
    static OfferKind Limited(string source, Func<IPurchaseCounter> counter) => new(source, offer => offer.CheckAndGetGiftsConfig(),
        offer => new PurchaseLimit(offer, counter()).IsReached, offer => counter().AddNumberPuchased(KeyOf(offer)))
    {
        Counter = counter,
    };

    /// <summary>The rules for a feast's bundles, and for the premium track of its pass.</summary>
    static IEnumerable<KeyValuePair<ItemType, OfferKind>> KindsOf(FeastKind feast)
    {
        var pass = $"{feast.Name}_premium";
        yield return new(feast.Bundle, Limited(feast.Name, () => feast.Record.MapBundleData) with
        {
            Season = feast.Event,
            EndOfPeriod = offer => offer.IsLimitNumberInDay ? feast.Record.NextTimeInDay : 0,
            Video = feast.Video,
            GiftWithoutVideo = feast.GiftWithoutVideo,
            FreeSource = $"{feast.Name}_bundle",
        });
        yield return new(feast.PremiumPass, new(pass, GiftsOf, _ => feast.Record.IsBattlePassPremium,
            offer => RewardUtils.AddData(new BaseItem(0, 1, offer.Type), isSaveData: true, pass, $"{KeyOf(offer)}", isPurchase: true))
        {
            Season = feast.Event,
        });
    }

    /// <summary>A savings plan, which gives its first gift at once. The Grand Market sells the same plan with additional gifts.</summary>
    static OfferKind Savings(string source, Func<InvestData> plan) => new(source,
        offer => [.. offer.CheckAndGetGiftsConfig(), .. plan().Plan.GetGiftsPurchase()],
        _ => plan().CheckInvestOpen(), _ => plan().Begin());

    /// <summary>An offer that opens something, such as a membership. Analytics gets a report of that, too, not only of the items.</summary>
    static OfferKind Reported(string source, Func<ShopItemData, List<BaseItem>> goods, Func<bool> isOpen, Action open) => new(source, goods, _ => isOpen(), offer =>
    {
        open();
        SocialManager.Instance.analytics.LogResource(RewardUtils.GetAnalyticsCategory(offer.ItemType), RewardUtils.GetCategoryBranch(offer.ItemType),
            itemId: 0, quantity: 1, remain: 1, source, sourceId: "", isPurchase: true);
    });

    static bool IsSold(ShopItemData offer) => !offer.IsConsumable && Shop.CheckItemPurchased(offer.productID);

    static List<BaseItem> GiftsOf(ShopItemData offer) => offer.GetGiftsConfig();
}
