namespace Lampway;

/// <summary>Helpers for all screens, such as greying out a button or telling other screens to refresh.</summary>
public static partial class SceneUtils
{
    [Kept] public static bool IsSceneActive(string nameScene) => SceneManager.Instance.IsSceneInAnyStack(nameScene);

    /// <summary>Closes all popups, and goes to the title screen. That loads tables and profile again, unless the title was open already.</summary>
    public static void GoToTitle()
    {
        SceneManager.Instance.CloseAllPopUp();
        SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);
    }

    /// <summary>Enables or disables a button, with all texts and pictures on it.</summary>
    public static void SetStateButton(Button btn, bool interactable) => ButtonColors.Of(btn).Show(interactable, textColor: null);

    /// <summary>Enables or disables a button, whose texts have this colour in both cases. Outlined texts need a light one.</summary>
    public static void SetStateButton(Button btn, bool interactable, Color colorText) => ButtonColors.Of(btn).Show(interactable, colorText);

    public static void SetAlpha(Visual visual, float alpha) => visual.color = visual.color with { A = alpha };

    /// <summary>Tells whoever shows a balance, such as that of the gems, that it may have changed.</summary>
    /// <param name="eventName">One of the names in <see cref="PushKeyConstants"/>.</param>
    public static void PostNotificationUpdateData(string eventName, IReadOnlyDictionary<string, object>? data = null) =>
        NotificationCenter.DefaultCenter.PostNotification(null, eventName, data);
}
