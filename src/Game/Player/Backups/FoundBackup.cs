namespace Lampway;

/// <summary>One of the player's backups, as found in the database. A backup never changes once it is written.</summary>
/// <param name="stored">The backup's entry in the database.</param>
public sealed class FoundBackup(string id, DataSnapshot stored)
{
    public const string PastIds = "past";      // the database field with the older backups from which a backup's progress continued
    public const string AsideIds = "aside";    // the database field with the backups that the player had decided against
    public const string First = "first";       // the database field with the first of all backups with exactly the same progress
    public const string Machine = "machine";   // the database field with the machine on which a backup was made
    public const string Time = "time";         // the database field with the time of a backup, in seconds since 1970

    (ProfileSummary? Profile, string? Deeds)? _unpacked;
    BackupIds? _contents, _known;

    public string Id => id;

    public string Payload => stored.Text()!;

    /// <summary>The id of the first backup with exactly the same progress; it may be this one's.</summary>
    public string FirstId => stored.Text(First) is { Length: > 0 } first ? first : id;

    /// <summary>True if this backup is the empty one that marks the account as deleted.</summary>
    public bool IsDeleted => Payload == "";

    /// <summary>A summary of the profile in the backup. Null if that can't be read, or if the backup only marks a deleted account.</summary>
    public ProfileSummary? Profile => Unpacked.Profile;

    /// <summary>Ids of the older backups from which this one's progress continued.</summary>
    public string[] Past => field ??= KnownBackups.Split(stored.Text(PastIds));

    /// <summary>Ids of the backups that the player had already decided against when this one was made.</summary>
    public string[] Aside => field ??= KnownBackups.Split(stored.Text(AsideIds));

    /// <summary>True if this backup contains the progress of the one with that id, or the player had decided against that.</summary>
    public bool Knows(string other) => (_known ??= new([.. Past, .. Aside])).Hold(other);

    /// <summary>True if the player decided against one of these backups before this one was made. Copies of this one don't count.</summary>
    public bool WasChosenOver(IEnumerable<string> others)
    {
        var aside = new BackupIds(Aside);
        return others.Any(id => aside.Hold(id) && !Contains(id));   // an id also stands for earlier ones, from which this backup may continue
    }

    /// <summary>When the backup was made, in seconds since 1970. Null if that isn't known.</summary>
    public long? MadeAt => long.TryParse(stored.Text(Time), out var seconds) ? seconds : null;

    /// <summary>The machine on which the backup was made, and when, as text for the player.</summary>
    public string Origin => ProgressChoice.OriginOf(stored.Text(Machine), MadeAt);

    /// <summary>True for this backup's own id, and for those from which its progress continued.</summary>
    public bool Contains(string other) => (_contents ??= new([id, .. Past])).Hold(other);

    public ProgressChoice AsChoice() => new(Profile!, Origin, this);

    /// <summary>The backup's <see cref="BaseUser.DeedsIn"/>: equal for backups with the same progress. Null if <see cref="Profile"/> is.</summary>
    public string? Deeds => Unpacked.Deeds;

    (ProfileSummary? Profile, string? Deeds) Unpacked => _unpacked ??=
        !IsDeleted && FirebaseRDB.Unpack(Payload) is { } text && BaseUser.Parse(text) is { } user ? (ProfileSummary.Of(user), BaseUser.DeedsIn(text)) : default;
}
