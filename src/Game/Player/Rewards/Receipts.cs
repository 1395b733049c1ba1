namespace Lampway;

/// <summary>
/// Remembers which purchases, gift codes and rewards were granted. Whoever sends them repeats each one until it is confirmed. Goods and note are
/// stored together, and only then is it confirmed, so nothing is lost or granted twice, whenever the game ends.
/// </summary>
/// <param name="Key">The settings key of the notes. They aren't part of the profile, so a restore doesn't change them.</param>
/// <param name="Most">How many notes are kept: the latest ones. That is far more than can be unconfirmed at the same time.</param>
public sealed record Receipts(string Key, int Most)
{
    const char Between = ' ';

    public static readonly Receipts Purchases = new(PlayerPrefsConstants.GRANTED_PURCHASES, Most: 100);
    public static readonly Receipts GiftCodes = new(PlayerPrefsConstants.GRANTED_GIFT_CODES, Most: int.MaxValue);   // each as ACCOUNT/CODE
    public static readonly Receipts SeasonRewards = new(PlayerPrefsConstants.GRANTED_SEASON_REWARDS, Most: 100);   // each as ACCOUNT/DEBT

    /// <summary>The notes, from the oldest to the latest.</summary>
    public IEnumerable<string> Notes => Settings.Get(Key, "").Split(Between, StringSplitOptions.RemoveEmptyEntries);

    static SettingsStore Settings => World.Current.Settings;

    public bool Holds(string note) => Notes.Contains(note);

    /// <param name="note">Identifies the debt. No other may have the same note.</param>
    /// <param name="grant">Grants the goods. Called only if that hasn't been done yet.</param>
    /// <param name="tell">Confirms the debt. Called once the note is on the disk; if it can't be written now, the next call of this method tries again.</param>
    /// <returns>True if the debt was confirmed.</returns>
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
