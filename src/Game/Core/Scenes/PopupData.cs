namespace Lampway;

// What popups are told when they open. Texts are in the player's language already; where one is left out, the popup has its own.

/// <summary>A notice with a heading.</summary>
public class NotifyRequirePopupData
{
    public string? title, content;
}

/// <summary>A notice with one button. The callback hears whether it was pressed.</summary>
public record NotifyButtonPopupData(string? Title, string? ButtonName, string? Content, Action<bool>? Callback);

/// <summary>A question to answer with yes or no. The callback hears the answer when the popup has closed.</summary>
public class RequirePopupData
{
    public string? details, title, btnOkName, btnExitName;
    public Action<bool>? callback;

    /// <summary>A yes closes or destroys something, so it stands on a red button.</summary>
    public bool isRed;

    /// <summary>What the question is about, if it can be shown.</summary>
    public IReadOnlyList<BaseItem>? items;

    /// <summary>Asks whether to leave the game; a yes quits.</summary>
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

/// <summary>A question about a purchase, with its goods or its price.</summary>
public class RequireBuyItemData
{
    public string? require;
    public IReadOnlyList<BaseItem> items = [];
    public Action<bool>? callback;

    /// <summary>Offers not to ask again today, and who hears whether the player wants that.</summary>
    public bool QuestionShowAskToDay;
    public Action<bool>? callbackShowAsk;
}

/// <summary>How a choice between two prices ended.</summary>
public enum RequireChoiceCallbackType { RewardVideo, Gem, Exit, None }

/// <summary>Two ways to pay. One whose quantity is 0 can't be chosen.</summary>
public class RequireChoicePopupData
{
    public RewardItem leftItem = new(), rightItem = new();
    public Action<RequireChoiceCallbackType>? callback;
    public string? message;
}

/// <summary>A request to sign in. The callback hears whether the player has.</summary>
public record RequirePopLoginData(Action<bool>? callbackLogin);

/// <summary>Gifts with a heading of their own.</summary>
public record RewardGiftPopupData(IReadOnlyList<BaseItem> Gifts, string? Title);
