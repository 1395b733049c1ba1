namespace Lampway;

/// <summary>Leads the player through a backup that he asks for. Where one that was made elsewhere would be lost, he sees both and chooses.</summary>
public class BackupController : Singleton<BackupController>
{
    const string BackupDescription = "Click back up in Back Up/Restore scene";

    static Daily Day => BaseUser.Instance.Daily;

    public void Backup()
    {
        if (Day.BackupRestore.CheckCanBackup())
            Look(() => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_BACKUP), isYes =>
            {
                if (isYes)
                    Look(() => OnConfirmBackup(confirm: true));   // another may have come meanwhile
            }));

        void Look(Action free) => LookFirst(BackupQuestion.BACK_UP, (kept, _) =>
        {
            if (kept != KeptState.Device)
                RestoreController.Instance.LeaveOpen();
            OnConfirmBackup(kept == KeptState.Device);
        }, Failure, free);
    }

    /// <summary>Before this profile takes the place of a backup that the device doesn't know, the player sees both and chooses.</summary>
    /// <param name="unreachable">There is no way to tell.</param>
    /// <param name="free">Nothing would be lost.</param>
    public static void LookFirst(BackupQuestion question, Action<KeptState, FoundBackup> chosen, Action unreachable, Action free) => FirebaseRDB.Instance.FindBackup(reply =>
    {
        if (reply.Value is { IsKnown: false } strange)
            Ask(question, strange, chosen, _ => unreachable());
        else if (reply.Status == ReplyStatus.Unavailable)
            unreachable();
        else
            free();
    });

    /// <summary>The player's answer holds for what he was shown. If another machine has put something else there meanwhile, he sees that, and chooses anew.</summary>
    /// <param name="chosen">Hears which state stays, and what he was shown last.</param>
    /// <param name="unreachable">He would keep the backup, but it isn't there any more.</param>
    public static void Ask(BackupQuestion question, FoundBackup shown, Action<KeptState, FoundBackup> chosen, Action<Reply<FoundBackup>> unreachable) =>
        PopUpUtils.ShowRequirePopupBackup(question, shown, kept =>
        {
            if (!Auth.IsUserLoggedIn)
                kept = KeptState.None;   // he was signed out under the question
            if (kept == KeptState.Device)
                FoundBackup.Know(shown.Mark);   // from now on what is here may take its place
            if (kept == KeptState.None || (question, kept) == (BackupQuestion.BACK_UP, KeptState.Backup))
                chosen(kept, shown);            // all stays as it is
            else
                FirebaseRDB.Instance.FindBackup(reply =>
                {
                    if (kept == KeptState.Backup && reply.Value?.Profile == null)
                        unreachable(reply);
                    else if (reply.Value is { } now && (kept == KeptState.Backup ? now.Mark != shown.Mark : !now.IsKnown))
                        Ask(question, now, chosen, unreachable);
                    else
                        chosen(kept, shown);
                }, wanted: kept == KeptState.Backup ? mark => mark == shown.Mark : null);
        });

    /// <summary>Says how it went, too.</summary>
    public void OnConfirmBackup(bool confirm)
    {
        if (confirm)
            Patience.Ask<bool>(answered =>
            {
                Day.BackupRestore.IncreaseBackUpNumber();   // before the profile is packed
                FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, BackupDescription, answered);
            }, none: false, OnBackupCallback);
    }

    void OnBackupCallback(bool isSaved)
    {
        if (isSaved)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_BACKUP_FINISH));
        }
        else
        {
            Day.BackupRestore.SetNumberBackUp(Math.Max(0, Day.BackupRestore.number_backup - 1));
            Failure();
        }
        Day.AddStackSaveData();
    }

    static void Failure() => PopUpUtils.ShowNotify<ServerMessageModel>((int)ServerMessageKey.SERVER_ERROR);
}
