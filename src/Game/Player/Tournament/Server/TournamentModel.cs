namespace Lampway;

/// <summary>What the server gets to know of a battle in the tournament.</summary>
public class TournamentModel
{
    /// <summary>Tells it from others on the way to the server, and stays here.</summary>
    public string battle = "";

    public string uid = "", username = "", country = "", group = "", session = "", grand = "";
    public int callwaveearly, playtime, wave, elo, rank;

    /// <summary>Kills by the enemy's id.</summary>
    public Dictionary<int, int> monsterkill = [];

    /// <summary>As <see cref="ConvertUsedHero"/> writes it.</summary>
    public string usedhero = "";

    /// <param name="best">The row that stands there, if any: its score and its wave stay where they are better. All else is of the latest battle.</param>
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

    /// <summary>The same sum that the battle counts while it goes on.</summary>
    public void CalculateElo(TournamentConfig.Score score) =>
        elo = monsterkill.Sum(kills => score.Of(kills.Key) * kills.Value) + callwaveearly * score.score_per_second_call_wave_early;

    /// <summary>Hero and outfit, hero and outfit: "3-0,7-2".</summary>
    public static string ConvertUsedHero(IEnumerable<int> heroes, IReadOnlyDictionary<int, int> outfits) =>
        string.Join(',', heroes.Select(hero => $"{hero}-{outfits.GetValueOrDefault(hero)}"));
}
