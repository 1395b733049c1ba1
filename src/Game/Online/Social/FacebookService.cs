namespace Lampway;

/// <summary>The social network on which the game has its page.</summary>
public interface ISocialNetwork
{
    bool IsReady { get; }

    void Start(Action ready);

    /// <summary>Tells it that the player has come to the game.</summary>
    void ReportActivation();

    void LogEvent(string name, params IReadOnlyList<AnalyticsParameter> parameters);
}

/// <summary>The game's side of the social network.</summary>
public class FacebookService
{
    public void InitFB()
    {
        var network = Backend.Get<ISocialNetwork>();
        if (network.IsReady)
            network.ReportActivation();
        else
            network.Start(ready: network.ReportActivation);
    }
}
