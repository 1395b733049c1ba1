namespace Lampway;

/// <summary>The hub of the social services and of analytics, which also knows the player's country.</summary>
public class SocialManager : Singleton<SocialManager>
{
    public readonly GameAnalytics analytics = new();
    public readonly FacebookService facebooks = new();

    /// <summary>Two letters, as the server last reported them.</summary>
    public string countryCode { get; private set; } = "us";

    public FacebookService Facebooks => facebooks;
    public IAchievements Achievements => Backend.Get<IAchievements>();

    /// <summary>Answers at once that nobody is signed in: the player is asked only when something needs an account.</summary>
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
