namespace Lampway;

/// <summary>One of the player's backups, as found in the database. A backup never changes once it is written.</summary>
/// <param name="stored">The backup's entry in the database.</param>
public sealed class FoundBackup(string id, DataSnapshot stored)
{
    /// <summary>Names of the fields below a backup in the database.</summary>
    public const string PastIds = "past", AsideIds = "aside", First = "first", Machine = "machine", Time = "time";

    (ProfileSummary? Profile, string? Deeds)? _unpacked;

    public string Id => id;

    public string Payload => stored.Text()!;

    /// <summary>The id of the first backup with exactly the same progress; it may be this one's.</summary>
    public string FirstId => stored.Text(First) is { Length: > 0 } first ? first : id;

    /// <summary>True if this backup is the empty one that marks the account as deleted.</summary>
    public bool IsDeleted => Payload == "";

    /// <summary>What the backup holds. Null if it can't be read: it is damaged, or from a newer version.</summary>
    public ProfileSummary? Profile => Unpacked.Profile;

    /// <summary>Ids of the older backups from which this one's progress continued.</summary>
    public string[] Past => KnownBackups.Split(stored.Text(PastIds));

    /// <summary>Ids of the backups that the player decided against when choosing this one's progress.</summary>
    public string[] Aside => KnownBackups.Split(stored.Text(AsideIds));

    /// <summary>The machine on which the backup was made, and when, as text for the player.</summary>
    public string Origin => LocalizeUtils.List([.. new[] { NamePlate.Clean(stored.Text(Machine)) }.Where(it => it != ""),
        .. long.TryParse(stored.Text(Time), out var seconds) ? [LocalizeUtils.Date(seconds), LocalizeUtils.TimeOfDay(seconds)] : Array.Empty<string>()]);

    public ProgressChoice AsChoice() => new(Profile!, Origin, this);

    /// <summary>The backup's <see cref="BaseUser.DeedsIn"/>, equal for two backups if nothing was done between them. Null if it can't be read.</summary>
    public string? Deeds => Unpacked.Deeds;

    (ProfileSummary? Profile, string? Deeds) Unpacked =>
        _unpacked ??= FirebaseRDB.SummaryOf(stored.Text()) is { } profile ? (profile, BaseUser.DeedsIn(FirebaseRDB.Unpack(Payload)!)) : default;
}
