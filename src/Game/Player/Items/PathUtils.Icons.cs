namespace Lampway;

// The pictures of items and stats.
public static partial class PathUtils
{
    [Kept] public static string ShopIcon(ShopItemData shopItemData) => $"Shop/shop_image_{shopItemData.imageId}";
    public static string ShopWeekBundle(ShopItemData shopItem) => $"Shop/shop_bundle_{shopItem.imageId}";

    const string ItemIcons = "EventsIcons/", StatIcons = "UI/Stats/";

    public static Picture GetIcon(BaseItem data, bool isLarge) => GetIcon(data.ItemType, data.Id, (data as RuneItem)?.Star ?? 0, isLarge);

    /// <summary>The picture of an item, or the placeholder if it has none.</summary>
    /// <param name="star">A rune's star, from 0. Means nothing for other items.</param>
    public static Picture GetIcon(ItemType type, int id, int star, bool isLarge) =>
        type == ItemType.RewardVideo
            ? BaseData.Instance.GetImage(ImageType.RewardVideo, id) ?? Load(GuideUnknown())
            : Load(IconOf(type, id, star, isLarge));

    [Kept] public static Picture GetEventGiftItem(int type, int id) => Load(EventGiftIcon(type, id));

    /// <summary>The frame around a custom item, such as a random rune; null for other items, which have none.</summary>
    public static Picture? GetFrame(ItemType type, int id) => type == ItemType.CustomItem ? Load(FrameRandomRuneStar(id)) : null;

    /// <summary>The kind of energy that this game mode uses; <see cref="ItemType.None"/> if it uses none.</summary>
    public static ItemType GetEnergyItemType(GameMode gameMode) => gameMode switch
    {
        GameMode.CAMPAIGN or GameMode.CHALLENGE => ItemType.CampaignEnergy,
        GameMode.TOURNAMENT => ItemType.TournamentEnergy,
        GameMode.DAILY_DUNGEON_TOPAZ => ItemType.DailyDungeonTopazEnergy,
        _ => FeastKind.Of(gameMode)?.EnergyItem ?? ItemType.None,
    };

    /// <summary>The picture of a gift that the player hasn't chosen yet.</summary>
    public static Picture GetChoiceIcon(SpecialItemType id) => Load(ItemIcons +
        (id is SpecialItemType.SelectedHero or SpecialItemType.SelectedSkin ? GetSpecialItemPath(id) : $"select_rune_{SpecialItem.GetStarRune((int)id)}"));

    public static string StatIcon(StatType statType) => StatIcons + statType switch
    {
        StatType.HEALTH => "icon_life",
        StatType.MOVE_SPEED => "icon_move_speed",
        StatType.ATTACK_SPEED => "icon_atk_speed",
        StatType.ARMOR => "icon_armor",
        StatType.RESISTANCE => "icon_resistance",
        StatType.DAMAGE => "icon_damage",
        StatType.CRIT_RATE => "icon_crit_rate",
        StatType.CRIT_DAMAGE => "icon_crit_damage",
        StatType.LIFE_STEAL => "icon_life_steal",
        StatType.ATTACK_RANGE => "icon_range",
        StatType.HP_REGEN => "icon_hp_regen",
        StatType.TIME_RESPAWN => "icon_respawn_time",
        StatType.SKILL_COOLDOWN => "icon_cooldown_reduction",
        _ => NoPicture("[Path] Stat not implement"),
    };

    /// <summary>The name of a custom item's picture, without the folder.</summary>
    public static string GetSpecialItemPath(SpecialItemType id) => id switch
    {
        SpecialItemType.RandomRune3Star => AnyRune(star: 2),
        SpecialItemType.RandomRune4Star or SpecialItemType.SelectedRune4Star
            or SpecialItemType.Rune3Power3Wisdom or SpecialItemType.Rune4StarPower => AnyRune(star: 3),
        SpecialItemType.Rune5Star or SpecialItemType.RandomRune5Star or SpecialItemType.SelectedRune5Star or SpecialItemType.SelectedRune5StarLevel5
            or SpecialItemType.SelectedRune5StarLevel10 or SpecialItemType.SelectedRune5StarLevel15 => AnyRune(star: 4),
        SpecialItemType.RandomRune6Star => AnyRune(star: 5),
        SpecialItemType.ItemPack => "icon_5_powerup",
        SpecialItemType.SelectedHero => "select_hero",
        SpecialItemType.SelectedSkin => "select_skin",
        SpecialItemType.SelectedRune6Star or SpecialItemType.SelectedRune6StarLevel20 => "select",
        SpecialItemType.None => "",
        _ => NoPicture($"not implement: {id}"),
    };

    static string IconOf(ItemType type, int id, int star, bool isLarge) => type switch
    {
        ItemType.Ruby => isLarge ? GemIcon() : ItemIcons + "gem",
        ItemType.Topaz => isLarge ? CrystalIcon() : ItemIcons + "crystal",
        ItemType.Power => $"{ItemIcons}item_event_{id}",
        ItemType.Hero => HeroIcon(id, skinId: 0),
        ItemType.TournamentElo => ItemIcons + "tournament_medal",
        ItemType.Rune => ItemIcons + AnyRune(star),
        ItemType.RuneKey => CrystalKeyOpen(),
        ItemType.CustomItem => ItemIcons + GetSpecialItemPath((SpecialItemType)id),
        ItemType.Mileage => MileageIcon(),
        ItemType.Invest => "doors/treasure",
        ItemType.StarNormal or ItemType.UnlockMap or ItemType.UnlockMapTo => "popups/star-silver",
        ItemType.StarNightmare => "popups/star-gold",
        ItemType.StarHell => "popups/star-violet",
        ItemType.ResetNewDay or ItemType.ResetBackupRestore => "icons/scroll",
        ItemType.UnlockTowerPurple => TowerPurpleIcon(id),
        ItemType.CampaignEnergy or ItemType.TournamentEnergy or ItemType.Stamina => ItemIcons + "stamina",
        ItemType.DailyDungeonTopazEnergy => ItemIcons + "dungeon_stamina",
        _ when FeastKind.WithCurrency(type) is { } feast => ItemIcons + feast.CurrencyIcon,
        _ when FeastKind.WithEnergy(type) is { } feast => $"{ItemIcons}energy_{feast.Name}",
        _ when RewardUtils.IsTypeHeroSkin(type) => HeroIcon((int)RewardUtils.GetHeroType(type), BaseData.Instance.GetSkinId(type, id)),
        _ => NoPicture($"Icon not implement: {type} index: {id}"),
    };

    static string AnyRune(int star) => $"rune_{star}_{(int)RuneType.Random}";

    static Picture Load(string path) => BaseData.Instance.GetImageFromResources(path);

    static string NoPicture(string why)
    {
        Log.Error(why);
        return "";
    }
}
