namespace Lampway;

/// <summary>The account by which the platform knows the player: the game's own.</summary>
public class PlatformLogin
{
    public bool IsAuthenticated() => Auth.IsUserLoggedIn;

    public string GetLoginProviderString() => Startup.Title;

    /// <param name="callback">Hears whether he is signed in, once that is decided.</param>
    public void Login(Action<bool> callback)
    {
        if (IsAuthenticated())
            callback(true);
        else
            Auth.Instance.SignInGoogle(callback);
    }
}
