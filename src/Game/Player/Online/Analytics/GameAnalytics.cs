namespace Lampway;

/// <summary>Reports to the analytics services what the player does. Sends nothing if this build or this player isn't tracked.</summary>
public partial class GameAnalytics
{
    bool _isAllowed, _isStarted, _isAvailable;

    public bool IsOpen => _isAllowed && _isAvailable;

    /// <inheritdoc cref="Backend.IsReady"/>
    public bool FirebaseInitialized { get => Backend.IsReady; private set => Backend.IsReady = value; }

    static IAnalytics Service => Backend.Get<IAnalytics>();

    /// <summary>Null while analytics is closed, so that reports aren't even created.</summary>
    GameAnalytics? WhileOpen => IsOpen ? this : null;

    /// <summary>Null if the player isn't tracked. For the attribution service, which works even if the analytics service isn't available.</summary>
    GameAnalytics? WhileTracked => _isAllowed ? this : null;

    static AnalyticsParameter PlayerId => new("player_id", User.UserInfoData.token_id);

    /// <summary>Opens analytics, or closes it for builds and players that aren't tracked, such as testers. Call it again when that changes.</summary>
    public void Init()
    {
        try
        {
            _isAllowed = MayTrack();
            if (!_isAllowed)
                FirebaseInitialized = true;
            else if (!_isStarted)
                Start();
        }
        catch (Exception error)
        {
            _isAllowed = false;
            FirebaseInitialized = true;
            Log.Exception(error);
        }
    }

    static bool MayTrack()
    {
        if (!User.UserInfoData.IsChin)
            return !LockScene.Instance.IsIgnoreTracking();

        Log.Info("[Analytics] Lock analytics chin");
        return false;
    }

    void Start()
    {
        _isStarted = true;
        Service.Start(isAvailable =>
        {
            _isAvailable = isAvailable;
            FirebaseInitialized |= isAvailable;
            if (isAvailable)
                Log.Info("[Backend] ready");
            else
                Log.Error("[Backend] unavailable on this device; analytics stays closed");
        });
    }

    // If a report fails, it is lost. The player's action must go on.

    void Send(string name, params AnalyticsParameter[] parameters) =>
        World.Current.Guard(this, static it => Service.LogEvent(it.name, it.parameters), (name, parameters));

    /// <summary>Sends the event to the social network, too.</summary>
    void SendWidely(string name, params AnalyticsParameter[] parameters)
    {
        Send(name, parameters);
        if (Backend.Get<ISocialNetwork>() is { IsReady: true } network)
            World.Current.Guard(this, static it => it.network.LogEvent(it.name, it.parameters), (network, name, parameters));
    }

    void Attribute(string name, params AnalyticsParameter[] parameters) =>
        World.Current.Guard(this, static it => Backend.Get<IAttribution>().LogEvent(it.name, it.parameters), (name, parameters));

    void Describe(string name, double value) => World.Current.Guard(this, static it => Service.SetProperty(it.name, $"{it.value:G7}"), (name, value));

    void Identify(string userId) => World.Current.Guard(this, Service.SetUserId, userId);
}
