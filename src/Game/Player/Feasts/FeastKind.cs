namespace Lampway;

/// <summary>One of the year's feasts. Its tables, and many of its texts and pictures, are found by its name; the members hold the rest.</summary>
/// <param name="Name">Part of the names of the feast's texts, maps and pictures.</param>
/// <param name="Guest">The hero who is lent to the player at the feast, and leads the team.</param>
public sealed record FeastKind(string Name, EventType Event, GameMode Mode, HeroType Guest)
{
    /// <summary>The row of <see cref="TrialHeroData"/> that applies to heroes lent at feasts.</summary>
    public const int GuestRow = 1;

    public static readonly FeastKind
        Halloween = new("halloween", EventType.ZizezHalloween, GameMode.HALLOWEEN, HeroType.Zizez)
        {
            Energy = EnergyType.HALLOWEEN,
            EnergyItem = ItemType.HalloweenEnergy,
            Currency = ItemType.HalloweenCandy,
            CurrencyKey = LocalizeKey.HALLOWEEN_CANDY,
            CurrencyIcon = "icon_candy_hlw",
            Notification = PushKeyConstants.UPDATE_RESOURCE_HALLOWEEN,
            Bundle = ItemType.HalloweenBundle,
            PremiumPass = ItemType.HalloweenBattlePassPremium,
            Video = AdsPlacementType.HALLOWEEN,
            PassSource = "hlw_lv_pass",
            Hub = SceneNameConstants.EVENT_VIRENT_POPUP,
            LevelPass = SceneNameConstants.ZIZEZ_LEVEL_PASS_SCENE,
            Exchange = SceneNameConstants.ZIZEZ_EXCHANGE_ARENA_SCENE,
            Bundles = SceneNameConstants.ZIZEZ_BUNDLE_SCENE,
        },
        Christmas = new("christmas", EventType.MerryChristmas, GameMode.CHRISTMAS, HeroType.Melaena)
        {
            Energy = EnergyType.CHRISTMAS,
            EnergyItem = ItemType.ChristmasEnergy,
            Currency = ItemType.ChristmasCurrency,
            CurrencyKey = LocalizeKey.christmas_snowflake,
            Heaps = [(101, "icon_snow_200"), (100, "icon_snow_100")],
            Bundle = ItemType.ChristmasBundle,
            PremiumPass = ItemType.ChristmasBattlePassPremium,
            Video = AdsPlacementType.CHRISTMAS,
            FadesRewards = false,
            Hub = SceneNameConstants.EVENT_CHRISTMAS_POPUP,
            Exchange = SceneNameConstants.CHRISTMAS_EXCHANGE_ARENA_SCENE,
        },
        NewYear = new("newyear", EventType.NewYear, GameMode.NEWYEAR, HeroType.Melaena)
        {
            Energy = EnergyType.NEWYEAR,
            EnergyItem = ItemType.NewYearEnergy,
            Currency = ItemType.NewYearCurrency,
            CurrencyKey = LocalizeKey.newyear_envelope,
            Heaps = [(100, "icon_newyear_100"), (5, "icon_newyear_30_50")],
            Notification = PushKeyConstants.UPDATE_RESOURCE_NEWYEAR,
            Bundle = ItemType.NewYearBundle,
            PremiumPass = ItemType.NewYearBattlePassPremium,
            Video = AdsPlacementType.NewYear,
            GiftWithoutVideo = 0,
            Hub = SceneNameConstants.EVENT_NEWYEAR_POPUP,
            LevelPass = SceneNameConstants.NEWYEAR_LEVEL_PASS_SCENE,
            Exchange = SceneNameConstants.NEWYEAR_EXCHANGE_ARENA_SCENE,
            Bundles = SceneNameConstants.NEWYEAR_BUNDLE_SCENE,
            ComesWithoutGear = true,
        };

    public static readonly ImmutableArray<FeastKind> All = [Halloween, Christmas, NewYear];

    /// <summary>The energy that a victory costs. <see cref="EnergyItem"/> is the same energy as an item.</summary>
    public required EnergyType Energy { get; init; }
    public required ItemType EnergyItem { get; init; }

    /// <summary>
    /// The feast's own money. Large amounts may have their own picture: the first of <see cref="Heaps"/> whose least amount is reached.
    /// </summary>
    public required ItemType Currency { get; init; }
    public string CurrencyKey { get; init; } = $"event/{Name}_currency";
    public string CurrencyIcon { get; init; } = $"icon_{Name}";
    public ImmutableArray<(int Least, string Icon)> Heaps { get; init; } = [];

    /// <summary>The notification that is posted when the player's amount of the feast's money changes.</summary>
    public string Notification { get; init; } = $"Update{Capitalised(Name)}";

    /// <summary>The item type of the feast's bundles.</summary>
    public required ItemType Bundle { get; init; }

    /// <summary>The item type of the offer that opens the premium track of the feast's pass.</summary>
    public required ItemType PremiumPass { get; init; }

    /// <summary>The video that pays for the feast's free bundles, except <see cref="GiftWithoutVideo"/>; null if there is none.</summary>
    public AdsPlacementType? Video { get; init; }

    /// <summary>The id of the free bundle that needs no video, although <see cref="Video"/> is set; null if there is no such bundle.</summary>
    public int? GiftWithoutVideo { get; init; }

    /// <summary>If true, the pass shows the ground under a reward half faded while it can't be claimed.</summary>
    public bool FadesRewards { get; init; } = true;

    /// <summary>How the source begins that analytics reports for rewards of the pass. The track follows.</summary>
    public string PassSource { get; init; } = $"{Name}_level_pass";

    // The names of the feast's screens. Hub is the main one
    public string Hub { get; init; } = $"{Capitalised(Name)}Scene";
    public string LevelPass { get; init; } = $"{Capitalised(Name)}LevelPassScene";
    public string Exchange { get; init; } = $"{Capitalised(Name)}ExchangeScene";
    public string Bundles { get; init; } = $"{Capitalised(Name)}BundleScene";

    /// <summary>If true, heroes enter the feast's battles with stats to which runes, upgrades and outfits add nothing.</summary>
    public bool ComesWithoutGear { get; init; }

    /// <summary>The feast's tables: how hard its map is, what victories pay, and what its pass, bundles and exchange offer.</summary>
    public FeastData Data => BaseData.Instance.EventData.TablesOf(Name);

    /// <summary>The player's record of the feast. Get it anew each time, because a restore replaces it.</summary>
    public SeasonalEventData Record => BaseUser.Instance.EventData.FeastOf(Event)!;

    public bool IsOpen => EventService.Instance.CheckEventOnlineOpen(Event, canOpenNotInternet: false);

    /// <summary>True if any of the feast's bundles is sold for money. False if there is no store.</summary>
    public bool SellsBundles => Data.Bundles.Any(ShopService.Instance.IsForSale);

    /// <summary>The key of a setting that limits how often the main screen opens by itself, and of the count of its openings in this run.</summary>
    public string DayKey => $"event_{Name}_first_open";

    // The feast's title, its description and the name of its energy, in the player's language
    public string Title => TextOf("title");
    public string Description => TextOf("desc", Data.CampaignRewards[(int)DifficultyType.NORMAL].Quantity);
    public string EnergyName => TextOf("energy");

    // Where to find the name, description, template and picture of one of the feast's maps, which count from 0
    public string MapNameKey(int map) => $"map/{Name}_map_name_{map}";
    public string MapDetailsKey(int map) => $"map/{Name}_details_{map}";
    public string MapTemplate(int map) => $"Maps/{Name}_map_{map}";
    public string MapIcon(int map) => $"MapsIcons/{Name}_map_icon_{map}";

    /// <summary>One of the feast's bundles, as the shop's screens show it.</summary>
    public ShopOffer Present(ShopItemData bundle) =>
        new(bundle, TextOf($"package_{bundle.Id + 1}"), PathUtils.GetIcon(bundle.gifts[0], isLarge: true), DetailsKey: "", LogName: $"{Name}_bundle");

    /// <summary>The feast with that <see cref="Name"/>. Throws if there is none.</summary>
    public static FeastKind Named(string name) => All.FirstOrDefault(feast => feast.Name == name) ?? throw new ArgumentException($"No feast in {nameof(FeastKind)} is named '{name}'");

    /// <summary>The feast with that game mode; null if the mode isn't a feast.</summary>
    public static FeastKind? Of(GameMode mode) => All.FirstOrDefault(feast => feast.Mode == mode);
    public static FeastKind? Of(EventType type) => All.FirstOrDefault(feast => feast.Event == type);

    /// <summary>The feast whose money the item is; null if there is none.</summary>
    public static FeastKind? WithCurrency(ItemType type) => All.FirstOrDefault(feast => feast.Currency == type);
    public static FeastKind? WithEnergy(ItemType type) => All.FirstOrDefault(feast => feast.EnergyItem == type);
    public static FeastKind? WithPass(ItemType type) => All.FirstOrDefault(feast => feast.PremiumPass == type);

    /// <summary>True if the item is worthless once its feast is over.</summary>
    public static bool IsOnlyForOne(BaseItem item) => (WithCurrency(item.ItemType) ?? WithEnergy(item.ItemType)) != null;

    /// <summary>The gift itself or, if it is money of a feast that isn't open, as many gems.</summary>
    public static BaseItem WorthNow(BaseItem gift) => WithCurrency(gift.ItemType) is { IsOpen: false } ? new(0, gift.Quantity, ItemType.Ruby) : gift;

    /// <summary>
    /// True if the feast lends the player this hero. The hero then fights at the feast's level, whatever the player's own hero has reached.
    /// </summary>
    public static bool IsGuest(int heroId, GameMode mode) => Of(mode) is { } feast && heroId == (int)feast.Guest;

    /// <summary>The hero's level in the choice of heroes for that mode: the feast's level for a lent hero, otherwise their own.</summary>
    public static int LevelOf(HeroItem hero, GameMode mode) => IsGuest(hero.Id, mode) ? LentLevel : hero.Level;

    static string Capitalised(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    static int LentLevel => BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, GuestRow)?.HeroLevel ?? 0;

    /// <summary>The feast's text with the key <c>event/{Name}_{what}</c>.</summary>
    public string TextOf(string what, params object[] values) => LocalizeUtils.GetFormattedText($"event/{Name}_{what}", values);

    /// <summary>Only the name, for reports and tests.</summary>
    public override string ToString() => Name;
}
