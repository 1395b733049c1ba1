namespace Lampway;

/// <summary>The player's backups as last read, and which of them contain progress that the local profile lacks.</summary>
public sealed class ProgressElsewhere
{
    /// <summary>Ids of backups that could be read, but not restored.</summary>
    readonly HashSet<string> _unplayable = [];

    /// <summary>The id of the account whose backups were read. Null until they are.</summary>
    public string? Account { get; private set; }

    /// <summary>All of the player's backups. The first is the current one: the latest that no other has replaced.</summary>
    public List<FoundBackup> Backups { get; private set; } = [];

    /// <summary>
    /// The latest backup of each progress that the local profile lacks and the player hasn't decided against. May include one that only marks the
    /// account as deleted.
    /// </summary>
    public List<FoundBackup> Ends { get; private set; } = [];

    /// <summary>The backup that can be loaded without asking, because it only continues the local profile. Null if there is none.</summary>
    public FoundBackup? Next => Ends is [var end] && GoesOnFromHere(end) ? end : null;

    /// <summary>True if replacing the local profile loses nothing: a backup contains its progress, or there is none yet.</summary>
    public bool HasAllHere => KnownBackups.IsUntouched
        && (KnownBackups.Last is not { } last || Backups.Exists(it => (it.FirstId == last.Id || it.Contains(last.Id)) && IsPlayable(it)));

    /// <summary>True if the player has done nothing here since their last backup, and the given one continues from that.</summary>
    public bool GoesOnFromHere(FoundBackup end) => KnownBackups.Last is { } last && end.Contains(last.Id) && IsPlayable(end) && KnownBackups.IsUntouched;

    public void Take(List<FoundBackup> backups)
    {
        Account = Auth.Instance.GetUserId();
        Backups = backups.ConvertAll(it => Backups.Find(known => known.Id == it.Id) ?? it);   // keeps those already unpacked, because backups never change
        var deeds = BaseUser.Instance.Deeds;
        if (KnownBackups.Last is { } last && (last.Deeds != deeds || !last.HasArrived) && KnownBackups.Past.Contains(last.Id) && Backups.Find(it => it.Id == last.Id)?.Deeds is { } sent)
            KnownBackups.NoteArrival(last.Id, sent);   // the game may have ended before the reply, or been updated since
        Ends = EndsOf(Backups);
        if (!ProfileSummary.Of(BaseUser.Instance).IsNew || Ends.Exists(it => !HoldsNothing(it)))
            Ends.RemoveAll(HoldsNothing);
        string?[] here = [deeds, KnownBackups.Last?.Deeds];
        foreach (var copy in Ends.FindAll(it => !it.IsDeleted && (here.Contains(it.Deeds) || IsKnownCopy(it))))
            KnownBackups.AddCopy(copy);
        var known = Known();
        Ends = [.. Ends.Where(it => !known.Hold(it.Id)).DistinctBy(it => it.Deeds)];

        static bool HoldsNothing(FoundBackup backup) => backup.Profile is { IsNew: true };
    }

    /// <summary>Empties the choices in <see cref="Ends"/>, because it is decided what the player continues.</summary>
    public void Settle() => Ends = [];

    /// <summary>Called before the backups are read anew, because another player may have signed in.</summary>
    public void Forget()
    {
        Account = null;
        Settle();
    }

    /// <summary>Removes from the choices in <see cref="Ends"/> a backup that couldn't be restored. The one before it can take its place.</summary>
    public void PassOver(FoundBackup unplayable)
    {
        _unplayable.Add(unplayable.Id);
        Take(Backups);
    }

    bool IsPlayable(FoundBackup backup) => backup.Profile != null && !_unplayable.Contains(backup.Id);

    /// <summary>True if the backup equals one that the player has used or declined here, and they haven't chosen it again elsewhere.</summary>
    static bool IsKnownCopy(FoundBackup end) => Known().Hold(end.FirstId) && !end.WasChosenOver(KnownBackups.Past);

    /// <summary>True if the first of two backups only repeats an earlier one from which the second continues, and wasn't chosen over the second.</summary>
    static bool IsOutdated(FoundBackup copy, FoundBackup by) => copy.FirstId != copy.Id && by.FirstId != copy.FirstId && by.Contains(copy.FirstId)
        && !copy.WasChosenOver([by.Id, .. by.Past]);

    static BackupIds Known(params IEnumerable<string> others) => new([.. KnownBackups.Past, .. KnownBackups.Aside, .. others]);

    /// <summary>Finds the backups that no other continues from or sets aside, and that aren't in <see cref="KnownBackups"/>. Skips damaged ones.</summary>
    List<FoundBackup> EndsOf(List<FoundBackup> backups)
    {
        var named = Known(backups.SelectMany(it => it.Past.Concat(it.Aside)));
        var ends = backups.FindAll(it => !named.Hold(it.Id) && !backups.Exists(other => IsOutdated(it, by: other)));
        var damaged = ends.FindAll(it => !it.IsDeleted && !IsPlayable(it));
        return damaged.Count == 0 ? ends : EndsOf([.. backups.Except(damaged)]);
    }
}
