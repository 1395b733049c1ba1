namespace Lampway;

/// <summary>Asks the server whether this version may still be played. If not, sends the player to the store. Without an answer, they can play on.</summary>
public class CheckForceUpdate : SingletonMonoDontDestroy<CheckForceUpdate>
{
    public const string Function = "force-update";

    const float BackendSeconds = 11;

    /// <summary>True once the server has refused this version, until the game is restarted.</summary>
    public bool IsForceUpdate { get; private set; }

    public override void Started()
    {
        Run(IECheckUpdate());
        EventDispatcher.Instance.RegisterListener(EventID.OnworldmapActive, CheckAgain);
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventDispatcher.StopListening(EventID.OnworldmapActive, CheckAgain);
    }

    public IEnumerable<Wait> IECheckUpdate()
    {
        yield return Patience.ForBackend(BackendSeconds);
        yield return Wait.NextTick;
        if (!SocialManager.Instance.analytics.FirebaseInitialized)
        {
            Log.Warning("[Update] the backend is not ready; asking anyway");
            yield return Wait.NextTick;
        }

        Reply<CloudMap>? reply = null;
        var platform = LockScene.Instance.applicationId.EndsWith("premium", StringComparison.Ordinal) ? 1 : 0;
        Backend.Get<ICloudFunctions>().Call(Function, new CloudMap { ["platform"] = platform }, it => reply = it);
        yield return Patience.Until(() => reply != null);

        CheckVersionUpdate(int.TryParse(reply?.Value?.Text("version_force"), out var oldest) ? oldest : 0);
    }

    /// <param name="versionCheck">The oldest version that may be played, without its dots.</param>
    public void CheckVersionUpdate(int versionCheck)
    {
        Log.Info($"[Update] versionCheck {versionCheck}");
        if (IsForceUpdate || LockScene.Instance.GetVersionToInt() >= versionCheck)
            return;

        IsForceUpdate = true;
        PopUpUtils.ShowForceUpdatePopup(
            LocalizeUtils.GetText(LocalizeKey.NOTIFY_UPDATE_CLIENT), LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE),
            LocalizeUtils.GetText(LocalizeKey.BUTTON_OK), _ => SocialUtils.OpenStoreLink());
    }

    /// <summary>Called when the world map opens. Asks again, because the answer is lost if the player leaves the map too soon.</summary>
    void CheckAgain(Component map, object? data)
    {
        if (!IsForceUpdate)
            map.Run(IECheckUpdate());
    }
}
