namespace Lampway;

// What popups get when they open. Texts are in the player's language. If a title, a question or a button's name is missing, the popup has its own.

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

    /// <summary>If true, the yes button is red, as a warning that a yes ends or destroys something.</summary>
    public bool isRed;

    /// <summary>The items that the question is about, if any.</summary>
    public IReadOnlyList<BaseItem>? items;

    /// <summary>The question whether to leave the game. If the answer is yes, the game quits.</summary>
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

/// <summary>A question, usually about a purchase, which can show its goods or its price.</summary>
public class RequireBuyItemData
{
    public string? require;
    public IReadOnlyList<BaseItem> items = [];
    public Action<bool>? callback;

    /// <summary>If true, the player can choose not to be asked again today. <see cref="callbackShowAsk"/> gets true if they do.</summary>
    public bool QuestionShowAskToDay;
    public Action<bool>? callbackShowAsk;
}

/// <summary>How a choice between a video and gems ended. Exit and None: the player chose neither.</summary>
public enum RequireChoiceCallbackType { RewardVideo, Gem, Exit, None }

/// <summary>A choice between two ways to pay: gems on the left, a video on the right. One with a quantity of 0 can't be chosen.</summary>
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
