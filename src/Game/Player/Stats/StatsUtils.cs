namespace Lampway;

/// <summary>The limits of units' stats, and formulas for attack speed, cooldowns and experience.</summary>
public static class StatsUtils
{
    public const float MIN_RESPAWN_TIME = 1;          // the shortest respawn time of a hero, in seconds
    public const float MIN_SKILL_COOLDOWN_TIME = 1;   // the shortest cooldown of a hero's skill, in seconds
    public const float MAX_SKILL_COOLDOWN_REDUCTION_PERCENT = 0.7f;
    public const float MAX_ATTACK_SPEED = 0.1667f;   // the shortest time between two attacks, in seconds
    public const float MAX_ATTACK_SPEED1 = 6;        // the longest time between two attacks, in seconds
    public const float MIN_MOVE_SPEED = 0.1f, MIN_SKILL_COOLDOWN_REDUCE = 0.2f;
    [Kept] public const float MIN_COST = 0;

    public static float ClampAttackSpeed(float value) => Math.Clamp(value, MAX_ATTACK_SPEED, MAX_ATTACK_SPEED1);
    public static float ClampRespawnTime(float value) => Math.Max(value, MIN_RESPAWN_TIME);
    public static float ClampSkillCooldownTime(float value) => Math.Max(value, MIN_SKILL_COOLDOWN_TIME);
    public static float ClampSkillCooldownReductionPercent(float value) => Math.Min(value, MAX_SKILL_COOLDOWN_REDUCTION_PERCENT);
    public static float ClampSkillCooldownReduction(float value) => Math.Max(value, MIN_SKILL_COOLDOWN_REDUCE);
    public static float ClampMovespeed(float value) => Math.Max(value, MIN_MOVE_SPEED);
    public static float ClampDamage(float value) => Math.Max(value, 1);
    public static float ClampHealth(float health) => Math.Max(health, 1);
    [Kept] public static int ClampCost(float value) => (int)Math.Max(value, MIN_COST);

    /// <summary>Limits the value of a stat. Armour, resistance, critical hits, life steal, range and regeneration have no limits.</summary>
    [Kept]
    public static float ClampStat(StatType statType, float valueCurrent)
    {
        if (!Enum.IsDefined(statType))
            Log.Error($"[Stat] Not implement: {statType}");

        return statType switch
        {
            StatType.HEALTH => ClampHealth(valueCurrent),
            StatType.DAMAGE => ClampDamage(valueCurrent),
            StatType.TIME_RESPAWN => ClampRespawnTime(valueCurrent),
            StatType.MOVE_SPEED => ClampMovespeed(valueCurrent),
            StatType.ATTACK_SPEED => ClampAttackSpeed(valueCurrent),
            StatType.SKILL_COOLDOWN => ClampSkillCooldownReductionPercent(valueCurrent),
            _ => valueCurrent,
        };
    }

    // How much of a bonus, or of a loss (below 0), can be added to a stat's present value without passing the stat's limits.
    public static float GetBonusDamageClaim(float valueBonus, float damageCurrent) => ClampDamage(damageCurrent + valueBonus) - damageCurrent;
    public static float GetClampBonusHealth(float affectValue, float health) => ClampHealth(health + affectValue) - health;
    public static float GetClampBonusMoveSpeed(float affectValue, float value) => ClampMovespeed(value + affectValue) - value;
    public static float GetClampBonusAttackSpeed(float affectValue, float value) => ClampAttackSpeed(value + affectValue) - value;

    /// <summary>How much shorter the time between attacks is, as a fraction, if a unit attacks that much faster: a third for 0.5.</summary>
    public static float GetAttackSpeedIncreasePercent(float increasePercent) => 1 - 1 / (Math.Abs(increasePercent) + 1);

    /// <summary>How many seconds shorter the time between attacks is, if a unit attacks that much faster.</summary>
    public static float GetAttackSpeedIncrease(float increasePercent, float attackSpeed) => GetAttackSpeedIncreasePercent(increasePercent) * attackSpeed;

    public static float CalculateReduceSkillCooldown(float cooldown, float cooldownReducePercent) =>
        ClampSkillCooldownTime((1 - cooldownReducePercent) * cooldown);

    /// <summary>The total experience with which a hero of that level reaches the next one.</summary>
    public static float GetExpHeroUpLevel(int level) => level < 1 ? 0 : 2 * MathF.Pow(level + 1, 4);

    /// <summary>The price of a level, times the share of its experience that the hero still lacks: from 0 to 1.</summary>
    [Kept] public static int GetHeroUpLevelPrice(int price, float remainingExpPercent) => (int)MathF.Round(price * remainingExpPercent);

    /// <summary>By how many seconds a VIP level shortens the heroes' respawn time: always 0.</summary>
    public static float GetRespawnTimeBonusFromVip() => 0;

    [Kept]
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
