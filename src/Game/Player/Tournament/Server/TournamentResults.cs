using Newtonsoft.Json;

namespace Lampway;

/// <summary>Results that the server doesn't have yet, and what the running battle is worth so far. They outlive the game.</summary>
public static class TournamentResults
{
    static SettingsStore Settings => World.Current.Settings;

    static List<TournamentModel> Kept
    {
        get
        {
            try
            {
                return (List<TournamentModel>?)RecordJson.Read(Settings.Get(PlayerPrefsConstants.TOURNAMENT_RESULTS, ""), typeof(List<TournamentModel>)) ?? [];
            }
            catch (JsonException damage)
            {
                Log.Exception(new InvalidDataException("[Tournament] The results that wait for the server can't be read and are dropped", damage));
                return [];
            }
        }
        set => Settings.Set(PlayerPrefsConstants.TOURNAMENT_RESULTS, RecordJson.Write(value));
    }

    /// <summary>In the place of what was kept of that battle before.</summary>
    public static void Keep(TournamentModel result) => Kept = [.. Kept.Where(it => it.battle != result.battle), result];

    /// <summary>From when it opens, something is kept of each battle until the server has its result.</summary>
    public static bool Holds(string battle) => Kept.Exists(it => it.battle == battle);

    /// <summary>The oldest of that player, if any. Those of other sessions have lost their worth and are dropped.</summary>
    /// <param name="underWay">The battle that has yet to come to its end.</param>
    public static TournamentModel? Next(string player, string session, string? underWay = null)
    {
        var kept = Kept;
        var current = kept.FindAll(result => result.uid != player || result.session == session);
        if (current.Count < kept.Count)
            Kept = current;
        return current.Find(result => result.uid == player && result.battle != underWay);
    }

    /// <summary>The server has it.</summary>
    public static void Drop(TournamentModel sent) => Kept = Kept.FindAll(result => result.battle != sent.battle);
}
