/*
 * Holds keys for looking up texts, as one part of the partial class LocalizeKey. The parts form a
 * single class, so a name can be declared in only one of them, and [Kept] here applies to the
 * whole class. Most values consist of a group, a slash and a name, with blank lines between the
 * groups. The translation set by Languages.Use searches the current language's table, then the
 * English one, and otherwise logs a warning and returns the key itself. So it is the value, not
 * the constant's name, that has to match a table.
 */
namespace Lampway;

// The unused part: names that the game doesn't need, kept because its design has them.
[Kept]
public static partial class LocalizeKey
{
    /// <summary>
    /// Copies its value from GAMEPLAY_LEVEL at compile time, so a new value there carries over with
    /// the next build, while renaming or removing that constant stops this line from compiling.
    /// </summary>
    public const string level = GAMEPLAY_LEVEL;

    public const string WOLFCUB_NAME = "hero/wolfcub_name";
    public const string WOLFCUB_TAG = "hero/wolfcub_tag";

    /// <summary>
    /// The underscore at the end marks the start of a key: a caller has to add the rest before the
    /// lookup. Looked up alone, it would come back as this raw string unless a table had exactly
    /// this key.
    /// </summary>
    public const string TOWER_SKILL_DESCRIPTION = "tower/tower_skill_description_";
    public const string DRAGON_TAG = "tower/dragon_tag_";
    public const string MINION_TAG = "tower/minion_tag_";
    public const string DRAGON_NAME = "tower/dragon_name";
    public const string MINION_NAME = "tower/minion_name";

    /// <summary>
    /// A complete key with the tower's name written out, unlike the open-ended ones above, so
    /// nothing is to be added. Another tower would need a constant of its own.
    /// </summary>
    public const string TUTORIAL_TOWER_BUILD_MAGE = "tutorial/tower_build_mage";
    public const string TUTORIAL_TOWER_BUILD_GOLEM = "tutorial/tower_build_golem";
    public const string TUTORIAL_TOWER_SELECT_MAGE = "tutorial/tower_select_mage";
    public const string TUTORIAL_TOWER_SELECT_GOLEM = "tutorial/tower_select_golem";
    public const string TUTORIAL_TOWER_TABAGAIN = "tutorial/tower_tabagain";
    public const string TUTORIAL_HERO_SELECT_ICON = "tutorial/hero_select_icon";
    public const string TUTORIAL_HERO_MOVE = "tutorial/hero_move";
    public const string TUTORIAL_BARRACK_SELECT_FLAG = "tutorial/barrack_select_flag";
    public const string TUTORIAL_BARRACK_MOVE = "tutorial/barrack_move";
    public const string TUTORIAL_ITEM_SELECT_GUARDIAN = "tutorial/item_select_guardian";
    public const string TUTORIAL_ITEM_SUMMON_GUARDIAN = "tutorial/item_summon_guardian";

    public const string BTTON_LOGIN_IOS = "button/btn_login_apple";

    public const string SUCCESS = "default/success";
    /// <summary>
    /// The name ends in LOCK while the key says unlock, so search the tables for the value rather
    /// than for words from the name.
    /// </summary>
    public const string ENEMY_DESCRIPTION_LOCK = "default/guide_unlock_enemy";
    public const string NOT_COMMENT = "default/commentlike_not_send";

    public const string POPUP_NOTIFY_MAXLEVELHERO = "popup/notify_maxlevelhero";
    public const string NOTIFY_LOGIN_OTHER_ACCOUNT = "popup/account_change";
    /// <summary>
    /// Another start of a key, which shows in the name's own last underscore: GREAT_WAR_SHOP_INFO_
    /// + 2 gives "popup/greatwar_shop_info_2".
    /// </summary>
    public const string GREAT_WAR_SHOP_INFO_ = "popup/greatwar_shop_info_";
    public const string SELECTED_RUNE_INFO = "popup/selected_rune_info";
    /// <summary>
    /// Holds the same string as POPUP_REQUIRE_UNLOCK_HERO, so both lead to one text. To give this
    /// name a text of its own, replace the reference with a new key instead of changing the other
    /// constant.
    /// </summary>
    public const string require_unlock_hero = POPUP_REQUIRE_UNLOCK_HERO;

    public const string UNLOCK = "worldmap/unlock";
    public const string UNLOCKED = "worldmap/unlocked";
    public const string ANCIENT_NAME = "worldmap/ancient_coin";
    public const string TIME_RESTORE_LATE = "worldmap/time_restore_late";
    public const string GIFT_CODE_NOT_EXIST = "worldmap/giftcode_not_exist";
    public const string GIFT_CODE_RECEIVED = "worldmap/giftcode_received";
    public const string REQUIRE_CONNECT_UPDATE_SCORE = "worldmap/require_connect_update";
    public const string CANNOT_UPDATE_SCORE = "worldmap/not_update_score";
    public const string UPDATE_SCORE = "worldmap/update_score";
    public const string WORLDMAP_REQUIRE_OPEN_WORLDMAP1 = "worldmap/require_open_worlmap1";
    public const string NOTICE_END_GAME_ = "worldmap/notice_end_game_";

    public const string VIP_TOTAL_SPENT = "mainmenu/vip_total_spent";
    public const string VIP_CHARGE_FOR = "mainmenu/vip_charge_for";
    public const string VIP_NAME = "mainmenu/vip_name";
    public const string VIP_ACHIEVED = "mainmenu/vip_achieved";
    /// <summary>
    /// Differs from VIP_REACH_TO_UNLOCK only by the TO, yet holds another key, so one can't stand
    /// in for the other.
    /// </summary>
    public const string VIP_REACH_UNLOCK = "mainmenu/vip_read_unlock";
    public const string VIP_REACH_TO_UNLOCK = "mainmenu/vip_reach_to_unlock";
    public const string VIP_MEMBER_NAME = "mainmenu/vip_member_name";
    public const string VIP_REDUCE_UPGRADE_HERO = "mainmenu/vip_redure_upgrade_hero";
    public const string VIP_FREE_TOURNAMENT = "mainmenu/vip_free_tournament";
    public const string VIP_BONUS_GEM_CAMPAIGN = "mainmenu/vip_bonnus_gem_campaign";
    public const string VIP_BONUS_GEM_DAILY_GIFT = "mainmenu/vip_bonus_gem_dailygift";
    public const string VIP_BONUS_CRYSTAL_DAILY_GIFT = "mainmenu/vip_bonus_crystal_dailygift";
    public const string VIP_REDUCE_TIME_REVIVE_HERO = "mainmenu/vip_redure_time_revive_hero";
    public const string VIP_REDUCE_POWER_UP_PRICE = "mainmenu/vip_redure_price_buy_poweritem";
    public const string VIP_BONUS_GEM_BUY_SHOP = "mainmenu/vip_bonus_gem_buyshop";
    public const string VIP_BONUS_CRYSTAL_BUY_SHOP = "mainmenu/vip_bonus_crystal_buyshop";
    public const string VIP_REDUCE_RUNE_PRICE = "mainmenu/vip_reduce_price_buy_rune";
    public const string VIP_BONUS_CRYSTAL_MINE = "mainmenu/vip_bonus_crystal_mine";
    public const string NEW_VIP_TITLE = "mainmenu/new_vip_title";
    public const string NEW_VIP_DETAILS = "mainmenu/new_vip_details";

    public const string LOCAL_NOTI_TOURNAMENT_NEW_SEASON = "notification/noti_tournament_new_season";

    /// <summary>
    /// The letter after TITLE_ is a lowercase L. C# tells case apart, so code that writes LOAD in
    /// capitals doesn't compile.
    /// </summary>
    public const string SOCIAL_TITLE_lOAD_GAME = "social/title_load_game";
    public const string SOCIAL_TITLE_SAVE_GAME = "social/title_save_game";
    public const string SOCIAL_LIMIT = "social/limit";
    public const string SEASON = "social/season";
    public const string NOTICE_BANNED_HERO = "social/notice_banned_hero";
    public const string ASK_ROLL_HERO = "social/ask_roll_hero";
    public const string ASK_ROLL_BUFF = "social/ask_roll_buff";
    public const string STAT_BUFF_DESCRIPTION = "social/stat_buff_description";
    public const string TOURNAMENT_REQUIRE_BUY_PLAY = "social/require_buy_gem_play";
    public const string SOCIAL_FRIEND = "social/friend";
    public const string SOCIAL_LIKED_COMMENT = "social/liked_comment";
    public const string DUPLICATE_NAME = "social/duplicate_name";
    public const string TOURNAMENT_NOTICE_GIFT = "social/tournament_notice_gift";

    public const string RUNE_EQUIP_IN_SET = "rune/equip_in_set";

    public const string AVAILABLE = "quest/available";
    /// <summary>
    /// NUMBER is not in the string but has to be added to it: with 3, the key becomes
    /// "quest/kill_boss_3".
    /// </summary>
    public const string QUEST_KILL_BOSS_NUMBER = "quest/kill_boss_";
    /// <summary>
    /// The name doesn't tell the group: this key lies in quest, while DRAGON_NAME and MINION_NAME
    /// lie in tower. Check the value before moving a text to another group.
    /// </summary>
    public const string ARCHER_NAME = "quest/archer_name";
    public const string BARRACK_NAME = "quest/barrack_name";
    public const string MAGE_NAME = "quest/mage_name";
    public const string GOLEM_NAME = "quest/golem_name";
    public const string TRIALHERO_BONUS_WITHOUT_BUILD_ARCHER = "quest/trialhero_bonus_without_build_archer";
    public const string TRIALHERO_BONUS_WITHOUT_BUILD_BARRACK = "quest/trialhero_bonus_without_build_barrack";
    public const string TRIALHERO_BONUS_WITHOUT_BUILD_MAGE = "quest/trialhero_bonus_without_build_mage";
    public const string TRIALHERO_BONUS_WITHOUT_BUILD_GOLEM = "quest/trialhero_bonus_without_build_golem";
    public const string TRIALHERO_BONUS_WITHOUT_LOSING_SINGLE_LIFE = "quest/trialhero_bonus_without_losing_single_life";
    public const string TRIALHERO_BONUS_WITHOUT_USING_POWERUP = "quest/trialhero_bonus_without_using_powerup";
    public const string TRIALHERO_BONUS_WITHIN_MINUTES = "quest/trialhero_bonus_within_minutes";
    public const string GET_RANDOM_RUNE_STAR = "quest/get_random_rune_star";
    public const string GET_GIFT_NUMBER = "quest/get_gift_number";
    public const string EVENT_NOT_FOUND = "quest/event_not_found";
    /// <summary>
    /// Like claim_state_ on the next line, this is completed by the caller. Both need their suffix
    /// before the lookup, since the lookup takes the whole string as one key and doesn't search by
    /// its beginning.
    /// </summary>
    public const string ONLINE_EVENT_CONTENT = "quest/quest_content_";
    public const string ONLINE_EVENT_CLAIM_TITLE = "quest/claim_state_";
    public const string VIP_ONLY = "quest/vip_only";
    public const string QUEST_COMPLETE_DAY_TO_DAY = "quest/complete_day_to_day";
    public const string QUEST_REQUIRE_VIP = "quest/quest_require_vip";
    public const string QUEST_DAY_END_IN = "quest/day_end_in";
    public const string EVENT_REFUND_RULE = "quest/event_refund_rules";
    public const string EVENT_REFUND_EARN = "quest/event_refund_earn";
    public const string EVENT_REFUND_DESCRIPTION_POINT = "quest/event_refund_description_point";

    // QUEST_REWARD_… are unused names of kinds of rewards, not keys of texts.
    public const string QUEST_REWARD_GEM = "gem";
    /// <summary>
    /// The lookup can't tell such a word from a key: given "item", it would return the bare word if
    /// no table had a text under it.
    /// </summary>
    public const string QUEST_REWARD_ITEM = "item";
    public const string QUEST_REWARD_EXP = "exp";

    public const string CONDITION_UNLOCK_MAP = "reward/greatwar_unlockcondition";
    public const string GREAT_WAR_QUEST = "reward/greatwar_quest";
    public const string GREAT_WAR_STAR_ = "reward/greatwar_star_";
    public const string GREAT_WAR_CAMPAIGN_INFO = "reward/greatwar_campaign_info";
    public const string GREAT_WAR_SHOP_ROYAL_PACK = "reward/greatwar_shop_royal_pack";
    /// <summary>
    /// The name sounds general, but the key belongs to greatwar, as do the others in this group.
    /// </summary>
    public const string PROGRESS = "reward/greatwar_progress";
    public const string GREAT_WAR_CAMPAIGN_REWARD = "reward/greatwar_campaign_reward";

    /// <summary>
    /// The words stand in a different order in the name and in the key: ITEM_HERO_DESCRIPTION_ + 4
    /// gives "items/item_description_hero_4".
    /// </summary>
    public const string ITEM_HERO_DESCRIPTION_ = "items/item_description_hero_";

    public const string SHOP_BONUS_NAME = "shop/bonus_name";
    public const string SHOP_GOLD_NAME = "shop/gold_name";
    public const string SHOP_SALEBUNDLE_NAME = "shop/salebundle_name";
    public const string SHOP_1ST_PURCHASE = "shop/shop_1st_iap";
    public const string SALEBUNDLE_DEAL_NAME = "shop/salebundle_deal_name";
    public const string SALEBUNDLE_RANDOM_RUNE = "shop/salebundle_random_rune";
    public const string CONDITION_NAME = "shop/condition_name";
    public const string CONDITION_REACH_MAP = "shop/condition_reach_map";
    public const string CONDITION_VIP = "shop/condition_vip";
    public const string SHOP_TITLE_PROMOTION = "shop/shop_title_limit_offer";
    /// <summary>
    /// Here the 0 stands in the middle of the key, so another number can't be reached by adding to
    /// the end.
    /// </summary>
    public const string SHOP_TITLE_SKIN_0_BUNDLE = "shop/shop_skin_0_title";
    public const string SHOP_SUBCRIPTION_TITLE = "shop/nametab_subcription";
    public const string SHOP_PACKAGE_TITLE = "shop/shop_package";

    public const string EVENT_CHRISTMAS_RULE = "event/event_christmas_rules";
    /// <summary>
    /// Also a start of a key, although its neighbours in lowercase are complete ones.
    /// </summary>
    public const string new_year_random_gift_ = "event/new_year_random_gift_";
    public const string new_year_exchange_hero_piece_info = "event/new_year_exchange_hero_piece_info";
    public const string new_year_shop_info = "event/new_year_sale_off_info";
    public const string new_year_receive_for_seven_day = "event/receive_for_7_day";
    public const string new_year_lunar_gift_description = "event/new_year_lunar_gift_description";
    public const string new_year_lunar_mini_gift_description = "event/new_year_lunar_mini_gift_description";
    /// <summary>
    /// Has no placeholders in spite of FORMAT in its name. It is looked up as it is, and values can
    /// only go into the text that was found. TIME_LEFT, without FORMAT, is a separate key.
    /// </summary>
    public const string TIME_LEFT_FORMAT = "event/time_left_format";
    public const string TIME_RESET_FORMAT = "event/reset_left_format";
    public const string TIME_LEFT = "event/time_left";
    public const string YOU_RECEIVE_NAME = "event/you_received_name";
    /// <summary>
    /// Here the key itself has the placeholders, so it must be filled before the lookup:
    /// string.Format with 2 and 5 gives "event/details_item_2_5". Filling in the values after the
    /// lookup would be too late, because the search would already have used the braces.
    /// </summary>
    public const string DETAILS_ITEM_ = "event/details_item_{0}_{1}";
    public const string SELECTED_HERO_RUNE = "event/seven_day_selected_hero_and_rune";
    public const string NEXT_REWARD_IN_FORMAT = "event/next_reward_in";
    public const string NEXT_DAY_IN_FORMAT = "event/next_day_in";
    public const string SEVEN_DAY_SIGN_IN_INFO = "event/seven_day_sign_in_info";
    public const string SEVEN_DAY_QUEST_INFO = "event/seven_day_quest_info";
    public const string SEVEN_DAY_MINI_GIFT_INFO = "event/seven_day_mini_gift_info";
    /// <summary>
    /// Name and key share only the word tower, so a search for "special_sale" finds the constant
    /// but not its text.
    /// </summary>
    public const string SPECIAL_SALE_TOWER = "event/four_tower_title";
    public const string CHOOSE_OF_BUNDLE = "event/choose_of_bundle";
    public const string EVENT_BATTLE_ORDER_ELITE_DESCRIPTION = "event/battle_order_elite_description";
    public const string EVENT_BATTLE_ORDER_ASK_COMPLETE_NOW = "event/battle_order_ask_complete_now";
    public const string AUTUMN_FESTIVAL_RULE = "event/autumn_festival_rule";
    public const string AUTUMN_FESTIVAL_MID_RULE = "event/autumn_festival_mid_rule";
    public const string COUNT_NAME = "event/count_name";
    public const string LIGHT_NAME = "event/light";
    public const string BLACK_MAKET_MEGA_RUNE_PACK = "event/bm_mega_rune_pack";
    public const string HALLOWEEN_REG_PRICE = "event/halloween_reg_price";
    public const string prelaunch_description = "event/prelaunch_description";
    public const string christmas_melaena_skin = "event/christmas_melaena_skin";
    /// <summary>
    /// Written newyear, without the underscore of the new_year_… constants, in both name and key,
    /// so a search for new_year misses it.
    /// </summary>
    public const string newyear_melaena_skin = "event/newyear_melaena_skin";
}
