namespace Lampway;

/// <summary>The player's backups as last read, and which of them contain progress that the local profile lacks.</summary>
public sealed class ProgressElsewhere
{
    /// <summary>Ids of backups that could be read, but not restored.</summary>
    readonly HashSet<string> _unplayable = [];

    /// <summary>All of the player's backups. The first is the current one: the latest that no other has replaced.</summary>
    public List<FoundBackup> Backups { get; private set; } = [];

    /// <summary>
    /// The latest backup of each progress that the local profile lacks and the player hasn't decided against. May include one that only marks the
    /// account as deleted.
    /// </summary>
    public List<FoundBackup> Ends { get; private set; } = [];

    /// <summary>The backup that can be loaded without asking, because it only continues the local profile. Null if there is none.</summary>
    public FoundBackup? Next => Ends is [var end] && GoesOnFromHere(end) ? end : null;

    /// <summary>True if one of the backups already contains the progress in the local profile.</summary>
    public bool HasAllHere => IsUntouched && Backups.Exists(it => (it.FirstId == KnownBackups.Last?.Id || Follows(it)) && IsPlayable(it));

    /// <summary>True if the player's progress is the same as when this device last made or restored a backup.</summary>
    static bool IsUntouched => KnownBackups.Last?.Deeds == BaseUser.Instance.Deeds;

    /// <summary>True if the backup only continues the local profile, and contains nothing that the player decided against.</summary>
    public bool GoesOnFromHere(FoundBackup end) => Follows(end) && !end.Past.Intersect(KnownBackups.Aside).Any() && IsPlayable(end) && IsUntouched;

    public void Take(List<FoundBackup> backups)
    {
        Backups = backups.ConvertAll(it => Backups.Find(known => known.Id == it.Id) ?? it);   // keeps those already unpacked, because backups never change
        Ends = EndsOf(Backups);
        Ends.RemoveAll(KnownBackups.Includes);
        if (!ProfileSummary.Of(BaseUser.Instance).IsNew || Ends.Exists(it => !HoldsNothing(it)))
            Ends.RemoveAll(HoldsNothing);
        if (Ends.Exists(it => !it.IsDeleted))
            PassOverCopies();

        static bool HoldsNothing(FoundBackup backup) => backup.Profile is { IsNew: true };
    }

    /// <summary>Empties the choices in <see cref="Ends"/>: it is decided what the player continues, or the backups will be read anew.</summary>
    public void Settle() => Ends = [];

    /// <summary>Removes from the choices in <see cref="Ends"/> a backup that couldn't be restored. The one before it can take its place.</summary>
    public void PassOver(FoundBackup unplayable)
    {
        _unplayable.Add(unplayable.Id);
        Take(Backups);
    }

    bool IsPlayable(FoundBackup backup) => backup.Profile != null && !_unplayable.Contains(backup.Id);

    static bool Follows(FoundBackup backup) => backup.Past.Contains(KnownBackups.Last?.Id);

    /// <summary>Removes copies of the local profile and of each other from <see cref="Ends"/>, and most copies of backups used or declined.</summary>
    void PassOverCopies()
    {
        string?[] here = [BaseUser.Instance.Deeds, KnownBackups.Last?.Deeds];
        foreach (var end in Ends.FindAll(it => !it.IsDeleted))
        {
            if (here.Contains(end.Deeds))
                KnownBackups.AddSame(end);
            else if (KnownBackups.Includes(end.FirstId) && !end.Aside.Intersect(KnownBackups.Past).Any())   // unless chosen again elsewhere
                KnownBackups.LeaveAside([end]);
        }
        Ends = [.. Ends.Where(it => !KnownBackups.Includes(it)).DistinctBy(it => it.Deeds)];
    }

    /// <summary>Finds the backups that no other continues from or sets aside. Skips damaged ones not in <see cref="KnownBackups"/>.</summary>
    List<FoundBackup> EndsOf(List<FoundBackup> backups)
    {
        var named = backups.SelectMany(it => it.Past.Concat(it.Aside)).ToHashSet();
        var ends = backups.FindAll(it => !named.Contains(it.Id));
        var damaged = ends.FindAll(it => !KnownBackups.Includes(it) && !it.IsDeleted && !IsPlayable(it));
        return damaged.Count == 0 ? ends : EndsOf([.. backups.Except(damaged)]);
    }
}
