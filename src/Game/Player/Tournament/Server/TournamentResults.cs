using Newtonsoft.Json;

namespace Lampway;

/// <summary>
/// Stores results of tournament battles until the server has them or their session is over. That of a running battle is stored anew with each wave,
/// so it counts even if the program ends.
/// </summary>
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

    /// <summary>Stores a result, instead of any earlier one for the same battle.</summary>
    public static void Keep(TournamentModel result) => Kept = [.. Kept.Where(it => it.battle != result.battle), result];

    /// <summary>True if a result of the battle is stored, as is the case from the battle's beginning until the result is sent or outdated.</summary>
    public static bool Holds(string battle) => Kept.Exists(it => it.battle == battle);

    /// <summary>Returns the player's oldest result for that session; null if there is none. Deletes their results from other sessions.</summary>
    /// <param name="underWay">A battle that hasn't ended yet. Its result is left out.</param>
    public static TournamentModel? Next(string player, string session, string? underWay = null)
    {
        var kept = Kept;
        var current = kept.FindAll(result => result.uid != player || result.session == session);
        if (current.Count < kept.Count)
            Kept = current;
        return current.Find(result => result.uid == player && result.battle != underWay);
    }

    /// <summary>Deletes a result that the server has received.</summary>
    public static void Drop(TournamentModel sent) => Kept = Kept.FindAll(result => result.battle != sent.battle);
}
