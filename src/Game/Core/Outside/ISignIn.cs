namespace Lampway;

/// <summary>The service through which players sign in.</summary>
public interface ISignIn
{
    /// <summary>Called when somebody signs in or out, and once soon after the start, even if the device remembers no account.</summary>
    event Action StateChanged;

    Account? CurrentUser { get; }

    /// <summary>Signs the player in.</summary>
    /// <param name="replied">Gets the account; none if the player cancels or the sign-in fails.</param>
    /// <param name="token">The social network's access token or the platform's code. Other ways need none.</param>
    void SignIn(Action<Reply<Account>> replied, SignInWay way = SignInWay.Choice, string token = "");

    void SignOut();
}

/// <summary>How the sign-in service finds the player's account.</summary>
public enum SignInWay
{
    /// <summary>The player chooses an account, if there is a choice.</summary>
    Choice,

    /// <summary>The player gets a new account.</summary>
    Anonymous,

    SocialNetwork,
    Platform,

    /// <summary>The testers' own account. The service knows its mail address and password from its settings.</summary>
    Testers,
}

/// <summary>An account with which a player can sign in.</summary>
/// <param name="DisplayName">The player's name when this record was made; empty if they had none.</param>
/// <param name="Country">The two letters of the player's country, or empty.</param>
public record Account(string UserId, string DisplayName, string Country);
