namespace Lampway;

// Popups that show what the player owns, gets or pays.
public static partial class PopUpUtils
{
    /// <summary>Asks which state of their progress the player wants to continue. The callback gets it, or null if they close the popup.</summary>
    public static void ShowRequirePopupBackup(string question, IReadOnlyList<ProgressChoice> choices, Action<ProgressChoice?> callback) =>
        Open(SceneNameConstants.BACKUP_COMPARE, new RequirePopBackupData(question, choices, callback));

    /// <summary>Asks a question, with items such as the price below it. If the question is null, asks whether to buy.</summary>
    public static void ShowRequireBuyItemPopup(string? question, IReadOnlyList<BaseItem> items, Action<bool>? callback) =>
        Open(SceneNameConstants.REQUIRE_BUY_ITEM_POPUP, new RequireBuyItemData { require = question, items = items, callback = callback });

    /// <inheritdoc cref="ShowRequireBuyItemPopup(string, IReadOnlyList{BaseItem}, Action{bool})"/>
    [Kept]
    public static void ShowRequireBuyItemPopup(string? question, BaseItemData item, Action<bool>? callback) =>
        ShowRequireBuyItemPopup(question, [new RewardItem(item)], callback);

    /// <param name="callbackShowAskToDay">Called when the popup closes, with true if the player doesn't want to be asked again today.</param>
    [Kept]
    public static void ShowRequireBuyItemPopup(string? question, BaseItem item, Action<bool>? callback, Action<bool>? callbackShowAskToDay) =>
        ShowRequireBuyItemPopup(question, [item], callback, callbackShowAskToDay);

    /// <summary>Asks the player, and calls <paramref name="then"/> only if the answer is yes.</summary>
    /// <param name="items">What the player pays or gets, shown below the question.</param>
    public static void AskFirst(string question, IReadOnlyList<BaseItem> items, Action then) =>
        ShowRequireBuyItemPopup(question, items, isYes =>
        {
            if (isYes)
                then();
        });

    /// <summary>Shows gifts to the player. They must have been granted already.</summary>
    public static void ShowGiftPopup(IReadOnlyList<BaseItem> gifts, Action? active = null, Action? deactive = null) =>
        ShowGiftPopup((object)gifts, active, deactive);

    /// <param name="data">Gifts that were granted already: one or more BaseItem or BaseItemData, or a <see cref="RewardGiftPopupData"/>.</param>
    public static void ShowGiftPopup(object? data, Action? active = null, Action? deactive = null) =>
        Open(SceneNameConstants.REWARD_GIFT_POPUP, data, active, deactive);

    public static void ShowSelectItemPopup(SelectItemData choice) => Open(SceneNameConstants.SELECT_ITEM_POPUP, choice);

    /// <summary>Opens a popup about an item. Two quick taps open only one.</summary>
    public static void ShowItemInfo(BaseItem item) => SceneManager.Instance.PopUpOnce(SceneNameConstants.ITEM_INFO_POPUP, item);

    static void ShowRequireBuyItemPopup(string? question, IReadOnlyList<BaseItem> items, Action<bool>? callback, Action<bool>? callbackShowAskToDay) =>
        Open(SceneNameConstants.REQUIRE_BUY_ITEM_POPUP, new RequireBuyItemData
        {
            require = question,
            items = items,
            callback = callback,
            callbackShowAsk = callbackShowAskToDay,
            QuestionShowAskToDay = true,
        });
}
