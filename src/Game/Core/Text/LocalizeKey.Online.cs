namespace Lampway;

// Keys of texts, mostly about accounts, the tournament and the server's answers
public static partial class LocalizeKey
{
    public const string ACCOUNT_DEVICE = "account/device";
    public const string ACCOUNT_BACKUP = "account/backup";
    public const string ACCOUNT_MAPS = "account/maps";
    public const string ACCOUNT_KEEP = "account/keep";
    public const string ACCOUNT_BRING_HOME = "account/bring_home";
    public const string ACCOUNT_ASK_SIGN_IN = "account/ask_sign_in";
    public const string ACCOUNT_ASK_DELETED = "account/ask_deleted";
    public const string ACCOUNT_LOSE_PROGRESS = "account/lose_progress";
    public const string ACCOUNT_SIGNED_IN = "account/signed_in";
    public const string ACCOUNT_COPIED = "account/copied";

    public const string SOCIAL_BACKUP_FINISH = "social/backup_finish";
    public const string SOCIAL_BACKUP_OUT_OF_REACH = "social/backup_out_of_reach";
    public const string SOCIAL_BACKUP_DAMAGED = "social/backup_damaged";
    public const string SOCIAL_RESTORE_FINISH = "social/restore_finish";
    public const string SOCIAL_ERROR = "social/error";
    public const string SOCIAL_NOT_AUTHETICATE = "social/not_autheticate";
    public const string REQUIRE_LOGIN = "social/require_login";
    public const string SOCIAL_DATA_EMPTY = "social/data_empty";
    public const string REQUIRE_INPUT_LENGTH = "social/require_setname";
    public const string SERVER_MAINTAINANCE = "social/server_maintain";
    public const string REQUIRE_UPDATE_CLIENT = "social/require_update_client";
    public const string REQUIRE_INTERNET = "social/connect_internet";
    public const string NOTIFY_UPDATE_CLIENT = "social/notify_update_client";
    public const string INVITE_DIALOG_MESSAGE = "social/invite_dialog_message";
    public const string INVITE_DIALOG_TITLE = "social/invite_dialog_title";
    public const string SEASON_CURRENT = "social/season_current";
    public const string TOURNAMENT_BUY_ENERGY_CHOICE = "social/choice_gem_or_rewardvideo";
    public const string TOURNAMENT_RANK = "social/tournament_rank_";
    public const string TOURNAMENT_NOT_BEGUN = "social/tournament_not_begun";
    public const string NOT_REWARD = "social/not_reward";
    public const string REWARD = "social/reward";
    public const string REQUIRE_PASS_MAP = "social/require_pass_map";
    public const string SOCIAL_SHARE = "social/share_";
    public const string TOURNAMENT_RULE = "social/tournament_rule";
    public const string HERO_BANNED_NAME = "social/hero_banned_name";
    public const string HERO_BANNED_NONE = "social/hero_banned_none";
    public const string BUFF_HEROES = "social/buff_heroes";
    public const string BUFF_HEROES_RULE = "social/buff_heroes_rule";
    public const string TOURNAMENT_BOARD_EMPTY = "social/tournament_board_empty";
    public const string TOURNAMENT_BOARD_OUT_OF_REACH = "social/tournament_board_out_of_reach";
    public const string TOURNAMENT_PLACE = "social/tournament_place";
    public const string TOURNAMENT_NO_PLACE = "social/tournament_no_place";
    public const string TOURNAMENT_FAR = "social/tournament_far";
    public const string TOURNAMENT_FIRST_BATTLE = "social/tournament_first_battle";
    public const string TOURNAMENT_LEADS = "social/tournament_leads";
    public const string TOURNAMENT_MISSING = "social/tournament_missing";
    public const string TOURNAMENT_MOVE = "social/tournament_move_";
    public const string TOURNAMENT_TIER = "social/tournament_tier_";
    public const string GET_NAME = "social/get_name";
    public const string REQUIRE_RATTING = "social/require_rating";

    public const string SERVER_MESSAGE_KEY_FORMAT = "server_message/";
    public const string NAME_NOT_USABLE = SERVER_MESSAGE_KEY_FORMAT + "26";

    public const string GIFTCODE_SERVER_MESSAGE_KEY_FORMAT = "giftcode_server_message/";
}
