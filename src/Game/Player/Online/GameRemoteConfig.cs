using Newtonsoft.Json;

namespace Lampway;

/// <summary>The settings that the server has for all players. Each one is a text.</summary>
public interface IRemoteSettings
{
    void Fetch(Action<Reply<IReadOnlyDictionary<string, string>>> replied);
}

/// <summary>Fetches the remote settings once a run, after the profile is loaded. Until they arrive, defaults apply.</summary>
public class GameRemoteConfig : SingletonMonoDontDestroy<GameRemoteConfig>
{
    // Settings that switch a table of offers to its second variant
    public const string MileageShop = "bl_shop_mileage";
    public const string HeroBundleShop = "bl_hero_bundle";
    public const string SaleBundleShop = "bl_shop_sale_bundle";
    public const string EventBundle = "bl_event_bundle";

    public const string EventSchedule = "event_config";
    public const string TournamentRules = "tournamentconfig";

    IReadOnlyDictionary<string, string>? _values;

    public bool canRemote => _values != null;

    public override void Started() => Run(Fetch());

    /// <summary>True if the setting is switched on. False until the settings have arrived.</summary>
    public static bool IsOn(string key) => !IsNull && Instance.GetValue(key, false);

    /// <summary>The setting, read as JSON. The default if it is missing, empty or not a <typeparamref name="T"/>.</summary>
    public T GetValue<T>(string key, T defaultValue)
    {
        if (_values?.GetValueOrDefault(key) is not { Length: > 0 } text)
            return defaultValue;

        try
        {
            // Switches and whole numbers are read without the JSON serializer, because its first use is slow.
            return defaultValue switch
            {
                bool when bool.TryParse(text, out var on) => (T)(object)on,
                int when int.TryParse(text, out var number) => (T)(object)number,
                _ => (T?)RecordJson.Read(text, typeof(T)) ?? defaultValue,
            };
        }
        catch (JsonException error)
        {
            Log.Once(Severity.Error, $"[RemoteConfig] The value of '{key}' can't be read as {typeof(T).Name}; the default is used", error);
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
        IAPManager.Instance.Init();   // only now, because the settings decide from which tables earlier purchases are granted
    }

    void Use(IReadOnlyDictionary<string, string> values)
    {
        _values = values;
        Log.Info("[RemoteConfig] Fetch completed successfully!");
        Log.Info($"[RemoteConfig] Remote data loaded and ready (last fetch time {TimeManager.Now}).");

        // If the shop's tables aren't loaded yet, loading them will choose the variants anyway.
        if (BaseData.Instance.CheclExistAllLocalData(LocalDataType.ShopSaleBundle))
            DataStorage.Instance.ReadABTestShop();
        if (string.IsNullOrEmpty(values.GetValueOrDefault(TournamentRules)))
            PopUpUtils.ShowNotifyPopup("Can't Load Config Arena");
        UseTournamentRules();
        if (GetValue<EventOnlineConfig?>(EventSchedule, null) is { } schedule)
            EventService.Instance.SetData(schedule);
    }
}
