namespace Lampway;

/// <summary>The leagues, from the lowest to the highest. The server decides the player's; -1 means none.</summary>
public enum RankType { Bronze, Silver, Gold, Platinum, Diamond, Elite, Master, King, None }

public static class RankUserData
{
    /// <summary>How many players of a group are promoted, by league. Those behind place <see cref="LastToStay"/> are relegated.</summary>
    static readonly ImmutableArray<int> Promoted = [8, 7, 6, 6, 5, 4, 3, 0];
    const int LastToStay = 24;

    public const int GroupSize = 30;

    /// <summary>The league with that number. Players without a league begin in the lowest.</summary>
    public static RankType GetRankTypeById(int id) => Enum.IsDefined((RankType)id) ? (RankType)id : RankType.Bronze;

    /// <summary>The next league of a player who finishes a season at that place of their group, counted from 1.</summary>
    public static int NextLeague(int league, int place) => place <= Promoted.ElementAtOrDefault(league) ? league + 1 : place > LastToStay ? Math.Max(league - 1, 0) : league;
}
