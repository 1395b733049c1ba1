namespace Lampway;

/// <summary>The names under which the game reports what players do.</summary>
public static class AnalyticsConstants
{
    public const string login = "login";
    public const string tap_to_start = "tap_to_start";
    public const string ANALYTICS_EVENT_FIRST_OPEN = "first_open_game";
    public const string ANALYTICS_EVENT_CAN_CLICK_TAP_TO_PLAY = "can_tap_to_play";
    public const string EVENT_PRESS_TAP_TO_PLAY = "press_tap_to_play";
    public const string resource_update = "resource_update";

    // The pause popup's buttons, and their category
    public const string quit = "quit", replay = "replay", stage = "stage";

    public const string purchase_click = "purchase_click", event_purchase_package = "event_purchase_package";

    // Properties of the player
    public const string heroes_owned = "heroes_owned";
    public const string max_normal_stage = "max_normal_stage";
    public const string online_time = "online_time";
    public const string iap_count = "iap_count", iap_revenue = "iap_revenue";
    public const string remaining_ruby = "remaining_ruby", remaining_topaz = "remaining_topaz";
}
