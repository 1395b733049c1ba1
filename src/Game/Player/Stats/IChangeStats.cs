namespace Lampway;

/// <summary>A skill that permanently changes its hero's stats, which both the hero room and battles show.</summary>
public interface IChangeStats
{
    /// <param name="level">The player's level of the skill. At 0 it isn't learnt, and changes nothing.</param>
    BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level);
}
