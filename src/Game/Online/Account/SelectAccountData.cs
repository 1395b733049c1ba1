namespace Lampway;

/// <summary>The accounts among which somebody is to find his own.</summary>
/// <param name="Answered">Hears once: the id of one, an empty text for somebody new, or null if nobody signs in.</param>
public record SelectAccountData(IReadOnlyList<Account> Accounts, Action<string?> Answered);
