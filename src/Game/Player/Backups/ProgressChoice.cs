namespace Lampway;

/// <summary>A state of the player's progress with which he can play on.</summary>
/// <param name="Backup">Null for what is here.</param>
public record ProgressChoice(ProfileSummary Profile, string Origin, FoundBackup? Backup);

/// <summary>What is asked, among which, and who hears the answer. With null, all shall be left as it is.</summary>
/// <param name="Choices">Two or more.</param>
public record RequirePopBackupData(string Question, IReadOnlyList<ProgressChoice> Choices, Action<ProgressChoice?>? callbackBackup);
