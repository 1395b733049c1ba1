namespace Lampway;

/// <summary>Leads the player through a backup that he asks for.</summary>
public class BackupController : Singleton<BackupController>
{
    const string BackupDescription = "Click back up in Back Up/Restore scene", LeavingDescription = "[Account] Leaves the game";
    const float SecondsToLeave = 1;

    bool _isLeaving;

    static Daily Day => BaseUser.Instance.Daily;

    /// <summary>For the window, before it closes: what he has done since the last backup is there first, so he can play on elsewhere. It takes a moment at most.</summary>
    public bool LetsGo()
    {
        // In a window in the background nothing would answer. And what is here may be another's, as long as a question is open.
        if (_isLeaving || World.Current.IsSuspended || RestoreController.Instance.IsUnderWay || !FirebaseRDB.Instance.IsBehind)
            return true;

        _isLeaving = true;
        Patience.Ask<bool>(answered => FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, LeavingDescription, answered), none: false, _ => World.Current.Host.Device.Quit(), SecondsToLeave);
        return false;
    }

    public void Backup()
    {
        if (Day.BackupRestore.CheckCanBackup())
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_BACKUP), OnConfirmBackup);
    }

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

    public static void Failure() => PopUpUtils.ShowNotify<ServerMessageModel>((int)ServerMessageKey.SERVER_ERROR);
}
