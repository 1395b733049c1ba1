namespace Lampway;

/// <summary>The service that knows who the player is.</summary>
public interface ISignIn
{
    /// <summary>Somebody has signed in or out. An account that the device remembers is told a moment after the start.</summary>
    event Action StateChanged;

    Account? CurrentUser { get; }

    /// <summary>Lets the player say who he is, if there is a choice.</summary>
    void SignIn(Action<Reply<Account>> replied);

    void SignOut();
}

/// <param name="DisplayName">Empty until he has chosen one.</param>
/// <param name="Country">Its two letters, or empty.</param>
public record Account(string UserId, string DisplayName, string Country);
