namespace Lampway;

/// <summary>How a battle in the tournament went.</summary>
public class GamePlayData
{
    /// <summary>Those that began.</summary>
    public int wave;

    /// <summary>Seconds that waves were called early, and that the battle took.</summary>
    public int time_call_wave_early, play_time;

    /// <summary>Kills by the enemy's id.</summary>
    public Dictionary<int, int> monster_killed = [];

    public List<int> used_heroes = [];

    /// <summary>What each of them wore.</summary>
    public Dictionary<int, int> used_skin_heroes = [];

    public int Score, Gem;

    /// <summary>The player's best, this battle included.</summary>
    public int BestScore;

    /// <summary>He has never had as many points.</summary>
    public bool IsNewBest;

    public int EnemyKill => monster_killed.Values.Sum();

    /// <summary>Whether the server has the score. Null until it has answered; if it refuses, the result is kept and sent later.</summary>
    public bool? IsPosted;
}
