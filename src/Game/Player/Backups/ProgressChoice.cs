namespace Lampway;

/// <summary>One of the profiles that the player can choose to continue: the local one, or that of a backup.</summary>
/// <param name="Backup">Null for the local profile.</param>
public record ProgressChoice(ProfileSummary Profile, string Origin, FoundBackup? Backup);

/// <summary>Asks the player which progress to continue. The callback gets null if they close the question.</summary>
/// <param name="Choices">Two or more.</param>
public record RequirePopBackupData(string Question, IReadOnlyList<ProgressChoice> Choices, Action<ProgressChoice?>? callbackBackup);
