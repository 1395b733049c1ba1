namespace Lampway;

/// <summary>The service through which players sign in.</summary>
public interface ISignIn
{
    /// <summary>Called when somebody signs in or out. If the device remembers an account, this happens a moment after the start.</summary>
    event Action StateChanged;

    Account? CurrentUser { get; }

    /// <summary>Lets the player choose an account, if there is a choice.</summary>
    void SignIn(Action<Reply<Account>> replied);

    void SignOut();
}

/// <param name="DisplayName">Empty until the player has chosen a name.</param>
/// <param name="Country">The country's two letters, or empty.</param>
public record Account(string UserId, string DisplayName, string Country);
