namespace Lampway;

/// <summary>The result of a battle in the tournament.</summary>
public class GamePlayData
{
    /// <summary>How many waves began.</summary>
    public int wave;

    /// <summary>The seconds by which waves were called early, in all, and how long the battle lasted.</summary>
    public int time_call_wave_early, play_time;

    /// <summary>How many enemies were killed, by the enemy's id.</summary>
    public Dictionary<int, int> monster_killed = [];

    public List<int> used_heroes = [];

    /// <summary>The outfits that the heroes wore, by the hero's id.</summary>
    public Dictionary<int, int> used_skin_heroes = [];

    public int Score, Gem;

    /// <summary>The player's best score, including this battle.</summary>
    public int BestScore;

    /// <summary>True if this is the player's highest score ever.</summary>
    public bool IsNewBest;

    public int EnemyKill => monster_killed.Values.Sum();

    /// <summary>True if the server has the score, false if it refused. Null until it answers. A refused result is kept and sent later.</summary>
    public bool? IsPosted;
}
