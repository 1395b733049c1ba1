namespace Lampway;

/// <summary>A skill that changes its hero's stats for good, in the hero room as in battle.</summary>
public interface IChangeStats
{
    /// <param name="level">The player's: at 0 the skill isn't learned and changes nothing.</param>
    BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level);
}
