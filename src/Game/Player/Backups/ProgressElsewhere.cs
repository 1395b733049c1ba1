namespace Lampway;

/// <summary>The player's backups as they were at the last look, and where among them his progress has gone on without this device.</summary>
public sealed class ProgressElsewhere
{
    /// <summary>Those that could be read, but not played with.</summary>
    readonly HashSet<string> _unplayable = [];

    /// <summary>The latest first.</summary>
    public List<FoundBackup> Backups { get; private set; } = [];

    /// <summary>Where his progress ends, and he has yet to say whether he goes on from there.</summary>
    public List<FoundBackup> Ends { get; private set; } = [];

    /// <summary>He has only played on there since, so that may come home unasked. Null if there is nothing new, or something to choose.</summary>
    public FoundBackup? Next => Ends is [var end] && GoesOnFromHere(end) ? end : null;

    /// <summary>What is here lies among his backups, too.</summary>
    public bool HasAllHere => IsUntouched && Backups.Exists(it => (it.FirstId == KnownBackups.Last?.Id || Follows(it)) && IsPlayable(it));

    /// <summary>Nothing was done here since the last backup.</summary>
    static bool IsUntouched => KnownBackups.Last?.Deeds == BaseUser.Instance.Deeds;

    /// <summary>Nothing was done here since it went on from there. What he has left aside here doesn't come back so.</summary>
    public bool GoesOnFromHere(FoundBackup end) => Follows(end) && !end.Past.Intersect(KnownBackups.Aside).Any() && IsPlayable(end) && IsUntouched;

    public void Take(List<FoundBackup> backups)
    {
        Backups = backups.ConvertAll(it => Backups.Find(known => known.Id == it.Id) ?? it);   // none is ever changed, so none is unpacked twice
        Ends = EndsOf(Backups);
        Ends.RemoveAll(KnownBackups.Includes);
        if (!ProfileSummary.Of(BaseUser.Instance).IsNew || Ends.Exists(it => !HoldsNothing(it)))
            Ends.RemoveAll(HoldsNothing);
        if (Ends.Exists(it => !it.IsDeleted))
            PassOverCopies();

        static bool HoldsNothing(FoundBackup backup) => backup.Profile is { IsNew: true };
    }

    /// <summary>He has said with which he plays on, or somebody else is playing.</summary>
    public void Settle() => Ends = [];

    /// <summary>The one before it counts.</summary>
    public void PassOver(FoundBackup unplayable)
    {
        _unplayable.Add(unplayable.Id);
        Take(Backups);
    }

    bool IsPlayable(FoundBackup backup) => backup.Profile != null && !_unplayable.Contains(backup.Id);

    static bool Follows(FoundBackup backup) => backup.Past.Contains(KnownBackups.Last?.Id);

    /// <summary>He needn't choose where there is nothing that he hasn't here, or has left behind before.</summary>
    void PassOverCopies()
    {
        string?[] here = [BaseUser.Instance.Deeds, KnownBackups.Last?.Deeds];
        foreach (var end in Ends.FindAll(it => !it.IsDeleted))
        {
            if (here.Contains(end.Deeds))
                KnownBackups.AddSame(end);
            else if (KnownBackups.Includes(end.FirstId) && !end.Aside.Intersect(KnownBackups.Past).Any())   // else he has gone back to it there
                KnownBackups.LeaveAside([end]);
        }
        Ends = [.. Ends.Where(it => !KnownBackups.Includes(it)).DistinctBy(it => it.Deeds)];
    }

    /// <summary>Those from which no other one goes on, and that weren't left aside for one. What can't be played with counts for nothing.</summary>
    List<FoundBackup> EndsOf(List<FoundBackup> backups)
    {
        var named = backups.SelectMany(it => it.Past.Concat(it.Aside)).ToHashSet();
        var ends = backups.FindAll(it => !named.Contains(it.Id));
        var damaged = ends.FindAll(it => !KnownBackups.Includes(it) && !it.IsDeleted && !IsPlayable(it));
        return damaged.Count == 0 ? ends : EndsOf([.. backups.Except(damaged)]);
    }
}
