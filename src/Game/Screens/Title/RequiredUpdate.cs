namespace Lampway;

/// <summary>Asks the player to update the game. <see cref="IsDue"/> depends on stored settings that the game itself never writes.</summary>
public static class RequiredUpdate
{
    const string LastVersion = "last_run_version";

    public static bool IsDue => Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 0) == (int)DataService.VerifyResponseCode.ForceUpdate
        && Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 0) >= LockScene.Instance.GetVersionToInt();

    static SettingsStore Settings => World.Current.Settings;

    /// <summary>Forgets the demand for an update if the game's version isn't the one that ran last time.</summary>
    public static void ForgetOnAnotherVersion()
    {
        var version = LockScene.Instance.version;
        // Otherwise IsDue might still demand it: it compares versions without their dots, so that 2.1.0 is less than 2.0.10.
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
