namespace Lampway;

// The unused part: names under which the game stores nothing, kept because its design has them.
[Kept]
public static partial class PlayerPrefsConstants
{
    public const string COMMENT_LIKE_DATA = "comment_like_data";
    public const string CHALLENGE = "challenge";
    public const string CHECK_FORCE_UPDATE_VIP = "check_force_update_vip";
    public const string CLEAR_UPGRADE_DATA = "clear_upgrade_data";
    public const string COUNT_LOGIN_CHECK = "first_login_check";
    public const string DAILY_NETWORK_DATA = "daily_network_data";
    public const string ENDLESS = "endless";
    public const string FEEDBACK_BETA_DATA = "feedback_beta_data";
    public const string FISRT_PURCHASE_CHECK = "fisrt_purchase_check";
    public const string HARD = "hard";
    public const string HERO_EQUIPPED_RUNE = "heroequiprune";
    public const string MILEAGE = "mileage";
    public const string NUMBER_EVENT = "event_check_number";
    public const string PLAYER_VIP_CURRENT = "player_vip_current";
    public const string RUNE_IN_CHEST = "runeinchest";
    public const string SKIN_HERO_DATA = "skin_hero_data";
    public const string TIME_BACKUP = "time_backup";
    public const string TOURNAMENT_FIRST_OPEN_DATA = "tournament_firstopen_data";
    public const string USER_ACCOUNT = "user_account";
    public const string WorldmapSelectType = "worldmap_select_index";
    public const string event_newyear_exchange_floor = "event_newyear_exchange_floor";

    // CRYSTAL, GEM, GOLD, NORMAL and STAR aren't keys. They name currencies and the like.
    public const string CRYSTAL = "crystal";
    public const string GEM = "gem";
    public const string GOLD = "gold";
    public const string NORMAL = "normal";
    public const string STAR = "star";
}
