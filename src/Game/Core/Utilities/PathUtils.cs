namespace Lampway;

/// <summary>The names of pictures and a few other files, most of them built from an id.</summary>
public static partial class PathUtils
{
    public const string COUNTRY_IMAGE = "CountryImage/";
    [Kept] public const string MAP = "Parameters/maps/map_";
    [Kept] public const string MAP_DIALOG = "Dialogs/map_";

    /// <summary>The stage of a tower's third specialisation, which the shop sells. Stages 0 to 2 are levels, 3 to 5 specialisations.</summary>
    public const int UNLOCK_PURPLE_TOWER_LEVEL = 5;

    const string MapIcons = "MapsIcons/map_icon_";

    [Kept] public static string pathDataFixPosSplashHeroRoom => "ScriptableObject/FixPosSplashHero";

    /// <summary>The name of the picture for items, flags and whatever else has none, or isn't known to the player yet.</summary>
    public static string GuideUnknown() => $"SpentsIcons/{NameConstants.SPRITE_UNKNOWN_NAME}";

    public static string CountryImagePath(string countryCode) => COUNTRY_IMAGE + countryCode;
    public static string LanguageIcon(int index) => $"LanguagesIcons/{index}_{Languages.Codes[index]}";
    public static string TournamentRankIcon(int rankType) => $"TournamentRanksIcons/rank_{rankType}";

    public static string AchievementIcon(string id) => $"achievements/{id}";

    // Names of heroes' pictures
    public static string HeroIcon(int heroId, int skinId) => HeroPicture("icon", heroId, skinId);
    public static string HeroBattleIcon(int heroId, int skinId) => HeroPicture("icon_ingame", heroId, skinId);
    public static string HeroLargeIcon(int heroId, int skinId) => HeroPicture("large", heroId, skinId);
    public static string HeroInfoIcon(int heroId, int skinId) => HeroPicture("info_icon", heroId, skinId);
    public static string HeroSplashArt(int heroId, int skinId) => HeroPicture("info_splash", heroId, skinId);
    public static string HeroSkillIcon(int heroId, int skillIndex) => $"HerosIcons/Hero_{heroId}/hero_skill_icon{skillIndex}_{heroId}";

    // Names of pictures, mostly for the encyclopedia: of tips, enemies, towers and runes
    public static string EncyclopediaTips(int id) => $"GameplayTips/{id}";
    public static string EnemyMiniIcon(int enemyId) => $"EnemiesIcons/enemy_miniicon_{enemyId}";
    public static string GuideEnemyIcon(int enemyId) => $"GuideEnemies/guide_{enemyId}";
    public static string GuideTowerIcon(int branch, int level) => $"GuideTowers/tower_{branch}_{level}";
    public static string GuideRuneIcon(int id) => $"GuideRunes/rune_guide_{id}";

    // Names of pictures in the shop
    [Kept] public static string ShopHeroIcon(int idHero) => $"Shop/shop_hero_{idHero}";
    public static string ShopSubIcon(int id) => $"Shop/shop_sub_{id}";
    [Kept] public static string ShopResourceIcon(int id) => $"Shop/shop_resource_{id}";
    public static string ShopBg(int id) => $"Shop/shop_panel_{id}";
    [Kept] public static string ShopTowerIcon(int idTower) => $"Shop/shop_tower_{idTower}";
    public static string SaleBundleHeroBorder(int heroId) => $"SaleBundleHeroBorders/heroborder_{heroId}";

    // Names of items' pictures, and of the templates that show items
    public static string GemIcon() => "SpentsIcons/gem_large";
    public static string CrystalIcon() => "SpentsIcons/crystal_large";
    public static string CrystalKeyOpen() => "EventsIcons/runekeyopen";
    public static string MileageIcon() => "SpentsIcons/mileage";
    [Kept] public static string PowerItemUnknown() => "SpentsIcons/power_item_unknown";
    public static string TowerPurpleIcon(int id) => $"EventsIcons/tower_{id}_{UNLOCK_PURPLE_TOWER_LEVEL}";
    [Kept] public static string EventGiftIcon(int itemType, int id) => $"Events/Launch/gift_{itemType}_{id}";
    public static string ItemViewPath(int type) => $"UI/ItemView/ItemView_{type}";

    // Names of runes' pictures, mostly by the number of stars, which counts from 0, or by the kind
    public static string RuneIcon(int star) => $"RunesIcons/rune_{star}";
    public static string RuneIconNew(int star) => $"RunesIcons/rune_new_{star}";
    public static string RuneTypeIcon(int id) => $"RunesIcons/rune_type_{id}";
    public static string FrameRandomRuneStar(int id) => $"DailysIcons/frame_{id}";

    /// <param name="star">From 3 to 6, as players see it. The pictures count from 0.</param>
    [Kept] public static string RandomRuneStar(int star) => star is >= 3 and <= 6 ? $"DailysIcons/rune_random_{star - 1}_star" : "";

    // Names of maps' pictures
    public static string MapIcon(int id) => MapIcons + id;
    public static string TournamentMapIcon(int id) => $"MapsIcons/tournament_map_icon_{Math.Max(id, 0)}";

    public static string DailyDungeonTopazIcon(int id) => id switch
    {
        0 => "maps/topaz/1-crystal-gallery-icon",
        1 => "maps/topaz/2-sunless-lake-icon",
        2 => "maps/topaz/3-molten-vein-icon",
        _ => MapIcons,
    };

    static string HeroPicture(string kind, int heroId, int skinId) => $"HerosIcons/Hero_{heroId}/hero_{kind}_{heroId}_{skinId}";
}
