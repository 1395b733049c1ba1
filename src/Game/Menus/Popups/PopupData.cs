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

    /// <summary>Asks whether to leave the game; a yes quits.</summary>
    public static RequirePopupData Quit() => new()
    {
        details = LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_EXIT),
        callback = isYes =>
        {
            if (isYes)
                World.Current.Host.Device.Quit();
        },
    };
}
