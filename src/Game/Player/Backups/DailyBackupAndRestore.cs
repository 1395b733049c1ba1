using Newtonsoft.Json;

namespace Lampway;

/// <summary>How many backups and restores the player has made by hand today. Callers that change a count must save <see cref="Daily"/>.</summary>
public class DailyBackupAndRestore : IChildrenData
{
    static readonly PerWorld<bool> HasRestored = new(() => false);

    [JsonProperty("b")] public int number_backup { get; private set; }
    [JsonProperty("r")] public int number_restore { get; private set; }

    /// <summary>True if the player has restored a backup by hand in this run. New days then don't reset the counts of backups and restores.</summary>
    public bool isJustRestore => HasRestored.Value;

    public override void RefreshNewDay()
    {
        if (!isJustRestore)
            InitData();
    }

    /// <summary>True if the player can make a backup by hand: signed in, online and below the day's limit. If not, tells them why.</summary>
    public bool CheckCanBackup() => MayAsk(number_backup < LockScene.Instance.LimitBackUp);

    /// <summary>True if the player can restore a backup by hand: signed in, online and below the day's limit. If not, tells them why.</summary>
    public bool CheckCanRestore() => MayAsk(number_restore < LockScene.Instance.LimitRestore);

    public void IncreaseBackUpNumber() => number_backup++;

    public void SetNumberBackUp(int value) => number_backup = value;

    /// <summary>Counts a restore by hand. Called for the profile that came from the backup.</summary>
    /// <param name="currentNumberRestore">The count in the profile that was replaced.</param>
    public void IncreaseRestoreNumber(int currentNumberRestore)
    {
        number_restore = Math.Max(number_restore, currentNumberRestore + 1);
        HasRestored.Value = true;
    }

    /// <summary>Keeps the higher restore count, this profile's or the replaced one's. Called after restores that don't count, such as one at a sign-in.</summary>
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
