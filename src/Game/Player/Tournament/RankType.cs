namespace Lampway;

/// <summary>The tournament's leagues, from the lowest to the highest. The number of a player who has none yet is -1.</summary>
public enum RankType { Bronze, Silver, Gold, Platinum, Diamond, Elite, Master, King, None }

public static class RankUserData
{
    /// <summary>By league: the last place of a group, counted from 1, from which players rise to the next league; 0 if none do.</summary>
    static readonly ImmutableArray<int> Promoted = [8, 7, 6, 6, 5, 4, 3, 0];
    const int LastToStay = 24;

    public const int GroupSize = 30;

    /// <summary>The league with that number. A player who has none yet (-1) counts as Bronze.</summary>
    public static RankType GetRankTypeById(int id) => Enum.IsDefined((RankType)id) ? (RankType)id : RankType.Bronze;

    /// <summary>The league after a season that the player finished at that place of their group, from 1: one up, one down or the same.</summary>
    public static int NextLeague(int league, int place) => place <= Promoted.ElementAtOrDefault(league) ? league + 1 : place > LastToStay ? Math.Max(league - 1, 0) : league;
}
