namespace Lampway;

/// <summary>The known players, from whom somebody who signs in chooses themselves.</summary>
/// <param name="Answered">Called once: with the id of the chosen account, an empty text for a new player, or null if nobody signs in.</param>
public record SelectAccountData(IReadOnlyList<KnownPlayer> Players, Action<string?> Answered);

/// <summary>A player who can sign in, and a backup of theirs, which tells players of the same name apart.</summary>
/// <param name="BackedUp">When the backup was made, in seconds since 1970; null if there is none.</param>
/// <param name="Backup">What the backup contains; null if there is none or it can't be read.</param>
public record KnownPlayer(Account Account, long? BackedUp = null, ProfileSummary? Backup = null);
