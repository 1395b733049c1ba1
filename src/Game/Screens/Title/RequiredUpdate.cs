namespace Lampway;

/// <summary>Remembers from an earlier run that this version may no longer be played.</summary>
public static class RequiredUpdate
{
    const string LastVersion = "last_run_version";

    public static bool IsDue => Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 0) == (int)DataService.VerifyResponseCode.ForceUpdate
        && Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 0) >= LockScene.Instance.GetVersionToInt();

    static SettingsStore Settings => World.Current.Settings;

    /// <summary>Forgets the demand for an update once another version runs. Any other one counts, because the numbers don't tell which is newer.</summary>
    public static void ForgetOnAnotherVersion()
    {
        var version = LockScene.Instance.version;
        if (Settings.Get(LastVersion, version) != version)
            Settings.Delete(PlayerPrefsConstants.VERIFY_CLIENT_CODE);
        Settings.Set(LastVersion, version);
    }

    public static void Offer(Action? then = null) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_UPDATE_CLIENT), isYes =>
    {
        if (isYes)
            SocialUtils.OpenStoreLink();
        then?.Invoke();
    });
}
