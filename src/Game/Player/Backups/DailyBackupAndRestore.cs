using Newtonsoft.Json;

namespace Lampway;

/// <summary>How many backups and restores the player has asked for today. Whoever counts one has the day saved.</summary>
public class DailyBackupAndRestore : IChildrenData
{
    static readonly PerWorld<bool> HasRestored = new(() => false);

    [JsonProperty("b")] public int number_backup { get; private set; }
    [JsonProperty("r")] public int number_restore { get; private set; }

    /// <summary>In this run: until the game ends, no new day gives anything back. The restored day may have been over long ago.</summary>
    public bool isJustRestore => HasRestored.Value;

    public override void RefreshNewDay()
    {
        if (!isJustRestore)
            InitData();
    }

    // These two tell the player why not.
    public bool CheckCanBackup() => MayAsk(number_backup < LockScene.Instance.LimitBackUp);
    public bool CheckCanRestore() => MayAsk(number_restore < LockScene.Instance.LimitRestore);

    public void IncreaseBackUpNumber() => number_backup++;

    public void SetNumberBackUp(int value) => number_backup = value;

    /// <param name="currentNumberRestore">The count of the profile that this one has replaced.</param>
    public void IncreaseRestoreNumber(int currentNumberRestore)
    {
        number_restore = Math.Max(number_restore, currentNumberRestore + 1);
        HasRestored.Value = true;
    }

    /// <summary>Another progress has come without being asked for. That neither counts nor gives any back.</summary>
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
