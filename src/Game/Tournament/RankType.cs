namespace Lampway;

/// <summary>The leagues, from the lowest up. The server says in which one the player is, and -1 for none.</summary>
public enum RankType { Bronze, Silver, Gold, Platinum, Diamond, Elite, Master, King, None }

public static class RankUserData
{
    /// <summary>Whoever has no league yet begins in the lowest.</summary>
    public static RankType GetRankTypeById(int id) => Enum.IsDefined((RankType)id) ? (RankType)id : RankType.Bronze;
}
