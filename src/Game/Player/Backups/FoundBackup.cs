namespace Lampway;

/// <summary>One of the player's backups. None is ever changed.</summary>
/// <param name="stored">As the database has it.</param>
public sealed class FoundBackup(string id, DataSnapshot stored)
{
    /// <summary>What stands below it in the database.</summary>
    public const string PastIds = "past", AsideIds = "aside", First = "first", Machine = "machine", Time = "time";

    (ProfileSummary? Profile, string? Deeds)? _unpacked;

    public string Id => id;

    public string Payload => stored.Text()!;

    /// <summary>The first of those since which nothing was done.</summary>
    public string FirstId => stored.Text(First) is { Length: > 0 } first ? first : id;

    /// <summary>He has deleted his account.</summary>
    public bool IsDeleted => Payload == "";

    /// <summary>Null if it can't be read: it is damaged, or from a newer version.</summary>
    public ProfileSummary? Profile => Unpacked.Profile;

    /// <summary>The ids of those from which its progress went on.</summary>
    public string[] Past => KnownBackups.Split(stored.Text(PastIds));

    /// <summary>Those that the player knew of, and left aside for it.</summary>
    public string[] Aside => KnownBackups.Split(stored.Text(AsideIds));

    /// <summary>When and where it was made.</summary>
    public string Origin => LocalizeUtils.List([.. new[] { NamePlate.Clean(stored.Text(Machine)) }.Where(it => it != ""),
        .. long.TryParse(stored.Text(Time), out var seconds) ? [LocalizeUtils.Date(seconds), LocalizeUtils.TimeOfDay(seconds)] : Array.Empty<string>()]);

    public ProgressChoice AsChoice() => new(Profile!, Origin, this);

    /// <summary>The same for all between which lies nothing but time. Null if it can't be read.</summary>
    public string? Deeds => Unpacked.Deeds;

    (ProfileSummary? Profile, string? Deeds) Unpacked =>
        _unpacked ??= FirebaseRDB.SummaryOf(stored.Text()) is { } profile ? (profile, BaseUser.DeedsIn(FirebaseRDB.Unpack(Payload)!)) : default;
}
