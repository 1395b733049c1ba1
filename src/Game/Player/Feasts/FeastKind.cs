namespace Lampway;

/// <summary>
/// All that one of the year's feasts is. Its tables, texts, pictures and screens go by its name; what is said of it here is what
/// can't be told from that.
/// </summary>
/// <param name="Name">Stands in the names of its texts, maps and pictures.</param>
/// <param name="Guest">The hero who is lent to the player there, and leads his team.</param>
public sealed record FeastKind(string Name, EventType Event, GameMode Mode, HeroType Guest)
{
    /// <summary>Of the lent heroes: those of the feasts.</summary>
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

    /// <summary>What a victory there costs, and that as an item.</summary>
    public required EnergyType Energy { get; init; }
    public required ItemType EnergyItem { get; init; }

    /// <summary>The money of the feast. Many together may have a picture of their own: for at least so many, the first that fits.</summary>
    public required ItemType Currency { get; init; }
    public string CurrencyKey { get; init; } = $"event/{Name}_currency";
    public string CurrencyIcon { get; init; } = $"icon_{Name}";
    public ImmutableArray<(int Least, string Icon)> Heaps { get; init; } = [];

    /// <summary>Is posted whenever the player has more or less of that.</summary>
    public string Notification { get; init; } = $"Update{Capitalised(Name)}";

    /// <summary>The items that its offers are: its bundles, and the second track of its pass.</summary>
    public required ItemType Bundle { get; init; }
    public required ItemType PremiumPass { get; init; }

    /// <summary>Its free bundles are there while this place has a video to offer, and are paid with it, all but the one with that id.</summary>
    public AdsPlacementType? Video { get; init; }
    public int? GiftWithoutVideo { get; init; }

    /// <summary>On its pass, what can't be claimed is half faded.</summary>
    public bool FadesRewards { get; init; } = true;

    /// <summary>What analytics hears of its pass, followed by the track.</summary>
    public string PassSource { get; init; } = $"{Name}_level_pass";

    // Its screens
    public string Hub { get; init; } = $"{Capitalised(Name)}Scene";
    public string LevelPass { get; init; } = $"{Capitalised(Name)}LevelPassScene";
    public string Exchange { get; init; } = $"{Capitalised(Name)}ExchangeScene";
    public string Bundles { get; init; } = $"{Capitalised(Name)}BundleScene";

    /// <summary>All heroes fight there as they were born: without runes, upgrades and outfits.</summary>
    public bool ComesWithoutGear { get; init; }

    /// <summary>How hard its map is, what its victories pay, and all that it gives and sells.</summary>
    public FeastData Data => BaseData.Instance.EventData.TablesOf(Name);

    /// <summary>The player's side of it. Ask anew each time: a restore replaces it.</summary>
    public SeasonalEventData Record => BaseUser.Instance.EventData.FeastOf(Event)!;

    public bool IsOpen => EventService.Instance.CheckEventOnlineOpen(Event, canOpenNotInternet: false);

    /// <summary>False where nothing is sold for money: of its bundles only the gift of the day is left, and that lies in its hub.</summary>
    public bool SellsBundles => Data.Bundles.Any(ShopService.Instance.IsForSale);

    /// <summary>Keeps the day on which the hub was last shown, and counts how often.</summary>
    public string DayKey => $"event_{Name}_first_open";

    // Its texts
    public string Title => TextOf("title");
    public string Description => TextOf("desc", Data.CampaignRewards[(int)DifficultyType.NORMAL].Quantity);
    public string EnergyName => TextOf("energy");

    // Its maps
    public string MapNameKey(int map) => $"map/{Name}_map_name_{map}";
    public string MapDetailsKey(int map) => $"map/{Name}_details_{map}";
    public string MapTemplate(int map) => $"Maps/{Name}_map_{map}";
    public string MapIcon(int map) => $"MapsIcons/{Name}_map_icon_{map}";

    /// <summary>One of its bundles as an offer.</summary>
    public ShopOffer Present(ShopItemData bundle) =>
        new(bundle, TextOf($"package_{bundle.Id + 1}"), PathUtils.GetIcon(bundle.gifts[0], isLarge: true), DetailsKey: "", LogName: $"{Name}_bundle");

    /// <summary>As the files of its screens name it.</summary>
    public static FeastKind Named(string name) => All.FirstOrDefault(feast => feast.Name == name) ?? throw new ArgumentException($"No feast in {nameof(FeastKind)} is named '{name}'");

    /// <summary>Null for anything but a feast.</summary>
    public static FeastKind? Of(GameMode mode) => All.FirstOrDefault(feast => feast.Mode == mode);
    public static FeastKind? Of(EventType type) => All.FirstOrDefault(feast => feast.Event == type);

    /// <summary>The feast to which such an item belongs, if any: its money, what its battles cost, or the second track of its pass.</summary>
    public static FeastKind? WithCurrency(ItemType type) => All.FirstOrDefault(feast => feast.Currency == type);
    public static FeastKind? WithEnergy(ItemType type) => All.FirstOrDefault(feast => feast.EnergyItem == type);
    public static FeastKind? WithPass(ItemType type) => All.FirstOrDefault(feast => feast.PremiumPass == type);

    /// <summary>It is worth nothing once its feast is over.</summary>
    public static bool IsOnlyForOne(BaseItem item) => (WithCurrency(item.ItemType) ?? WithEnergy(item.ItemType)) != null;

    /// <summary>What the player is given for what he has begun in time: money of a feast that has ended meanwhile comes as so many gems.</summary>
    public static BaseItem WorthNow(BaseItem gift) => WithCurrency(gift.ItemType) is { IsOpen: false } ? new(0, gift.Quantity, ItemType.Ruby) : gift;

    /// <summary>Whether the feast is his. Then he fights there at the level that it lends him, whatever the player has made of him.</summary>
    public static bool IsGuest(int heroId, GameMode mode) => Of(mode) is { } feast && heroId == (int)feast.Guest;

    /// <summary>The level at which that hero fights in such a battle.</summary>
    public static int LevelOf(HeroItem hero, GameMode mode) => IsGuest(hero.Id, mode) ? LentLevel : hero.Level;

    static string Capitalised(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    static int LentLevel => BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, GuestRow)?.HeroLevel ?? 0;

    /// <summary>One of its texts, which all have its name in their keys.</summary>
    public string TextOf(string what, params object[] values) => LocalizeUtils.GetFormattedText($"event/{Name}_{what}", values);

    /// <summary>As reports and tests name it.</summary>
    public override string ToString() => Name;
}
