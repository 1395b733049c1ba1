namespace Lampway;

/// <summary>The one way by which the game reports what the player does. While it is closed, nothing is sent.</summary>
public partial class GameAnalytics
{
    bool _isAllowed, _isStarted, _isAvailable;

    public bool IsOpen => _isAllowed && _isAvailable;

    /// <summary>The other services need wait no longer: the backend is ready, or analytics does without it.</summary>
    public bool FirebaseInitialized { get; private set; }

    static IAnalytics Service => Backend.Get<IAnalytics>();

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
            (_isAllowed, FirebaseInitialized) = (false, true);
            Log.Exception(error);
        }
    }

    /// <summary>Whole numbers and texts are named by their place, "Param0" and so on; ready parameters keep their names; all else is left out.</summary>
    public void LogEvent(string name, params object?[]? arguments)
    {
        if (arguments != null)
            Send(service => service.LogEvent(name, ParametersOf(arguments)));
    }

    public void LogProperty(string name, float value) => Send(service => service.SetProperty(name, value.ToString("G7")));

    /// <summary>Something was bought, earned or, with a negative quantity, spent.</summary>
    public void LogResource(string category, string branch, int itemId, double quantity, double remain, string source, string sourceId, bool isPurchase)
    {
        if (IsOpen && source == "")
            Log.Error("[Analytics] Source null");
        if (!isPurchase && quantity == 0)
            return;

        Send(service => service.LogEvent(AnalyticsConstants.resource_update,
        [
            new("type", isPurchase ? "buy" : quantity > 0 ? "earn" : "spend"), new("item_category", category), new("item_name", branch),
            new("item_id", itemId), new("value", Math.Abs(quantity)), new("remaining", remain), new("source", source), new("source_id", sourceId),
        ]));
    }

    public void TapToPlay() => LogEvent(AnalyticsConstants.tap_to_start);

    public void Login(string userId)
    {
        LogEvent(AnalyticsConstants.login);
        Send(service => service.SetUserId(userId));
    }

    public void FirstOpen()
    {
        LogEvent(AnalyticsConstants.ANALYTICS_EVENT_FIRST_OPEN);
        if (IsOpen && Backend.Get<ISocialNetwork>() is { IsReady: true } network)
            network.LogEvent(AnalyticsConstants.ANALYTICS_EVENT_FIRST_OPEN);
    }

    static bool MayTrack()
    {
        if (!BaseUser.Instance.UserInfoData.IsChin)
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
    void Send(Action<IAnalytics> report)
    {
        if (IsOpen)
            World.Current.Guard(this, report, Service);
    }

    static List<AnalyticsParameter> ParametersOf(object?[] arguments)
    {
        List<AnalyticsParameter> parameters = [];
        for (var i = 0; i < arguments.Length; i++)
        {
            if (arguments[i] is AnalyticsParameter ready)
                parameters.Add(ready);
            else if (arguments[i] is string text)
                parameters.Add(new($"Param{i}", text));
            else if (arguments[i] is int or long)
                parameters.Add(new($"Param{i}", Convert.ToInt64(arguments[i])));
        }
        return parameters;
    }
}
