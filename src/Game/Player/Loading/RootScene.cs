namespace Lampway;

/// <summary>The game's scene manager. It exists for the whole run, as do the services below it.</summary>
public class RootScene : SceneManager
{
    public ShieldUI shieldBg = null!;
    public Node fps = null!;

    /// <summary>The log viewer of test builds. A gift code from the game's makers can switch it on in any build.</summary>
    [Authored] public Node LogGo = null!;

    public static new RootScene Instance => (RootScene)SceneManager.Instance;

    public override void Suspended(bool suspended) => this.PostEvent(EventID.OnApplicationPause, suspended);

    /// <summary>Loads tables and profile again. After a change of language this is needed because the records contain names.</summary>
    public void Init()
    {
        Log.Info("Root scene init");
        MainMenuController.Instance.Init();
    }

    [Kept] public void UpdateSortOrderCanvasHomeScene(int order) => shieldBg.UpdateSortOrderCanvasHomeScene(order);

    public void HandleOnRestoreData() => LocalizeUtils.ClearCachedLocalize();

    public void IReloadCampaignEnergy() => BaseUser.Instance.EnergyUserData.CalculateEnergy();

    protected override void OnFirstSceneLoad()
    {
        base.OnFirstSceneLoad();
        var build = LockScene.Instance;
        if (build.ShowFPS)
        {
            Log.Info("Add FPS counter");
            fps.Active = true;
        }
        if (World.Settings.Get(PlayerPrefsConstants.UNLOCK_LOG_INIT, 0) > 0)
        {
            build.SetLog(true);
            Log.Info("[Log] Set show log init");
        }
        LogGo.Active = build.ShowLog;

        EventManager.OnRestoreData -= HandleOnRestoreData;
        EventManager.OnRestoreData += HandleOnRestoreData;
    }

    protected override void ShowHomeShield(string sceneName) => shieldBg.Show();

    protected override void HideHomeShield(string sceneName) => shieldBg.Hide();
}
