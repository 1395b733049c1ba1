namespace Lampway;

/// <summary>The one way by which the game reports what the player does. While it is closed, nothing is sent.</summary>
public partial class GameAnalytics
{
    bool _isAllowed, _isStarted, _isAvailable;

    public bool IsOpen => _isAllowed && _isAvailable;

    /// <inheritdoc cref="Backend.IsReady"/>
    public bool FirebaseInitialized { get => Backend.IsReady; private set => Backend.IsReady = value; }

    static IAnalytics Service => Backend.Get<IAnalytics>();

    /// <summary>Null while closed: then a report isn't even put together.</summary>
    GameAnalytics? WhileOpen => IsOpen ? this : null;

    /// <summary>The attribution service works also where the backend doesn't.</summary>
    GameAnalytics? WhileTracked => _isAllowed ? this : null;

    static AnalyticsParameter PlayerId => new("player_id", User.UserInfoData.token_id);

    /// <summary>Opens analytics, unless this build or this player isn't tracked. Call it again when that may have changed.</summary>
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

    // A report that fails is lost, and must not take the player's action with it.

    void Send(string name, params AnalyticsParameter[] parameters) =>
        World.Current.Guard(this, static it => Service.LogEvent(it.name, it.parameters), (name, parameters));

    /// <summary>The social network hears of it, too.</summary>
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
