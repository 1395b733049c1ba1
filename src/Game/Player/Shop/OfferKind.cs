using System.Collections.Frozen;

namespace Lampway;

/// <summary>What all offers of one kind have in common when they are sold for money. A new kind is a line in the table.</summary>
/// <param name="Source">What analytics hears.</param>
/// <param name="Goods">What a purchase gives. It may be drawn by lot, so it is asked once.</param>
/// <param name="IsTaken">Whether the player can't have it again, at least not now. That he has its hero, say, is found out for all kinds.</param>
/// <param name="Begin">What a purchase counts, opens or begins beside its goods.</param>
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

    /// <summary>Where it is counted how often each was taken; null if there is no limit to that.</summary>
    public Func<IPurchaseCounter>? Counter { get; init; }

    /// <summary>When the day, week or month ends in which that is counted; 0 if it lasts as long as the season.</summary>
    public Func<ShopItemData, long> EndOfPeriod { get; init; } = _ => 0;

    /// <summary>One that costs neither money nor a currency is there while this place has a video to offer, and is paid with it, unless its id says otherwise.</summary>
    public AdsPlacementType? Video { get; init; }
    public int? GiftWithoutVideo { get; init; }

    /// <summary>What analytics hears of that.</summary>
    public string FreeSource { get; init; } = "";

    /// <summary>The event to which it belongs.</summary>
    public EventType Season { get; init; }

    public bool IsOver => Season != EventType.NONE && !EventService.Instance.CheckEventOnlineOpen(Season, canOpenNotInternet: false);

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;
    static BattlePassEventData TournamentPass => User.OfflineEventData.BattlePassEventData;

    public static OfferKind? Of(ShopItemData offer) => Kinds.GetValueOrDefault(offer.ItemType);

    /// <summary>The present one by which it is counted how often that offer was taken.</summary>
    public static Period PeriodOf(ShopItemData offer) => new(() => Of(offer)!.EndOfPeriod(offer));

    /// <summary>The player has it, or nothing of it would be of use to him.</summary>
    public static bool IsOwned(ShopItemData offer) => Of(offer)?.IsTaken(offer) == true || !DataUtils.CanBuyBundle(offer, checkChoices: false);

    /// <summary>The weekly offers have no other number than their picture's.</summary>
    public static int KeyOf(ShopItemData offer) => offer.ItemType == ItemType.WeekBundle ? offer.imageId : offer.Id;

    /// <summary>One thing, with its bonus.</summary>
    static OfferKind Pack(string source) => new(source, offer => [offer.GetOnceGiftBonus()], IsSold);

    static OfferKind Bundle(string source, Action<ShopItemData>? begin = null) => new(source, offer => offer.GetGifts(), IsSold, begin);

    /// <summary>An event's offer, which can be had a few times.</summary>
    static OfferKind Limited(string source, Func<IPurchaseCounter> counter) => new(source, offer => offer.CheckAndGetGiftsConfig(),
        offer => new PurchaseLimit(offer, counter()).IsReached, offer => counter().AddNumberPuchased(KeyOf(offer)))
    {
        Counter = counter,
    };

    /// <summary>Its bundles, and the second track of its pass.</summary>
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

    /// <summary>One pays its first gift at once. The market sells the same plan with gifts on top.</summary>
    static OfferKind Savings(string source, Func<InvestData> plan) => new(source,
        offer => [.. offer.CheckAndGetGiftsConfig(), .. plan().Plan.GetGiftsPurchase()],
        _ => plan().CheckInvestOpen(), _ => plan().Begin());

    /// <summary>Worth more than it gives at once, so analytics hears of it by itself.</summary>
    static OfferKind Reported(string source, Func<ShopItemData, List<BaseItem>> goods, Func<bool> isOpen, Action open) => new(source, goods, _ => isOpen(), offer =>
    {
        open();
        SocialManager.Instance.analytics.LogResource(RewardUtils.GetAnalyticsCategory(offer.ItemType), RewardUtils.GetCategoryBranch(offer.ItemType),
            itemId: 0, quantity: 1, remain: 1, source, sourceId: "", isPurchase: true);
    });

    static bool IsSold(ShopItemData offer) => !offer.IsConsumable && Shop.CheckItemPurchased(offer.productID);

    static List<BaseItem> GiftsOf(ShopItemData offer) => offer.GetGiftsConfig();
}
