namespace Lampway;

/// <summary>What many screens do alike: send the player to the shop, grey a button, tell the others to refresh.</summary>
public static class SceneUtils
{
    const string Shop = SceneNameConstants.SHOP;

    /// <summary>Leaves the choice of the sub-tab to the shop.</summary>
    const int AnySubTab = -1;

    public static bool IsSceneActive(string nameScene) => SceneManager.Instance.IsSceneInAnyStack(nameScene);

    public static void GoToShop(int index, Action? Deactive = null) => GoToShop(index, AnySubTab, Deactive);

    /// <summary>Opens the shop at a tab, and calls <paramref name="Deactive"/> when it closes. A shop that is open only changes its tab.</summary>
    public static void GoToShop(int index, int sub, Action? Deactive = null)
    {
        // Whoever sends the player there may be a popup, and would cover it.
        if (!SceneApplication.IsNotBuilt(Shop))
            SceneManager.Instance.CloseAllPopUp();

        if (IsSceneActive(Shop))
            SelectShopTab(Math.Max(index, 0), sub);
        else
            SceneManager.Instance.AddScreen(Shop, new[] { index, sub }, _ => TimeManager.SetTimeCountCurrent(), _ => Deactive?.Invoke());
    }

    /// <summary>Puts a button in or out of use, with all that is written and pictured on it.</summary>
    public static void SetStateButton(Button btn, bool interactable) => ButtonColors.Of(btn).Show(interactable, textColor: null);

    /// <summary>The same, with its texts in that colour in both states. Outlined captions need a light one.</summary>
    public static void SetStateButton(Button btn, bool interactable, Color colorText) => ButtonColors.Of(btn).Show(interactable, colorText);

    public static void SetAlpha(Visual visual, float alpha) => visual.color = visual.color with { A = alpha };

    /// <param name="eventName">One of <see cref="PushKeyConstants"/>.</param>
    public static void PostNotificationUpdateData(string eventName, IReadOnlyDictionary<string, object>? data = null) =>
        NotificationCenter.DefaultCenter.PostNotification(null, eventName, data);

    static void SelectShopTab(int index, int sub)
    {
        if (SceneManager.Instance.GetController(Shop) is IShopTabs shop)
            World.Current.Guard(shop, () => shop.SelectTab(index, sub));
        else
            Log.Warning($"[Scenes] {Shop} has no tabs; it stays as it is");
    }
}
