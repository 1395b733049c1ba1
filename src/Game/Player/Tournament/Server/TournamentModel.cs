namespace Lampway;

/// <summary>The result of a tournament battle, as it is sent to the server.</summary>
public class TournamentModel
{
    /// <summary>The battle's unique name. The server stores it from the battle's beginning until it has the result.</summary>
    public string battle = "";

    public string uid = "", username = "", country = "", group = "", session = "", grand = "";
    public int callwaveearly, playtime, wave, elo, rank;

    /// <summary>The gems that the player has collected in the battle. The server doesn't get this.</summary>
    public int gem;

    /// <summary>How many enemies were killed, by the enemy's id.</summary>
    public Dictionary<int, int> monsterkill = [];

    /// <summary>The heroes and their outfits, from <see cref="ConvertUsedHero"/>.</summary>
    public string usedhero = "";

    /// <summary>Returns what to write into the player's row of a leaderboard, which is at that path.</summary>
    /// <param name="best">The row as it is now; null if there is none. Its score and its wave stay if they are better.</param>
    public Dictionary<string, string?> DataFirebase(string path, DataSnapshot? best)
    {
        Dictionary<string, string?> texts = new()
        {
            [$"{path}/callwave-early"] = $"{callwaveearly}",
            [$"{path}/playtime"] = $"{playtime}",
            [$"{path}/uid"] = uid,
            [$"{path}/username"] = username,
            [$"{path}/wave"] = Best("wave", wave),
            [$"{path}/used-hero"] = usedhero,
            [$"{path}/group"] = group,
            [$"{path}/session"] = session,
            [$"{path}/grand"] = grand,
            [$"{path}/elo"] = Best("elo", elo),
            [$"{path}/rank"] = $"{rank}",
            [$"{path}/country"] = country,
        };
        foreach (var (enemy, kills) in monsterkill)
            texts[$"{path}/monster-kill/{enemy}"] = $"{kills}";
        return texts;

        string Best(string name, int own) => $"{Math.Max(own, best?.Int(name, or: 0) ?? 0)}";
    }

    /// <summary>Calculates the score, in the same way as during the battle.</summary>
    public void CalculateElo(TournamentConfig.Score score) =>
        elo = monsterkill.Sum(kills => score.Of(kills.Key) * kills.Value) + callwaveearly * score.score_per_second_call_wave_early;

    /// <summary>The heroes and their outfits as text. "3-0,7-2" is hero 3 with outfit 0, and hero 7 with outfit 2.</summary>
    public static string ConvertUsedHero(IEnumerable<int> heroes, IReadOnlyDictionary<int, int> outfits) =>
        string.Join(',', heroes.Select(hero => $"{hero}-{outfits.GetValueOrDefault(hero)}"));
}
