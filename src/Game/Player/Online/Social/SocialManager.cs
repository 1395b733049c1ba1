namespace Lampway;

/// <summary>Gives access to the social network, achievements and analytics, and knows the player's country.</summary>
public class SocialManager : Singleton<SocialManager>
{
    public readonly GameAnalytics analytics = new();
    public readonly FacebookService facebooks = new();

    /// <summary>The country where the server sees the player, as two letters; "us" if the title screen hasn't learnt it.</summary>
    public string countryCode { get; private set; } = "us";

    public FacebookService Facebooks => facebooks;

    /// <summary>The player's sign-in with the platform on which the game runs.</summary>
    public PlatformLogin Logins { get; } = new PlatformLoginGooglePlayGame();

    public IAchievements Achievements => Backend.Get<IAchievements>();

    /// <summary>Calls back at once with false, because nobody has to sign in when the game starts.</summary>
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
