using Newtonsoft.Json;

namespace Lampway;

/// <summary>The remote settings that ship with the game. Those in the data folder override them one by one.</summary>
public sealed class LocalRemoteSettings : IRemoteSettings
{
    const string Shipped = "data/remote.json", Own = "remote.json";

    readonly LocalBackend _backend;

    public LocalRemoteSettings(LocalBackend backend)
    {
        _backend = backend;
        Values = new(new JsonSettings(Shipped, World.Current.Content.Load<TextFile>(Shipped)?.Text).Texts);
        foreach (var (key, text) in new JsonSettings(Own, backend.Files.Read(Own)).Texts)
            Values[key] = text;
    }

    /// <summary>The settings that the next fetch will return. Only the fetch adds each event's season and times to the schedule of events.</summary>
    public Dictionary<string, string> Values { get; }

    /// <summary>The rules of the tournament; empty ones if they are missing or can't be read.</summary>
    public TournamentConfig TournamentRules
    {
        get
        {
            try
            {
                return ((TournamentConfig?)RecordJson.Read(Values.GetValueOrDefault(GameRemoteConfig.TournamentRules, ""), typeof(TournamentConfig)))?.Tidy() ?? new();
            }
            catch (JsonException)
            {
                return new();   // the game reports it when it reads the same text
            }
        }
    }

    public void Fetch(Action<Reply<IReadOnlyDictionary<string, string>>> replied) => _backend.Answer(() =>
    {
        var values = new Dictionary<string, string>(Values);
        if (values.TryGetValue(GameRemoteConfig.EventSchedule, out var schedule))
            values[GameRemoteConfig.EventSchedule] = _backend.Get<LocalEventCalendar>().Fill(schedule);
        return new(values);
    }, replied);
}
