namespace Lampway;

/// <summary>A player's row on a leaderboard of the tournament: their score (`elo`), league (`rank`), best wave and heroes.</summary>
public class RankModel
{
    public string uid = "", username = "", country = "";
    public int elo, wave, rank;

    /// <summary>The player's place in the grand season, from 0. Known only in the player's own row there; elsewhere -1.</summary>
    public int index = -1;

    /// <summary>How many players the grand season has. Known only in the player's own row there; elsewhere 0.</summary>
    public int total;

    public List<int> usedHero = [];

    /// <summary>The outfits that the heroes wore, by the hero's id.</summary>
    public Dictionary<int, int> heroSkill = [];

    /// <summary>Reads a row. If its score, wave or heroes are damaged, logs that and returns null.</summary>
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

        Log.Warning("[Tournament] A row of a leaderboard can't be read and is left out");
        return null;

        bool TryRead(string name, ref int number) => row.Text(name) is not { } text || int.TryParse(text, out number);
    }

    /// <summary>Reads heroes and their outfits from a text like "3-0,7-2". False if the text is damaged.</summary>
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
