namespace Lampway;

/// <summary>Leads the player back to his backup: shows it beside what is here, waits for the database, and says how it went.</summary>
public class RestoreController : Singleton<RestoreController>
{
    const string BackupDescription = "Click restore in Back Up/Restore scene";

    Action? _callback;
    bool _isUnderWay;

    /// <param name="callback">Runs when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (!_isUnderWay && BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            StartRestoreFlow(callback, reply =>
            {
                if (reply.Value != null)
                    ShowRestoreConfirm(BackupQuestion.RESTORE, reply.Value);
                else
                    GiveUp(reply.Status);
            });
    }

    /// <summary>
    /// Who has signed in and has a backup says with which progress he plays on, unless what is here is his own and has come as far.
    /// That isn't limited: who shares a computer signs in often.
    /// </summary>
    public void OfferBackup(bool hasSignedIn)
    {
        if (hasSignedIn)
            StartRestoreFlow(SceneUtils.GoToTitle, reply =>
            {
                if (reply.Value != null && IsWorthAsking(reply.Value))
                    ShowRestoreConfirm(BackupQuestion.SIGN_IN, reply.Value);
                else if (reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound)
                    _isUnderWay = false;
                else
                    GiveUp(reply.Status);
            });
    }

    /// <summary>For a device on which there is nothing to lose.</summary>
    public void BringHome(Action? callback)
    {
        _callback = callback;
        OnRequestRestoreCallback(confirm: true);
    }

    /// <summary>The next backup that the game makes by itself would replace one that hasn't come further, whoever played here.</summary>
    static bool IsWorthAsking(ProfileSummary backup)
    {
        var here = ProfileSummary.Of(BaseUser.Instance);
        return backup.IsFurtherThan(here) || (Auth.Instance.HasFoundOthersProgress && (here.IsNew || !backup.IsNew));
    }

    void StartRestoreFlow(Action? callback, Action<Reply<ProfileSummary>> found)
    {
        if (_isUnderWay)
            return;

        (_callback, _isUnderWay) = (callback, true);
        FirebaseRDB.Instance.FindBackup(found);
    }

    void ShowRestoreConfirm(BackupQuestion question, ProfileSummary backup) =>
        PopUpUtils.ShowRequirePopupBackup(question, backup, kept => OnRequestRestoreCallback(kept == KeptState.Backup));

    void GiveUp(ReplyStatus reason)
    {
        _isUnderWay = false;
        PopUpUtils.ShowNotifyPopup(FirebaseRDB.WhyNotRestored(reason));
    }

    void OnRequestRestoreCallback(bool confirm)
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
        _callback?.Invoke();   // first, for it may close what is open
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
    }
}
