namespace Lampway;

/// <summary>
/// What has been granted at the word of somebody outside, who brings it again until he hears that the player has it. Goods and note are changed in one
/// tick, and so reach the disk together; only then is he told. So whenever the game ends, nothing is lost, and nothing comes twice.
/// </summary>
/// <param name="Key">Where the notes are kept, apart from the profile: no restore changes them.</param>
/// <param name="Most">So many of the latest are kept, far more than can ever be on their way at once.</param>
public sealed record Receipts(string Key, int Most)
{
    const char Between = ' ';

    public static readonly Receipts Purchases = new(PlayerPrefsConstants.GRANTED_PURCHASES, Most: 100);
    public static readonly Receipts GiftCodes = new(PlayerPrefsConstants.GRANTED_GIFT_CODES, Most: int.MaxValue);   // each as ACCOUNT/CODE
    public static readonly Receipts SeasonRewards = new(PlayerPrefsConstants.GRANTED_SEASON_REWARDS, Most: 100);   // each as ACCOUNT/DEBT

    /// <summary>The latest last.</summary>
    public IEnumerable<string> Notes => Settings.Get(Key, "").Split(Between, StringSplitOptions.RemoveEmptyEntries);

    static SettingsStore Settings => World.Current.Settings;

    public bool Holds(string note) => Notes.Contains(note);

    /// <param name="note">No other debt has it.</param>
    /// <param name="grant">Runs only if that is still owed.</param>
    /// <param name="tell">Runs once the disk has it. If that refuses, the next time does.</param>
    /// <returns>Whether it has run.</returns>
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
