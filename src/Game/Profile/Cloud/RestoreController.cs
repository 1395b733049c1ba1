namespace Lampway;

/// <summary>Leads the player through a restore: asks, waits for the database, and says how it went.</summary>
public class RestoreController : Singleton<RestoreController>
{
    const string BackupDescription = "Click restore in Back Up/Restore scene";

    Action? _callback;
    bool _isUnderWay;

    /// <param name="callback">Runs when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (_isUnderWay)
            return;

        _callback = callback;
        if (BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            StartRestoreFlow();
    }

    /// <summary>Whatever today's count.</summary>
    public void StartRestoreFlow()
    {
        if (Auth.IsUserLoggedIn)
            ShowRestoreConfirm();
    }

    public void ShowRestoreConfirm()
    {
        if (_isUnderWay)
            return;

        _isUnderWay = true;
        PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_RESTORE), OnRequestRestoreCallback);
    }

    public void OnRequestRestoreCallback(bool confirm)
    {
        _isUnderWay = confirm;
        if (!confirm)
            return;

        SceneManager.Instance.ShowLoading(alpha: 0, Patience.Seconds);
        FirebaseRDB.Instance.RestoreFromClound(Finish);
    }

    /// <summary>Of a failure the database has told the player.</summary>
    void Finish(bool isRestored)
    {
        _isUnderWay = false;
        SceneManager.Instance.HideLoading();
        if (!isRestored)
            return;

        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, BackupDescription);
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
        _callback?.Invoke();
    }
}
