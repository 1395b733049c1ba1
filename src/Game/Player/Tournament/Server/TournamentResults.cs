using Newtonsoft.Json;

namespace Lampway;

/// <summary>
/// Stores results of tournament battles until the server has them or their session is over. That of a running battle is stored anew each second,
/// so it counts and is paid even if the program ends.
/// </summary>
public static class TournamentResults
{
    const string Source = "tournament_play";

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
                Settings.Delete(PlayerPrefsConstants.TOURNAMENT_RESULTS);
                return [];
            }
        }
        set => Settings.Set(PlayerPrefsConstants.TOURNAMENT_RESULTS, RecordJson.Write(value));
    }

    /// <summary>Stores a result, instead of any earlier one for the same battle.</summary>
    public static void Keep(TournamentModel result) => Kept = [.. Kept.Where(it => it.battle != result.battle), result];

    /// <summary>True if a result of the battle is stored, as is the case from the battle's beginning until the result is sent or outdated.</summary>
    public static bool Holds(string battle) => Kept.Exists(it => it.battle == battle);

    /// <summary>
    /// Grants the player the gems of their stored results, each once, and remembers their best score. A result without a point earns nothing.
    /// </summary>
    /// <param name="underWay">A battle that hasn't ended yet. Its result is left out.</param>
    public static void Pay(string player, string? underWay = null)
    {
        foreach (var result in Kept.Where(it => it.uid == player && it.battle != underWay && it.elo > 0 && !Receipts.SeasonRewards.Holds(NoteOf(it))))
        {
            Receipts.SeasonRewards.Settle(NoteOf(result), grant: () =>
            {
                var record = TournamentService.Instance.Data;
                RewardUtils.AddData(new BaseItem(0, result.gem, ItemType.Ruby), isSaveData: true, Source);
                record.bestScore = Math.Max(record.bestScore, result.elo);
                record.CanReceive = true;
                record.AddStackSaveData();
            }, tell: () => { });
        }
    }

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

    static string NoteOf(TournamentModel result) => $"{result.uid}/{result.battle}";
}
