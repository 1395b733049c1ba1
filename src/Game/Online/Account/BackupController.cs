namespace Lampway;

/// <summary>Leads the player through a backup that he asks for. Where one that has come further would be lost, he sees both and chooses.</summary>
public class BackupController : Singleton<BackupController>
{
    const string BackupDescription = "Click back up in Back Up/Restore scene";

    Action? _callback;

    static Daily Day => BaseUser.Instance.Daily;

    /// <param name="callback">Runs when the backup is there.</param>
    public void Backup(Action? callback = null)
    {
        _callback = callback;
        if (Day.BackupRestore.CheckCanBackup())
            StartBackupFlow();
    }

    void StartBackupFlow() => FirebaseRDB.Instance.FindBackup(reply =>
    {
        if (reply.Value is { } backup && backup.IsFurtherThan(ProfileSummary.Of(BaseUser.Instance)))
            PopUpUtils.ShowRequirePopupBackup(BackupQuestion.BACK_UP, backup, kept => OnConfirmBackup(kept == KeptState.Device));
        else if (reply.Status == ReplyStatus.Unavailable)
            Failure();
        else
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_BACKUP), OnConfirmBackup);
    });

    void OnConfirmBackup(bool confirm)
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
            Success();
        }
        else
        {
            Day.BackupRestore.SetNumberBackUp(Math.Max(0, Day.BackupRestore.number_backup - 1));
            Failure();
        }
        Day.AddStackSaveData();
    }

    void Success()
    {
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_BACKUP_FINISH));
        _callback?.Invoke();
    }

    static void Failure() => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SOCIAL_BACKUP_FAILED));
}
