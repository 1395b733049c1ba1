namespace Lampway;

/// <summary>Where two states of a player's progress meet, and only one can stay.</summary>
public enum BackupQuestion { SIGN_IN, PLAY_ON, RESTORE, BACK_UP, SIGN_OUT }

public enum KeptState { None, Device, Backup }

/// <summary>What is asked, and who hears which state stays. With <see cref="KeptState.None"/>, all shall be left as it is.</summary>
public record RequirePopBackupData(BackupQuestion Question, FoundBackup Backup, Action<KeptState>? callbackBackup);
