namespace Lampway;

/// <summary>The leagues, from the lowest up. The server says in which one the player is, and -1 for none.</summary>
public enum RankType { Bronze, Silver, Gold, Platinum, Diamond, Elite, Master, King, None }

public static class RankUserData
{
    /// <summary>So many of a group go up, by league, and whoever is behind that place goes down.</summary>
    static readonly ImmutableArray<int> Promoted = [8, 7, 6, 6, 5, 4, 3, 0];
    const int LastToStay = 24;

    public const int GroupSize = 30;

    /// <summary>Whoever has no league yet begins in the lowest.</summary>
    public static RankType GetRankTypeById(int id) => Enum.IsDefined((RankType)id) ? (RankType)id : RankType.Bronze;

    /// <summary>Where he goes on who ends a season on that place of his group, counted from 1.</summary>
    public static int NextLeague(int league, int place) => place <= Promoted.ElementAtOrDefault(league) ? league + 1 : place > LastToStay ? Math.Max(league - 1, 0) : league;
}
