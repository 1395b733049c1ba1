using Newtonsoft.Json;

namespace Lampway;

/// <summary>How many backups and restores the player has asked for today. Callers that change a count must save the day's record.</summary>
public class DailyBackupAndRestore : IChildrenData
{
    static readonly PerWorld<bool> HasRestored = new(() => false);

    [JsonProperty("b")] public int number_backup { get; private set; }
    [JsonProperty("r")] public int number_restore { get; private set; }

    /// <summary>True if a backup was restored in this run. No new day resets the counts then: an old backup would begin one at once.</summary>
    public bool isJustRestore => HasRestored.Value;

    public override void RefreshNewDay()
    {
        if (!isJustRestore)
            InitData();
    }

    // If not, these two tell the player why.
    public bool CheckCanBackup() => MayAsk(number_backup < LockScene.Instance.LimitBackUp);
    public bool CheckCanRestore() => MayAsk(number_restore < LockScene.Instance.LimitRestore);

    public void IncreaseBackUpNumber() => number_backup++;

    public void SetNumberBackUp(int value) => number_backup = value;

    /// <param name="currentNumberRestore">The count in the profile that was replaced.</param>
    public void IncreaseRestoreNumber(int currentNumberRestore)
    {
        number_restore = Math.Max(number_restore, currentNumberRestore + 1);
        HasRestored.Value = true;
    }

    /// <summary>Keeps today's restore count when a backup was loaded without the player pressing Restore: that neither adds to it nor resets it.</summary>
    public void KeepRestoreNumber(int currentNumberRestore) => number_restore = Math.Max(number_restore, currentNumberRestore);

    static bool MayAsk(bool isBelowLimit)
    {
        var refusal = !isBelowLimit ? LocalizeKey.MAX_NUMBER
            : !Auth.IsUserLoggedIn ? LocalizeKey.SOCIAL_NOT_AUTHETICATE
            : !GlobalFunction.IsConnect(showNotify: false) ? LocalizeKey.REQUIRE_INTERNET
            : null;
        if (refusal != null)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(refusal));
        return refusal == null;
    }
}
