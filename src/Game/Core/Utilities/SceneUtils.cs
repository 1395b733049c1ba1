namespace Lampway;

/// <summary>Helpers for all screens, such as greying out a button or telling other screens to refresh.</summary>
public static partial class SceneUtils
{
    [Kept] public static bool IsSceneActive(string nameScene) => SceneManager.Instance.IsSceneInAnyStack(nameScene);

    /// <summary>Goes to the title screen, from where all screens open again. Needed after another profile or language was loaded.</summary>
    public static void GoToTitle()
    {
        SceneManager.Instance.CloseAllPopUp();
        SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);
    }

    /// <summary>Enables or disables a button, with all texts and pictures on it.</summary>
    public static void SetStateButton(Button btn, bool interactable) => ButtonColors.Of(btn).Show(interactable, textColor: null);

    /// <summary>The same, but its texts have this colour whether enabled or not. Outlined texts need a light one.</summary>
    public static void SetStateButton(Button btn, bool interactable, Color colorText) => ButtonColors.Of(btn).Show(interactable, colorText);

    public static void SetAlpha(Visual visual, float alpha) => visual.color = visual.color with { A = alpha };

    /// <param name="eventName">One of the names in <see cref="PushKeyConstants"/>.</param>
    public static void PostNotificationUpdateData(string eventName, IReadOnlyDictionary<string, object>? data = null) =>
        NotificationCenter.DefaultCenter.PostNotification(null, eventName, data);
}
