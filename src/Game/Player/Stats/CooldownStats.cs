namespace Lampway;

/// <summary>A skill whose cooldown the hero room shows.</summary>
public interface IHasCooldown
{
    CooldownStats GetCooldownStats();
}

/// <summary>The seconds that a skill takes to come back at each level, shortened by its hero's cooldown reduction.</summary>
public class CooldownStats(IReadOnlyList<float> baseCooldowns)
{
    readonly float[] _baseCooldowns = [.. baseCooldowns], _cooldowns = [.. baseCooldowns];

    public IReadOnlyList<float> cooldowns => _cooldowns;

    /// <param name="reductionPercent">A fraction. It takes the place of any earlier one.</param>
    public void ApplyStats(float reductionPercent)
    {
        for (var row = 0; row < _cooldowns.Length; row++)
            _cooldowns[row] = StatsUtils.CalculateReduceSkillCooldown(_baseCooldowns[row], reductionPercent);
    }

    [Kept] public void Reset() => _baseCooldowns.CopyTo(_cooldowns, 0);

    /// <summary>At the player's level; a skill that isn't learned shows its first.</summary>
    public float GetCooldownForHeroRoom(int level) => _cooldowns[Math.Max(level - 1, 0)];
}
