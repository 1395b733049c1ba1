namespace Lampway;

/// <summary>What an earlier run was told: that this version may no longer be played.</summary>
public static class RequiredUpdate
{
    const string LastVersion = "last_run_version";

    public static bool IsDue => Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 0) == (int)DataService.VerifyResponseCode.ForceUpdate
        && Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 0) >= LockScene.Instance.GetVersionToInt();

    static SettingsStore Settings => World.Current.Settings;

    /// <summary>It holds for the version that was told so; the numbers can't tell which of two is the newer.</summary>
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
