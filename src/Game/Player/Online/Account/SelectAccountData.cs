namespace Lampway;

/// <summary>The players among whom somebody is to find himself.</summary>
/// <param name="Answered">Hears once: the account of one, an empty text for somebody new, or null if nobody signs in.</param>
public record SelectAccountData(IReadOnlyList<KnownPlayer> Players, Action<string?> Answered);

/// <summary>Names are given twice, so he also knows himself by his backup.</summary>
/// <param name="BackedUp">When that was, in seconds; null if he has none.</param>
/// <param name="Backup">Null also if it can't be read.</param>
public record KnownPlayer(Account Account, long? BackedUp = null, ProfileSummary? Backup = null);
