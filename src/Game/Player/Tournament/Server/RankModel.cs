namespace Lampway;

/// <summary>A row of a board: somebody's best score, and with whom he won it.</summary>
public class RankModel
{
    public string uid = "", username = "", country = "";
    public int elo, wave, rank;

    /// <summary>His place in the grand season, from 0, and of how many; the server counts them.</summary>
    public int index = -1, total;

    public List<int> usedHero = [];

    /// <summary>What each of them wore.</summary>
    public Dictionary<int, int> heroSkill = [];

    /// <summary>Null if the row is damaged: that is logged, and the others still stand.</summary>
    public static RankModel? Read(DataSnapshot row)
    {
        var read = new RankModel
        {
            uid = row.Text("uid") ?? "",
            username = row.Text("username") ?? "",
            country = row.Text("country") ?? "",
            index = row.Int("index", or: -1),
            total = row.Int("total", or: 0),
            rank = row.Int("rank", or: 0),
        };
        if (TryRead("elo", ref read.elo) && TryRead("wave", ref read.wave) && read.TryReadHeroes(row.Text("used-hero") ?? ""))
            return read;

        Log.Warning($"[Tournament] A row of a board can't be read and is left out: {read.uid}");
        return null;

        bool TryRead(string name, ref int number) => row.Text(name) is not { } text || int.TryParse(text, out number);
    }

    /// <summary>As "3-0,7-2": hero and outfit, hero and outfit.</summary>
    bool TryReadHeroes(string text)
    {
        foreach (var pair in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (pair.Split('-') is not [var hero, var skin] || !int.TryParse(hero, out var id) || !int.TryParse(skin, out var worn) || !heroSkill.TryAdd(id, worn))
                return false;
            usedHero.Add(id);
        }
        return true;
    }
}
