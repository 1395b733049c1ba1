namespace Lampway;

/// <summary>The messages and questions that every screen may need. One that is asked for while its like is open comes after it.</summary>
public static partial class PopUpUtils
{
    /// <summary>A short message that closes itself.</summary>
    public static void ShowNotifyPopup(string? text) => Open(SceneNameConstants.NOTIFY_POPUP, text);

    public static void ShowNotifyError() => ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR));

    /// <summary>What a server's code means, in the words of that family of answers.</summary>
    public static void ShowNotify<T>(int code) where T : IServerMessage => ShowNotifyPopup(BaseData.Instance.GetServerMessage<T>(code));

    /// <summary>A notice that stays until the player closes it.</summary>
    public static void ShowNotifyRequirePopup(string? title, string? text, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NOTIFY_REQUIRE_POPUP, new NotifyRequirePopupData { title = title, content = text }, onActive, onDeactive);

    public static void ShowNotifyRequireLargePopup(string? title, string? text, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NotifyRequireLargePopupScene, new NotifyRequirePopupData { title = title, content = text }, onActive, onDeactive);

    /// <summary>A notice with one button. When it has closed, the callback hears whether that was pressed.</summary>
    [Kept]
    public static void ShowNotifyButtonPopup(
        string? text, string? title, string? btnName, Action<bool>? callback, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.NotifyButtonPopupScene, new NotifyButtonPopupData(title, btnName, text, callback), onActive, onDeactive);

    /// <summary>A notice that the player can't close. The callback hears every press of its button.</summary>
    public static void ShowForceUpdatePopup(
        string? text, string? title, string? btnName, Action<bool>? callback, Action? onActive = null, Action? onDeactive = null) =>
        Open(SceneNameConstants.ForceUpdatePopupScene, new NotifyButtonPopupData(title, btnName, text, callback), onActive, onDeactive);

    /// <summary>Yes or no; closing it in any other way is a no.</summary>
    public static void ShowRequirePopup(
        string? question, Action<bool>? callback, string? title = null, string? btnExitName = null, string? btnOkName = null, bool isRed = false) =>
        Open(SceneNameConstants.REQUIRE_POPUP,
            new RequirePopupData { details = question, callback = callback, title = title, btnExitName = btnExitName, btnOkName = btnOkName, isRed = isRed });

    /// <summary>Asks whether to watch a video, by default for double speed.</summary>
    [Kept]
    public static void ShowRequirePopupAdsIngame(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, new RequirePopupData { callback = callback });

    /// <summary>Asks the player to sign in. The callback hears whether he has.</summary>
    public static void ShowRequirePopupLogin(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_LOGIN, new RequirePopLoginData(callback));

    /// <summary>More about something in the shop: what a power-up does, in numbers, or who can have an offer.</summary>
    public static void ShowDetailItemShopPopup(string? text) => SceneManager.Instance.PopUpOnce(SceneNameConstants.SHOP_DETAIL_ITEM, text);

    /// <summary>Shows the opener's text, or the popup's own if the opener gave none.</summary>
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
