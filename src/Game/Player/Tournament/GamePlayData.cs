namespace Lampway;

/// <summary>The result of a battle in the tournament.</summary>
public class GamePlayData
{
    /// <summary>How many waves of the tournament battle began.</summary>
    public int wave;

    /// <summary>By how many seconds waves were called early, in total.</summary>
    public int time_call_wave_early;

    /// <summary>The seconds of game time from when the tournament battle began to load until its end.</summary>
    public int play_time;

    /// <summary>How many enemies were killed, by the enemy's id. The battle's score depends on them.</summary>
    public Dictionary<int, int> monster_killed = [];

    public List<int> used_heroes = [];

    /// <summary>The outfits that the heroes wore, by the hero's id.</summary>
    public Dictionary<int, int> used_skin_heroes = [];

    public int Score, Gem;

    /// <summary>The player's highest known score from any season, this battle included.</summary>
    public int BestScore;

    /// <summary>True if the battle's score is higher than the player's best before it.</summary>
    public bool IsNewBest;

    public int EnemyKill => monster_killed.Values.Sum();

    /// <summary>True if the server has the score; false if sending it failed and is repeated later. Null before that, or without a score.</summary>
    public bool? IsPosted;
}
