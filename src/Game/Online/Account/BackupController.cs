namespace Lampway;

/// <summary>Leads the player through a backup that he asks for. Where one that was made elsewhere would be lost, he sees both and chooses.</summary>
public class BackupController : Singleton<BackupController>
{
    const string BackupDescription = "Click back up in Back Up/Restore scene";

    static Daily Day => BaseUser.Instance.Daily;

    public void Backup()
    {
        if (Day.BackupRestore.CheckCanBackup())
            LookFirst(BackupQuestion.BACK_UP, kept => OnConfirmBackup(kept == KeptState.Device), Failure,
                free: () => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_BACKUP), OnConfirmBackup));
    }

    /// <summary>Before this profile takes the place of a backup that the device doesn't know, the player sees both and chooses.</summary>
    /// <param name="unreachable">There is no way to tell.</param>
    /// <param name="free">Nothing would be lost.</param>
    public static void LookFirst(BackupQuestion question, Action<KeptState> chosen, Action unreachable, Action free) => FirebaseRDB.Instance.FindBackup(reply =>
    {
        if (reply.Value is { IsKnown: false } strange)
            PopUpUtils.ShowRequirePopupBackup(question, strange, chosen);
        else if (reply.Status == ReplyStatus.Unavailable)
            unreachable();
        else
            free();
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
