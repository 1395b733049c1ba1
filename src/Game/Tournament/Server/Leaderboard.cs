namespace Lampway;

/// <summary>One of the tournament's boards.</summary>
public sealed class Leaderboard
{
    /// <summary>The best first. An empty list if there is no answer.</summary>
    public void GetTop(Action<IReadOnlyList<RankModel>> callback) => callback([]);

    /// <summary>The player's own row; null if he has none.</summary>
    public void GetDataByUID(Action<RankModel?> callback) => callback(null);
}
