namespace Lampway;

/// <summary>What many screens do alike: grey a button, tell the others to refresh.</summary>
public static partial class SceneUtils
{
    [Kept] public static bool IsSceneActive(string nameScene) => SceneManager.Instance.IsSceneInAnyStack(nameScene);

    /// <summary>From where all screens open anew: another profile has taken the place of the one that they show, or another language.</summary>
    public static void GoToTitle()
    {
        SceneManager.Instance.CloseAllPopUp();
        SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);
    }

    /// <summary>Puts a button in or out of use, with all that is written and pictured on it.</summary>
    public static void SetStateButton(Button btn, bool interactable) => ButtonColors.Of(btn).Show(interactable, textColor: null);

    /// <summary>The same, with its texts in that colour in both states. Outlined captions need a light one.</summary>
    public static void SetStateButton(Button btn, bool interactable, Color colorText) => ButtonColors.Of(btn).Show(interactable, colorText);

    public static void SetAlpha(Visual visual, float alpha) => visual.color = visual.color with { A = alpha };

    /// <param name="eventName">One of <see cref="PushKeyConstants"/>.</param>
    public static void PostNotificationUpdateData(string eventName, IReadOnlyDictionary<string, object>? data = null) =>
        NotificationCenter.DefaultCenter.PostNotification(null, eventName, data);
}
