namespace Lampway;

/// <summary>Remembers which backups the local profile continues from, and which ones the player decided against.</summary>
public static class KnownBackups
{
    const char Between = ' ';
    const int MostGone = 300;   // how many deleted backups Past and Aside each remember: a machine that wasn't used for weeks may still refer to them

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

    /// <summary>The last backup that equalled the local profile, which may have changed since, and its hash. Of equal ones, the first.</summary>
    public static (string Id, string Deeds)? Last
    {
        get => Split(Settings.Get(PlayerPrefsConstants.LAST_BACKUP, "")) is [var id, var deeds] ? (id, deeds) : null;
        private set => Settings.Set(PlayerPrefsConstants.LAST_BACKUP, value is { } last ? Join([last.Id, last.Deeds]) : "");
    }

    static SettingsStore Settings => World.Current.Settings;

    public static string[] Split(string? ids) => ids?.Split(Between, StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static string Join(string[] ids) => string.Join(Between, ids);

    public static bool Includes(FoundBackup backup) => Includes(backup.Id);

    public static bool Includes(string id) => Past.Contains(id) || Aside.Contains(id);

    /// <summary>Remembers a new backup. Called before it is sent, because it may arrive even if the reply is lost.</summary>
    /// <param name="deeds">The hash of the backup's progress, from <see cref="BaseUser.DeedsIn"/>.</param>
    public static void Add(string id, string deeds)
    {
        Past = [id, .. Past];
        if (Last?.Deeds != deeds)
            Last = (id, deeds);
        Settings.SaveSoon();
    }

    /// <summary>Undoes <see cref="Add"/> for a backup that couldn't be written.</summary>
    /// <param name="last">The value of <see cref="Last"/> before <see cref="Add"/>.</param>
    public static void TakeBack(string id, (string Id, string Deeds)? last)
    {
        Past = [.. Past.Where(it => it != id)];
        if (Last?.Id == id)
            Last = last;
    }

    /// <summary>Called for a backup that equals the local profile, now or at its last backup: the profile then counts as continued from it.</summary>
    public static void AddSame(FoundBackup same)
    {
        Past = [.. Past.Append(same.Id).Union(same.Past)];
        Aside = [.. Aside.Union(same.Aside).Except(Past)];
        if (Last?.Deeds != same.Deeds)
            Last = (same.FirstId, same.Deeds!);
    }

    /// <summary>Called after restoring a backup: the local profile continues from it, and the player isn't asked about the others again.</summary>
    public static void GoOnFrom(FoundBackup backup, IEnumerable<FoundBackup> others)
    {
        Last = (backup.FirstId, BaseUser.Instance.Deeds);
        var left = Past.Union(others.Select(it => it.Id)).Union(Aside).Union(backup.Aside);
        Past = [backup.Id, .. backup.Past];
        Aside = [.. left.Except(Past)];
    }

    /// <summary>Remembers these backups, so that the player isn't asked about them again.</summary>
    public static void LeaveAside(IEnumerable<FoundBackup> others) => Aside = [.. others.Select(it => it.Id).Union(Aside).Except(Past)];

    /// <summary>Called when the local profile has lost some data, or its account was deleted: its next backup then replaces no older ones.</summary>
    public static void Forget()
    {
        Past = [];
        Last = null;
    }

    /// <summary>Forgets deleted backups, except for the latest <see cref="MostGone"/> in each list.</summary>
    /// <param name="existing">The ids of all backups that still exist.</param>
    public static void Tidy(IReadOnlyCollection<string> existing)
    {
        Past = Without(Past);
        Aside = Without(Aside);

        string[] Without(string[] ids)
        {
            var gone = ids.Except(existing).Skip(MostGone).ToHashSet();
            return gone.Count == 0 ? ids : [.. ids.Where(id => !gone.Contains(id))];
        }
    }
}
