namespace Lampway;

/// <summary>A skill that has a cooldown to show in the hero room.</summary>
public interface IHasCooldown
{
    CooldownStats GetCooldownStats();
}

/// <summary>The cooldown of a skill at each level, shortened by the hero's cooldown reduction.</summary>
public class CooldownStats(IReadOnlyList<float> baseCooldowns)
{
    readonly float[] _baseCooldowns = [.. baseCooldowns], _cooldowns = [.. baseCooldowns];

    public IReadOnlyList<float> cooldowns => _cooldowns;

    /// <summary>Shortens the cooldowns of the table by this fraction, instead of any earlier one.</summary>
    public void ApplyStats(float reductionPercent)
    {
        for (var row = 0; row < _cooldowns.Length; row++)
            _cooldowns[row] = StatsUtils.CalculateReduceSkillCooldown(_baseCooldowns[row], reductionPercent);
    }

    [Kept] public void Reset() => _baseCooldowns.CopyTo(_cooldowns, 0);

    /// <summary>The cooldown at the player's level of the skill. If they haven't learnt it, that of the first level.</summary>
    public float GetCooldownForHeroRoom(int level) => _cooldowns[Math.Max(level - 1, 0)];
}
