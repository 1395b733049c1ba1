namespace Lampway;

/// <summary>The messages and questions that every screen may need. Most of them wait while a popup of the same kind is open.</summary>
public static partial class PopUpUtils
{
    /// <summary>Shows a short message, which closes at the next click or, unless the game is paused, after a while.</summary>
    public static void ShowNotifyPopup(string? text) => Open(SceneNameConstants.NOTIFY_POPUP, text);

    public static void ShowNotifyError() => ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR));

    /// <summary>Shows the message for a code about a server's answer. The type tells to which set of codes it belongs.</summary>
    public static void ShowNotify<T>(int code) where T : IServerMessage => ShowNotifyPopup(BaseData.Instance.GetServerMessage<T>(code));

    /// <summary>Shows a message that stays until the player closes it. Calls onActive as it opens, and onDeactive once it has closed.</summary>
    public static void ShowNotifyRequirePopup(string? title, string? text, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NOTIFY_REQUIRE_POPUP, new NotifyRequirePopupData { title = title, content = text }, onActive, onDeactive);

    public static void ShowNotifyRequireLargePopup(string? title, string? text, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NotifyRequireLargePopupScene, new NotifyRequirePopupData { title = title, content = text }, onActive, onDeactive);

    /// <summary>Shows a message with one button. After closing, the callback is told whether the button was pressed. Not used.</summary>
    [Kept]
    public static void ShowNotifyButtonPopup(
        string? text, string? title, string? btnName, Action<bool>? callback, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NotifyButtonPopupScene, new NotifyButtonPopupData(title, btnName, text, callback), onActive, onDeactive);

    /// <summary>Shows a message that the player can't close. The callback is called whenever its button is pressed.</summary>
    public static void ShowForceUpdatePopup(
        string? text, string? title, string? btnName, Action<bool>? callback, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.ForceUpdatePopupScene, new NotifyButtonPopupData(title, btnName, text, callback), onActive, onDeactive);

    /// <summary>Asks a question with yes and no. Closing it in any other way counts as no.</summary>
    public static void ShowRequirePopup(
        string? question, Action<bool>? callback, string? title = null, string? btnExitName = null, string? btnOkName = null, bool isRed = false) =>
        Open(SceneNameConstants.REQUIRE_POPUP,
            new RequirePopupData { details = question, callback = callback, title = title, btnExitName = btnExitName, btnOkName = btnOkName, isRed = isRed });

    /// <summary>Asks whether to watch a video for double speed. Not used.</summary>
    [Kept]
    public static void ShowRequirePopupAdsIngame(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, new RequirePopupData { callback = callback });

    /// <summary>Asks the player to sign in. The callback is told whether they did.</summary>
    public static void ShowRequirePopupLogin(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_LOGIN, new RequirePopLoginData(callback));

    /// <summary>Shows details about something in the shop, such as a power-up's numbers or who can get an offer.</summary>
    public static void ShowDetailItemShopPopup(string? text) => SceneManager.Instance.PopUpOnce(SceneNameConstants.SHOP_DETAIL_ITEM, text);

    /// <summary>Shows a text on a label. If it is null or empty, shows the one with the key <paramref name="orKey"/> instead.</summary>
    internal static void Say(this Text label, string? text, string orKey)
    {
        if (string.IsNullOrEmpty(text))
            label.key = orKey;
        else
            label.text = text;
    }

    static void Open(string sceneName, object? data, Action? onActive = null, Action? onDeactive = null) =>
        SceneManager.Instance.PopUp(sceneName, data, _ => onActive?.Invoke(), _ => onDeactive?.Invoke());
}
