namespace Lampway;

// What popups get when they open. Texts are in the player's language. Where one is missing, the popup has its own.

/// <summary>A message with a title.</summary>
public class NotifyRequirePopupData
{
    public string? title, content;
}

/// <summary>A message with one button. The callback is told whether it was pressed.</summary>
public record NotifyButtonPopupData(string? Title, string? ButtonName, string? Content, Action<bool>? Callback);

/// <summary>A question with yes and no. The callback gets the answer after the popup has closed.</summary>
public class RequirePopupData
{
    public string? details, title, btnOkName, btnExitName;
    public Action<bool>? callback;

    /// <summary>True if yes closes or destroys something. Its button is then red.</summary>
    public bool isRed;

    /// <summary>The items that the question is about, if any.</summary>
    public IReadOnlyList<BaseItem>? items;

    /// <summary>Asks whether to leave the game, and quits if the answer is yes.</summary>
    public static RequirePopupData Quit() => new()
    {
        details = LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_EXIT),
        isRed = true,
        callback = isYes =>
        {
            if (isYes)
                World.Current.Host.Device.Quit();
        },
    };
}

/// <summary>A question about a purchase, which shows its goods or its price.</summary>
public class RequireBuyItemData
{
    public string? require;
    public IReadOnlyList<BaseItem> items = [];
    public Action<bool>? callback;

    /// <summary>If true, the player can choose not to be asked again today, and <see cref="callbackShowAsk"/> gets that choice.</summary>
    public bool QuestionShowAskToDay;
    public Action<bool>? callbackShowAsk;
}

/// <summary>How a choice between two prices ended.</summary>
public enum RequireChoiceCallbackType { RewardVideo, Gem, Exit, None }

/// <summary>A choice between two ways to pay. One with a quantity of 0 can't be chosen.</summary>
public class RequireChoicePopupData
{
    public RewardItem leftItem = new(), rightItem = new();
    public Action<RequireChoiceCallbackType>? callback;
    public string? message;
}

/// <summary>A request to sign in. The callback is told whether the player did.</summary>
public record RequirePopLoginData(Action<bool>? callbackLogin);

/// <summary>Gifts to show, with a title if the popup shouldn't use its own.</summary>
public record RewardGiftPopupData(IReadOnlyList<BaseItem> Gifts, string? Title);
