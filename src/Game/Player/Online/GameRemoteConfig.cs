using Newtonsoft.Json;

namespace Lampway;

/// <summary>The settings that the server holds for all players, each as a text.</summary>
public interface IRemoteSettings
{
    void Fetch(Action<Reply<IReadOnlyDictionary<string, string>>> replied);
}

/// <summary>Fetches the remote settings once a run, when the profile is loaded. Until they are there, every reader gets its own default.</summary>
public class GameRemoteConfig : SingletonMonoDontDestroy<GameRemoteConfig>
{
    // Each chooses the second variant of a table of offers.
    public const string MileageShop = "bl_shop_mileage";
    public const string HeroBundleShop = "bl_hero_bundle";
    public const string SaleBundleShop = "bl_shop_sale_bundle";
    public const string EventBundle = "bl_event_bundle";

    public const string EventSchedule = "event_config";
    public const string TournamentRules = "tournamentconfig";

    IReadOnlyDictionary<string, string>? _values;

    public bool canRemote => _values != null;

    public override void Started() => Run(Fetch());

    /// <summary>A switch that is off until the settings say otherwise. Asking doesn't start the fetch.</summary>
    public static bool IsOn(string key) => !IsNull && Instance.GetValue(key, false);

    /// <summary>The setting read as JSON; the default if it is missing, empty or no <typeparamref name="T"/>.</summary>
    public T GetValue<T>(string key, T defaultValue)
    {
        if (_values?.GetValueOrDefault(key) is not { Length: > 0 } text)
            return defaultValue;

        try
        {
            // The serializer is slow at its first use, and switches and whole numbers do without it.
            return defaultValue switch
            {
                bool when bool.TryParse(text, out var on) => (T)(object)on,
                int when int.TryParse(text, out var number) => (T)(object)number,
                _ => (T?)RecordJson.Read(text, typeof(T)) ?? defaultValue,
            };
        }
        catch (JsonException error)
        {
            Log.Once(Severity.Error, $"[RemoteConfig] '{key}' is no {typeof(T).Name}; the default is used", error);
            return defaultValue;
        }
    }

    public void UseTournamentRules()
    {
        if (GetValue<TournamentConfig?>(TournamentRules, null) is { } rules)
            TournamentService.Instance.SetConfig(rules);
    }

    IEnumerable<Wait> Fetch()
    {
        yield return Patience.ForBackend();
        yield return Wait.Until(() => BaseUser.Instance.IsDataLoaded);

        Log.Info("[RemoteConfig] Fetching data...");
        Backend.Get<IRemoteSettings>().Fetch(Activate);
    }

    void Activate(Reply<IReadOnlyDictionary<string, string>> reply)
    {
        if (reply.Value != null)
            Use(reply.Value);
        else
            Log.Info($"[RemoteConfig] Fetch encountered an error. ({reply.Status}: the defaults hold for this run)");
        IAPManager.Instance.Init();   // only now: what was paid for earlier comes from the tables that hold
    }

    void Use(IReadOnlyDictionary<string, string> values)
    {
        _values = values;
        Log.Info("[RemoteConfig] Fetch completed successfully!");
        Log.Info($"[RemoteConfig] Remote data loaded and ready (last fetch time {TimeManager.Now}).");

        // If the tables are still to be read, that will choose the variants by itself.
        if (BaseData.Instance.CheclExistAllLocalData(LocalDataType.ShopSaleBundle))
            DataStorage.Instance.ReadABTestShop();
        if (string.IsNullOrEmpty(values.GetValueOrDefault(TournamentRules)))
            PopUpUtils.ShowNotifyPopup("Can't Load Config Arena");
        UseTournamentRules();
        if (GetValue<EventOnlineConfig?>(EventSchedule, null) is { } schedule)
            EventService.Instance.SetData(schedule);
    }
}
