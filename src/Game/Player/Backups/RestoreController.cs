namespace Lampway;

/// <summary>Leads the player back to his backup: shows it beside what is here, waits for the database, and says how it went.</summary>
public class RestoreController : Singleton<RestoreController>
{
    const string BackupDescription = "Click restore in Back Up/Restore scene";

    Action? _callback;

    /// <summary>Runs if he has chosen his backup, and doesn't get it.</summary>
    Action? _failed;

    /// <summary>In this run the player has left open which progress he keeps.</summary>
    bool _isLeftOpen;

    /// <summary>While the player chooses, no backup is made: he would get another than he was shown.</summary>
    public bool IsUnderWay { get; private set; }

    /// <param name="callback">Runs when the profile has been restored.</param>
    public void Restore(Action? callback)
    {
        if (!IsUnderWay && BaseUser.Instance.Daily.BackupRestore.CheckCanRestore())
            StartRestoreFlow(callback, reply =>
            {
                if (reply.Value is { Profile: not null } backup)
                    ShowRestoreConfirm(BackupQuestion.RESTORE, backup);
                else
                    GiveUp(reply);
            }, wanted: _ => true);   // the latest
    }

    /// <summary>
    /// Who has signed in and has a backup that this device doesn't know says with which progress he plays on. Where nothing has been won yet,
    /// there is nothing to ask. That isn't limited: who shares a computer signs in often.
    /// </summary>
    public void OfferBackup(ReplyStatus signIn)
    {
        _isLeftOpen = false;
        if (signIn == ReplyStatus.Ok)
            StartRestoreFlow(SceneUtils.GoToTitle, reply =>
            {
                if (reply.Value is { IsKnown: false, Profile: not null } backup && ProfileSummary.Of(BaseUser.Instance).IsNew)
                    BringHome(backup);
                else if (reply.Value is { IsKnown: false } strange)
                    ShowRestoreConfirm(BackupQuestion.SIGN_IN, strange, leftOpen: Auth.Instance.LogOutUser);   // it was the wrong name, maybe
                else if (reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound)
                    Settle(keepsProgress: true);
                else
                    GiveUp(reply);
            });
    }

    /// <summary>The same at the next calm moment, if he couldn't or wouldn't say it then; true if there is something to ask.</summary>
    public bool AskAgain()
    {
        if (FirebaseRDB.Instance.StrangeBackup is not { } strange)
        {
            FirebaseRDB.Instance.LookForStrangeBackup();   // for the next time: it may have been out of reach so far
            return false;
        }
        return (!_isLeftOpen || strange.IsDeleted) && AskFirst();
    }

    /// <summary>The same before he pays: what he buys mustn't go with a progress that he gives up.</summary>
    public bool AskFirst()
    {
        if (IsUnderWay || !Auth.IsUserLoggedIn || FirebaseRDB.Instance.StrangeBackup is not { IsKnown: false } strange)
            return false;

        Begin(SceneUtils.GoToTitle);
        if (FoundBackup.IsNoneKnown || strange.IsDeleted)   // what is here was never his, or is no longer
            ShowRestoreConfirm(BackupQuestion.SIGN_IN, strange, leftOpen: Auth.Instance.LogOutUser);
        else
            ShowRestoreConfirm(BackupQuestion.PLAY_ON, strange, leftOpen: LeaveOpen);
        return true;
    }

    /// <summary>Until the next run he isn't asked again, unless he pays.</summary>
    public void LeaveOpen() => _isLeftOpen = true;

    /// <summary>Who is signed in and has yet to begin may have a backup: the game ended before that was home. He is asked about it first.</summary>
    public void AskBefore(Action beginning)
    {
        if (!Auth.IsUserLoggedIn)
        {
            beginning();
            return;
        }
        StartRestoreFlow(SceneUtils.GoToTitle, reply =>
        {
            if (reply.Value is { IsKnown: false, Profile: not null } strange)
            {
                ShowRestoreConfirm(BackupQuestion.SIGN_IN, strange, leftOpen: Auth.Instance.LogOutUser, notWanted: beginning);
                return;
            }
            IsUnderWay = false;
            beginning();
        }, failed: SceneUtils.GoToTitle);   // from there he can try again
    }

    void StartRestoreFlow(Action? callback, Action<Reply<FoundBackup>> found, Action? failed = null, Func<string, bool>? wanted = null)
    {
        if (IsUnderWay)
            return;

        Begin(callback, failed);
        FirebaseRDB.Instance.FindBackup(found, wanted);
    }

    void Begin(Action? callback, Action? failed = null)
    {
        IsUnderWay = true;
        _callback = callback;
        _failed = failed;
    }

    void ShowRestoreConfirm(BackupQuestion question, FoundBackup backup, Action? leftOpen = null, Action? notWanted = null) => BackupController.Ask(question, backup, (kept, shown) =>
    {
        if (kept == KeptState.Backup)
        {
            BringHome(shown);
            return;
        }

        IsUnderWay = false;
        if (kept == KeptState.None)
        {
            leftOpen?.Invoke();
        }
        else
        {
            if (shown.Profile == null)
                BackupController.Instance.OnConfirmBackup(confirm: true);   // he believes from now on that he has one
            Settle(keepsProgress: true);
        }
        notWanted?.Invoke();
    }, unreachable: GiveUp);

    /// <summary>From now on what happens here is the account's.</summary>
    void Settle(bool keepsProgress)
    {
        IsUnderWay = false;
        SocialManager.Instance.Achievements.Follow(keepsProgress);
    }

    void GiveUp(Reply<FoundBackup> reply)
    {
        IsUnderWay = false;
        _failed?.Invoke();
        PopUpUtils.ShowNotifyPopup(reply switch
        {
            { Value.IsDeleted: true } => FirebaseRDB.WhyNotRestored(ReplyStatus.NotFound),
            { Value.Mark: "" } or { Status: ReplyStatus.NotFound } => FirebaseRDB.NoSuchId,
            { Value: not null } => FirebaseRDB.WhyNotRestored(ReplyStatus.DataLoss),
            _ => FirebaseRDB.WhyNotRestored(reply.Status),
        });
    }

    void BringHome(FoundBackup backup)
    {
        SceneManager.Instance.ShowLoading(alpha: 0, Patience.Seconds);
        FirebaseRDB.Instance.RestoreFromClound(backup, Finish);
    }

    /// <summary>Of a failure the database has told the player.</summary>
    void Finish(bool isRestored)
    {
        IsUnderWay = false;
        SceneManager.Instance.HideLoading();
        if (!isRestored)
        {
            _failed?.Invoke();
            return;
        }

        Settle(keepsProgress: false);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, BackupDescription, _ => FirebaseRDB.Instance.LookForStrangeBackup());   // there may be two
        _callback?.Invoke();   // first, for it may close what is open
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH));
    }
}
