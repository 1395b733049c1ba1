namespace Lampway;

/// <summary>Gives access to the social network, achievements and analytics, and stores the player's country.</summary>
public class SocialManager : Singleton<SocialManager>
{
    public readonly GameAnalytics analytics = new();
    public readonly FacebookService facebooks = new();

    /// <summary>The player's country as two letters, from the server.</summary>
    public string countryCode { get; private set; } = "us";

    public FacebookService Facebooks => facebooks;
    public IAchievements Achievements => Backend.Get<IAchievements>();

    /// <summary>Calls back at once that nobody is signed in. The player is only asked to sign in when something needs an account.</summary>
    public void Init(Action<bool>? callback)
    {
        Log.Info("[Login] Init social manager");
        callback?.Invoke(false);
    }

    public void SetCountryCode(string? code)
    {
        if (code is { Length: 2 })
            countryCode = code;
    }
}
