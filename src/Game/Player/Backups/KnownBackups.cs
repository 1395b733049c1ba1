namespace Lampway;

/// <summary>Remembers which backups the local profile continues from, and which ones the player decided against. Each new backup lists both.</summary>
public static class KnownBackups
{
    /// <summary>Stands in <see cref="Last"/> for the hash of the progress if the local profile counts as changed, whatever it holds.</summary>
    public const string AlwaysChanged = "";

    const char Between = ' ';
    const string OnItsWay = "?";
    const int MostGone = 300;   // how many deleted backups Past and Aside each remember: a machine that wasn't used for months may still refer to them

    /// <summary>The last id from <see cref="NewId"/> in this run of the game. Null if there is none.</summary>
    static readonly PerWorld<string?> Newest = new(() => null);

    /// <summary>The id of the last backup in this run of the game that couldn't be written. Null if there is none.</summary>
    static readonly PerWorld<string?> Failed = new(() => null);

    /// <summary>Ids of the backups that the local profile continues from, roughly the latest first. Many of them may be deleted.</summary>
    public static string[] Past
    {
        get => Split(Settings.Get(PlayerPrefsConstants.KNOWN_BACKUP, ""));
        private set => Settings.Set(PlayerPrefsConstants.KNOWN_BACKUP, Join(value));
    }

    /// <summary>Ids of backups that the player isn't asked about again, mostly because they declined them. Roughly the latest first.</summary>
    public static string[] Aside
    {
        get => Split(Settings.Get(PlayerPrefsConstants.BACKUPS_ASIDE, ""));
        private set => Settings.Set(PlayerPrefsConstants.BACKUPS_ASIDE, Join(value));
    }

    /// <summary>
    /// The last backup that equalled the local profile, and the hash of its progress; of equal ones, the first. `HasArrived`: false until it is known that
    /// one of them was written. Null if there is none (see <see cref="IsOwnerKnown"/>).
    /// </summary>
    public static (string Id, string Deeds, bool HasArrived)? Last
    {
        get => Split(Settings.Get(PlayerPrefsConstants.LAST_BACKUP, "")) is [var id, .. var more] ? (id, Array.Find(more, it => it != OnItsWay) ?? AlwaysChanged, !more.Contains(OnItsWay))
            : Past is [var latest, ..] ? (latest, AlwaysChanged, true)
            : null;
        private set => Settings.Set(PlayerPrefsConstants.LAST_BACKUP, value is { } last ? Join([last.Id, last.Deeds, last.HasArrived ? "" : OnItsWay]) : "");
    }

    /// <summary>True if the local profile has a backup in the player's account. Otherwise it may be another player's.</summary>
    public static bool IsOwnerKnown => Last != null;

    /// <summary>True if the player has done nothing since <see cref="Last"/> or, if that is null, nothing at all.</summary>
    public static bool IsUntouched => BaseUser.Instance.Deeds == (Last?.Deeds ?? BaseUser.NoDeeds);

    static SettingsStore Settings => World.Current.Settings;

    public static string[] Split(string? ids) => ids?.Split(Between, StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static string Join(string[] ids) => string.Join(Between, ids);

    /// <summary>
    /// Makes the id of the next backup. It belongs to the last one's series if the local profile continues from that. Each run of the game begins a new
    /// series, because the saved game may have been copied to another machine.
    /// </summary>
    public static string NewId() => Newest.Value = Past is [var last, ..] && last == Newest.Value
        ? BackupIds.After(last)
        : BackupIds.Begin(Backend.Get<IRealtimeDatabase>().NewKey());

    /// <summary>
    /// Remembers a new backup. Called before it is sent, because it may arrive even if the reply is lost. Returns the id of the first backup with exactly
    /// the same progress.
    /// </summary>
    /// <param name="deeds">The hash of the backup's progress, from <see cref="BaseUser.DeedsIn"/>.</param>
    public static string Add(string id, string deeds)
    {
        var first = Last is { } last && last.Deeds == deeds ? last.Id : id;   // even if its arrival isn't confirmed: others may have continued from it
        Past = [id, .. Past.Where(it => it != Failed.Value)];   // the new id stands for that one, too
        if (first == id)
            Last = (id, deeds, false);
        Settings.SaveSoon();
        return first;
    }

    /// <summary>Called when a backup was found to be written.</summary>
    /// <param name="first">What <see cref="Add"/> has returned for that backup.</param>
    public static void NoteArrival(string first, string deeds)
    {
        if (Last?.Id == first)
            Last = (first, deeds, true);
    }

    /// <summary>Called when a backup couldn't be written.</summary>
    /// <param name="isFirst">True if <see cref="IsOwnerKnown"/> was false before it. It is then false again.</param>
    public static void NoteFailure(string id, bool isFirst)
    {
        Failed.Value = id;
        if (isFirst)
            (Past, Last) = ([], null);
    }

    /// <summary>Remembers a backup that contains nothing new: it equals the local profile, or a backup that is already known.</summary>
    public static void AddCopy(FoundBackup copy)
    {
        if (new BackupIds(Past).Hold(copy.FirstId))
            Past = [.. Past.Append(copy.Id).Union(copy.Past)];
        LeaveAside([copy.Id, .. copy.Aside]);   // if the local profile was damaged, the copy may contain more, so it isn't replaced
        if (Last?.Deeds != copy.Deeds && BaseUser.Instance.Deeds == copy.Deeds)
            Last = (copy.FirstId, copy.Deeds, true);
    }

    /// <summary>Called after restoring a backup: the local profile continues from it, and the player isn't asked about the others again.</summary>
    public static void GoOnFrom(FoundBackup backup, IEnumerable<FoundBackup> others)
    {
        var isOlder = new BackupIds(others.SelectMany(it => it.Past).Concat(Past)).Hold(backup.Id);
        var left = Past.Union(others.Select(it => it.Id)).Union(backup.Aside);
        Past = [backup.Id, .. backup.Past];
        LeaveAside(left);
        Last = (backup.FirstId, isOlder ? AlwaysChanged : BaseUser.Instance.Deeds, true);   // otherwise what continues from the later ones would be loaded without asking
    }

    /// <summary>Remembers these backups, so that the player isn't asked about them again. Ignores those that the local profile continues from.</summary>
    public static void LeaveAside(IEnumerable<string> ids)
    {
        var past = new BackupIds(Past);
        Aside = [.. ids.Union(Aside).Where(id => !past.Hold(id))];
    }

    /// <summary>Called when the local profile has lost some data: its next backup then replaces no older ones.</summary>
    public static void NoteDamage()
    {
        if (Last is { } last)
            Last = (last.Id, AlwaysChanged, true);
        Past = [];
    }

    /// <summary>Called when the player gives up their account and keeps the local profile.</summary>
    public static void Forget()
    {
        Past = [];
        Aside = [];
        Last = null;
    }

    /// <summary>Forgets deleted backups, except for the latest of each series, and of these all but <see cref="MostGone"/>.</summary>
    /// <param name="existing">The ids of all backups that still exist.</param>
    public static void Tidy(IReadOnlyCollection<string> existing)
    {
        Past = Without(Past);
        Aside = Without(Aside);

        string[] Without(string[] ids)
        {
            var gone = ids.Intersect(new BackupIds(ids).Latest).Except(existing).Take(MostGone);
            return [.. ids.Intersect(existing.Concat(gone))];
        }
    }
}
