using Newtonsoft.Json;

namespace Lampway;

/// <summary>Results that the server doesn't have yet. They outlive the game.</summary>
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

    /// <summary>Stored at once: the game may be closed before the server answers.</summary>
    public static void Keep(TournamentModel result) => Kept = [.. Kept, result];

    /// <summary>The oldest of that player, if any. Those of other sessions have lost their worth and are dropped.</summary>
    public static TournamentModel? Next(string player, string session)
    {
        var (kept, current) = (Kept, Kept.FindAll(result => result.uid != player || result.session == session));
        if (current.Count < kept.Count)
            Kept = current;
        return current.Find(result => result.uid == player);
    }

    /// <summary>The server has it.</summary>
    public static void Drop(TournamentModel sent)
    {
        var kept = Kept;
        kept.RemoveAt(kept.FindIndex(result => result.uid == sent.uid));
        Kept = kept;
    }
}
