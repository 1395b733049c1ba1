namespace Lampway;

/// <summary>The messages and questions that every screen may need. One that is asked for while its like is open comes after it.</summary>
public static class PopUpUtils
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
        string? question, Action<bool>? callback, string? title = null, string? btnExitName = null, string? btnOkName = null) =>
        Open(SceneNameConstants.REQUIRE_POPUP,
            new RequirePopupData { details = question, callback = callback, title = title, btnExitName = btnExitName, btnOkName = btnOkName });

    /// <summary>Asks whether to watch a video, by default for double speed.</summary>
    [Kept]
    public static void ShowRequirePopupAdsIngame(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, new RequirePopupData { callback = callback });

    /// <summary>Asks the player to sign in. The callback hears whether he has.</summary>
    public static void ShowRequirePopupLogin(Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_POPUP_LOGIN, new RequirePopLoginData(callback));

    /// <summary>Shows the player his progress here and that of his backup. The callback hears which he keeps. One that can't be read can only be replaced.</summary>
    public static void ShowRequirePopupBackup(BackupQuestion question, FoundBackup backup, Action<KeptState> callback)
    {
        if (backup.Profile != null)
            Open(SceneNameConstants.BACKUP_COMPARE, new RequirePopBackupData(question, backup, callback));
        else
            ShowRequirePopup(LocalizeUtils.GetText(backup.IsDeleted ? LocalizeKey.ACCOUNT_ASK_DELETED : LocalizeKey.ACCOUNT_ASK_DAMAGED),
                isYes => callback(isYes ? KeptState.Device : KeptState.None));
    }

    /// <summary>Asks whether to buy, and shows the items in question.</summary>
    public static void ShowRequireBuyItemPopup(string? question, IReadOnlyList<BaseItem> items, Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_BUY_ITEM_POPUP, new RequireBuyItemData { require = question, items = items, callback = callback });

    /// <inheritdoc cref="ShowRequireBuyItemPopup(string, IReadOnlyList{BaseItem}, Action{bool})"/>
    [Kept]
    public static void ShowRequireBuyItemPopup(string? question, BaseItemData item, Action<bool>? callback) =>
        ShowRequireBuyItemPopup(question, [new RewardItem(item)], callback);

    /// <param name="callbackShowAskToDay">Hears whether the player doesn't want to be asked again today.</param>
    [Kept]
    public static void ShowRequireBuyItemPopup(string? question, BaseItem item, Action<bool>? callback, Action<bool>? callbackShowAskToDay) =>
        ShowRequireBuyItemPopup(question, [item], callback, callbackShowAskToDay);

    /// <summary>Goes on only if the player is sure: he is asked each time.</summary>
    /// <param name="items">Shown below the question: what he pays or gets.</param>
    public static void AskFirst(string question, IReadOnlyList<BaseItem> items, Action then) =>
        ShowRequireBuyItemPopup(question, items, isYes =>
        {
            if (isYes)
                then();
        });

    /// <summary>Only shows them: they have been granted already.</summary>
    public static void ShowGiftPopup(IReadOnlyList<BaseItem> gifts, Action? active = null, Action? deactive = null) =>
        ShowGiftPopup((object)gifts, active, deactive);

    /// <param name="data">Anything that <see cref="RewardGiftPopupScene"/> can show: an item or a row of a table, several, or with a heading.</param>
    public static void ShowGiftPopup(object? data, Action? active = null, Action? deactive = null) =>
        Open(SceneNameConstants.REWARD_GIFT_POPUP, data, active, deactive);

    public static void ShowSelectItemPopup(SelectItemData choice) => Open(SceneNameConstants.SELECT_ITEM_POPUP, choice);

    /// <summary>Tells more about an item. Two quick taps open it once.</summary>
    public static void ShowItemInfo(BaseItem item) => SceneManager.Instance.PopUpOnce(SceneNameConstants.ITEM_INFO_POPUP, item);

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

    static void ShowRequireBuyItemPopup(string? question, IReadOnlyList<BaseItem> items, Action<bool>? callback, Action<bool>? callbackShowAskToDay) =>
        Open(SceneNameConstants.REQUIRE_BUY_ITEM_POPUP, new RequireBuyItemData
        {
            require = question,
            items = items,
            callback = callback,
            callbackShowAsk = callbackShowAskToDay,
            QuestionShowAskToDay = true,
        });

    static void Open(string sceneName, object? data, Action? onActive = null, Action? onDeactive = null) =>
        SceneManager.Instance.PopUp(sceneName, data, _ => onActive?.Invoke(), _ => onDeactive?.Invoke());
}
