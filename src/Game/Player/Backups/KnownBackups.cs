namespace Lampway;

/// <summary>What the progress here has to do with the player's backups. It is stored with it, and goes into its next one.</summary>
public static class KnownBackups
{
    const char Between = ' ';
    const int MostGone = 300;   // another machine may have stood still for weeks

    /// <summary>The ids of those from which it went on, the last first: whoever has this progress needs none of them.</summary>
    public static string[] Past
    {
        get => Split(Settings.Get(PlayerPrefsConstants.KNOWN_BACKUP, ""));
        private set => Settings.Set(PlayerPrefsConstants.KNOWN_BACKUP, Join(value));
    }

    /// <summary>Those that the player left aside when he chose to play on with it, the last first. They stay, but he isn't asked about them again.</summary>
    public static string[] Aside
    {
        get => Split(Settings.Get(PlayerPrefsConstants.BACKUPS_ASIDE, ""));
        private set => Settings.Set(PlayerPrefsConstants.BACKUPS_ASIDE, Join(value));
    }

    /// <summary>The last one that was made or brought home, and what he owned then. Where nothing was done, the first of several.</summary>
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

    /// <summary>Before it is sent: it may get there although its answer is lost.</summary>
    /// <param name="deeds">As they are in it.</param>
    public static void Add(string id, string deeds)
    {
        Past = [id, .. Past];
        if (Last?.Deeds != deeds)
            Last = (id, deeds);
        Settings.SaveSoon();
    }

    /// <summary>It was refused.</summary>
    /// <param name="last">What was the last one before it.</param>
    public static void TakeBack(string id, (string Id, string Deeds)? last)
    {
        Past = [.. Past.Where(it => it != id)];
        if (Last?.Id == id)
            Last = last;
    }

    /// <summary>What is here, or was when it was last backed up, lies just so in that one.</summary>
    public static void AddSame(FoundBackup same)
    {
        Past = [.. Past.Append(same.Id).Union(same.Past)];
        Aside = [.. Aside.Union(same.Aside).Except(Past)];
        if (Last?.Deeds != same.Deeds)
            Last = (same.FirstId, same.Deeds!);
    }

    /// <summary>What is here is now that backup's progress.</summary>
    public static void GoOnFrom(FoundBackup backup, IEnumerable<FoundBackup> others)
    {
        Last = (backup.FirstId, BaseUser.Instance.Deeds);
        var left = Past.Union(others.Select(it => it.Id)).Union(Aside).Union(backup.Aside);
        Past = [backup.Id, .. backup.Past];
        Aside = [.. left.Except(Past)];
    }

    /// <summary>He plays on with what is here.</summary>
    public static void LeaveAside(IEnumerable<FoundBackup> others) => Aside = [.. others.Select(it => it.Id).Union(Aside).Except(Past)];

    /// <summary>Something of this progress was lost: it takes the place of no backup any more.</summary>
    public static void Forget()
    {
        Past = [];
        Last = null;
    }

    /// <summary>Most of those that no longer exist needn't be known.</summary>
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
