namespace Lampway;

/// <summary>
/// Remembers which purchases, gift codes and rewards of the tournament were granted, because each can arrive again until its sender is told. Goods
/// and note are stored together, and only then is the sender told, so nothing is lost or granted twice, whenever the game ends.
/// </summary>
/// <param name="Key">The settings key of the notes. They aren't part of the profile, so a restore doesn't change them.</param>
/// <param name="Most">How many notes are kept: the latest ones. That is far more than can be unconfirmed at the same time.</param>
public sealed record Receipts(string Key, int Most)
{
    const char Between = ' ';

    public static readonly Receipts Purchases = new(PlayerPrefsConstants.GRANTED_PURCHASES, Most: 100);

    /// <summary>The gift codes whose gifts were granted. Each is noted as the player's database id, a slash and the code.</summary>
    public static readonly Receipts GiftCodes = new(PlayerPrefsConstants.GRANTED_GIFT_CODES, Most: int.MaxValue);

    /// <summary>The tournament's battles and rewards that were paid. Each is noted as the player's database id, a slash and its own id.</summary>
    public static readonly Receipts SeasonRewards = new(PlayerPrefsConstants.GRANTED_SEASON_REWARDS, Most: 100);

    /// <summary>The notes of what was granted last, such as purchases or gift codes, from the oldest to the latest.</summary>
    public IEnumerable<string> Notes => Settings.Get(Key, "").Split(Between, StringSplitOptions.RemoveEmptyEntries);

    static SettingsStore Settings => World.Current.Settings;

    /// <summary>True if a backup may soon replace this profile. Goods that are granted now would be lost with it.</summary>
    /// <param name="isAwaited">True if the player is waiting for the goods. That this profile is still new is then no reason to wait.</param>
    public static bool MustWait(bool isAwaited = false) => RestoreController.Instance.IsUnderWay
        || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.BACKUP_RESTORE_POPUP)   // the player may be signing out
        || (!isAwaited && ProfileSummary.Of(BaseUser.Instance).IsNew);                        // a backup can replace a new profile without asking

    public bool Holds(string note) => Notes.Contains(note);

    /// <summary>Grants what is owed to the player, unless that has been done. Then tells whoever owes it.</summary>
    /// <param name="note">Identifies what is owed. Nothing else may have the same note.</param>
    /// <param name="tell">Called once the note is on the disk. If it can't be written now, the next call with that note tries again.</param>
    /// <returns>True if <paramref name="tell"/> was called.</returns>
    public bool Settle(string note, Action grant, Action tell)
    {
        if (!Holds(note))
        {
            grant();
            Settings.Set(Key, string.Join(Between, Notes.Append(note).TakeLast(Most)));
        }
        if (!Settings.Save())
            return false;

        tell();
        return true;
    }
}
