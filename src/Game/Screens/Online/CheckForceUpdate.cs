namespace Lampway;

/// <summary>Asks the server whether this version may still be played. If not, the player is told to update the game.</summary>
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
            Log.Warning("[Update] The backend isn't ready yet; asking it anyway whether this version may still be played");
            yield return Wait.NextTick;
        }

        Reply<CloudMap>? reply = null;
        var platform = LockScene.Instance.applicationId.EndsWith("premium", StringComparison.Ordinal) ? 1 : 0;
        Backend.Get<ICloudFunctions>().Call(Function, new CloudMap { ["platform"] = platform }, it => reply = it);
        yield return Patience.Until(() => reply != null);

        CheckVersionUpdate(int.TryParse(reply?.Value?.Text("version_force"), out var oldest) ? oldest : 0);
    }

    /// <param name="versionCheck">The oldest version that may be played, without dots: 123 is 1.2.3. 0 if there was no answer.</param>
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

    /// <summary>Called whenever the world map appears. Asks again, unless this version has already been refused.</summary>
    void CheckAgain(Component map, object? data)
    {
        if (!IsForceUpdate)
            map.Run(IECheckUpdate());
    }
}
