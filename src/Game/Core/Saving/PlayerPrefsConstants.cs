namespace Lampway;

/// <summary>The keys of most of the game's entries in the stored settings.</summary>
public static partial class PlayerPrefsConstants
{
    // The keys from here to VERSION_UPDATE_DATA are for records as JSON texts. ACCESSORIES_DATA holds the player's runes and skins.
    public const string ACCESSORIES_DATA = "assetsory_data";
    public const string ADS_DATA = "ads_data";
    public const string ANALYTICS_DATA = "analytics_data";
    public const string CRYSTAL_MINE = "crystal_mine";
    public const string DAILY_DATA = "daily_data";
    public const string EVENT_DATA = "game_event_data";
    public const string EVENT_DATA_OFFLINE = "game_event_offline_data";
    public const string GUIDE = "guide";
    public const string INFO = "info";
    public const string MONEY = "money";
    public const string QUEST = "quest";
    public const string QUEST_DAILY = "quest_daily";
    public const string QUEST_WEEKLY = "quest_weekly";
    public const string SETTING = "setting";
    public const string SHOP_DATA = "shop_data";
    public const string SOCIAL_DATA = "social_data";
    public const string TOURNAMENT_CONFIG_DATA = "tournament_config_data";
    public const string TOURNAMENT_LOCAL_DATA = "tournament_config_local";
    public const string TOURNAMENT_RESULTS = "tournament_results";   // results that the server hasn't accepted yet
    public const string TOURNAMENT_USER_DATA = "tournament_user_data";
    public const string TUTORIAL_DATA = "tutorial_data";
    public const string USER_INFO = "user_info";
    public const string VERSION_UPDATE_DATA = "version_update_data";

    public const string ADVERTS_SEEN = "adverts_seen";   // the names of videos that aren't repeated until all have been shown, separated by spaces
    public const string COUNT_NEWSFEED_CHECK = "count_newsfeed_check";   // from older versions: length of the last news in the player's language
    public const string NEWS_SEEN = "news_seen";   // the length of the English text of the last news that counts as shown to the player
    public const string BACKUPS_ASIDE = "backups_aside";   // the ids of backups that the player decided against and isn't asked about again
    public const string KNOWN_BACKUP = "known_backup";   // the ids of backups whose progress is part of the profile on this device
    public const string LAST_BACKUP = "last_backup";   // the id of the last backup that equalled the local profile, a hash of its progress and, until it is known to be written, "?"
    public const string OTHER_SECTIONS = "other_sections";   // sections of a restored backup that only a newer version of the game knows, as one JSON text
    public const string SECTION_KEYS = "section_keys";   // the keys of all sections that any version of the game has had here, by their names in backups
    public const string GRANTED_GIFT_CODES = "granted_gift_codes";
    public const string GRANTED_PURCHASES = "granted_purchases";
    public const string GRANTED_SEASON_REWARDS = "granted_season_rewards";
    public const string PAID_PICKS = "paid_picks_";   // begins the keys for gifts chosen in an offer being paid for; account and product follow
    public const string LANGUAGE_LOCAL = "language_local";
    public const string LASTEST_MAP_STARTED = "lastest_map_started";
    public const string PLAY_FIRST_TUT = "play_first_tut";
    public const string REWARD_VIDEO_COUNT = "reward_video_count";
    public const string SAVE_FOUND = "save_found";
    public const string SAVE_LOSSES = "save_losses";
    public const string TIME_IN_DAY_SECONDS = "time_in_day_seconds";
    public const string TUTORIAL_HERO_ROOM = "tut_hero_room";
    public const string TUTORIAL_HERO_SELECT = "tut_hero_select";
    public const string UNLOCK_LOG_INIT = "unlock_log_init";
    public const string VERIFY_CLIENT_CODE = "verify_client_code";
    public const string VERIFY_CLIENT_VERSION = "verify_client_version";
    public const string event_black_friday_first_open = "event_black_friday_first_open";
    public const string show_community = "show_community";
}
