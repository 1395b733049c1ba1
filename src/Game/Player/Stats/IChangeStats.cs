namespace Lampway;

/// <summary>A skill that changes its hero's total stats, so that the hero room shows the change, too.</summary>
public interface IChangeStats
{
    /// <summary>Returns only what the skill adds to the hero's stats, not their new values.</summary>
    /// <param name="level">The player's level of the skill. At 0 it isn't learnt, and changes nothing.</param>
    BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level);
}
