namespace Lampway;

/// <summary>One of the profiles that the player can choose to continue: the local one, or that of a backup.</summary>
/// <param name="Origin">The machine on which the player made this progress, and when, as text for them.</param>
/// <param name="Backup">Null for the local profile.</param>
public record ProgressChoice(ProfileSummary Profile, string Origin, FoundBackup? Backup)
{
    /// <summary>Writes a machine and a time, in seconds since 1970, for the player. Leaves out what isn't known.</summary>
    public static string OriginOf(string? machine, long? time) => LocalizeUtils.List([.. new[] { NamePlate.Clean(machine) }.Where(it => it != ""),
        .. time is { } seconds ? [LocalizeUtils.Date(seconds), LocalizeUtils.TimeOfDay(seconds)] : Array.Empty<string>()]);
}

/// <summary>Asks the player which progress to continue. The callback gets null if they close the question.</summary>
/// <param name="Choices">Two or more.</param>
public record RequirePopBackupData(string Question, IReadOnlyList<ProgressChoice> Choices, Action<ProgressChoice?>? callbackBackup);
