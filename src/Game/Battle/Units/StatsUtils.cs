namespace Lampway;

/// <summary>The limits of each stat, and the sums that keep within them.</summary>
public static class StatsUtils
{
    public const float MIN_RESPAWN_TIME = 1, MIN_SKILL_COOLDOWN_TIME = 1;   // seconds
    public const float MAX_SKILL_COOLDOWN_REDUCTION_PERCENT = 0.7f;
    public const float MAX_ATTACK_SPEED = 0.1667f, MAX_ATTACK_SPEED1 = 6;   // the shortest and the longest time between attacks

    public static float ClampAttackSpeed(float value) => Math.Clamp(value, MAX_ATTACK_SPEED, MAX_ATTACK_SPEED1);
    public static float ClampRespawnTime(float value) => Math.Max(value, MIN_RESPAWN_TIME);
    public static float ClampSkillCooldownTime(float value) => Math.Max(value, MIN_SKILL_COOLDOWN_TIME);
    public static float ClampSkillCooldownReductionPercent(float value) => Math.Min(value, MAX_SKILL_COOLDOWN_REDUCTION_PERCENT);

    /// <summary>The share of its time between attacks that a unit saves by attacking so much faster: a third for 0.5.</summary>
    public static float GetAttackSpeedIncreasePercent(float increasePercent) => 1 - 1 / (Math.Abs(increasePercent) + 1);

    /// <summary>The same in seconds.</summary>
    public static float GetAttackSpeedIncrease(float increasePercent, float attackSpeed) => GetAttackSpeedIncreasePercent(increasePercent) * attackSpeed;

    public static float CalculateReduceSkillCooldown(float cooldown, float cooldownReducePercent) =>
        ClampSkillCooldownTime((1 - cooldownReducePercent) * cooldown);

    /// <summary>All the experience that a hero has earned when that level ends.</summary>
    public static float GetExpHeroUpLevel(int level) => level < 1 ? 0 : 2 * MathF.Pow(level + 1, 4);

    /// <summary>Patrons wait as long as everybody else.</summary>
    public static float GetRespawnTimeBonusFromVip() => 0;

    public static StatValueType GetStatValueType(StatType statType) => statType switch
    {
        StatType.HEALTH => StatValueType.HP,
        StatType.MOVE_SPEED => StatValueType.MOVE_SPEED,
        StatType.ATTACK_SPEED => StatValueType.ATTACK_SPEED,
        StatType.ARMOR => StatValueType.DEFENSE,
        StatType.RESISTANCE => StatValueType.RESISTANCE,
        StatType.DAMAGE => StatValueType.ATTACK_DAMAGE,
        StatType.CRIT_RATE => StatValueType.CRIT_RATE,
        StatType.CRIT_DAMAGE => StatValueType.CRIT_DAMAGE,
        StatType.LIFE_STEAL => StatValueType.LIFE_STEAL,
        StatType.ATTACK_RANGE => StatValueType.ATTACK_RANGE,
        StatType.HP_REGEN => StatValueType.HP_REGEN,
        StatType.TIME_RESPAWN => StatValueType.RESPAWN_TIME,
        StatType.SKILL_COOLDOWN => StatValueType.SKILL_COOLDOWN,
        _ => StatValueType.NONE,
    };
}
