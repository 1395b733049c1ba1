namespace Lampway;

/// <summary>Backs up the player's progress when they ask for it, and before the game closes.</summary>
public class BackupController : Singleton<BackupController>
{
    const string BackupDescription = "Click back up in Back Up/Restore scene", LeavingDescription = "[Account] Leaves the game";
    const float SecondsToLeave = 1;

    bool _isLeaving;

    static Daily Day => BaseUser.Instance.Daily;

    /// <summary>True if the game may close now. If a last backup is due, returns false once, and quits by itself within a second.</summary>
    public bool LetsGo()
    {
        if (_isLeaving || !FirebaseRDB.Instance.IsBehind)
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

    /// <summary>Makes a backup if the player has confirmed it. Then tells them that it is made, or that it has failed or takes too long.</summary>
    public void OnConfirmBackup(bool confirm)
    {
        if (confirm)
            Patience.Ask<bool>(answered =>
            {
                Day.BackupRestore.IncreaseBackUpNumber();   // before the profile is packed, so that the backup contains the new count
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
