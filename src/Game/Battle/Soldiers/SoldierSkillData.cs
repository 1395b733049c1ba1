namespace Lampway;

/// <summary>Heals a soldier whenever an enemy falls near him.</summary>
public class MountainFighterSkill0Data : BaseSkill
{
    public readonly CountColumn healingHealths = new("healing_health");
    public readonly NumberColumn healingRanges = new("healing_range");   // radius

    public override IReadOnlyList<SkillColumn> Shown => [healingHealths];
}

/// <summary>For a while a soldier takes less and deals more.</summary>
public class MountainFighterSkill1Data : CooldownSkill
{
    public readonly NumberColumn effectLifeTimes = new("effect_lifetime");       // seconds
    public readonly PercentColumn reducedDamages = new("reduced_damage");
    public readonly NumberColumn pureDamageBonuses = new("pure_damage_bonus");   // on each blow

    public override IReadOnlyList<SkillColumn> Shown => [reducedDamages, effectLifeTimes, pureDamageBonuses, cooldown];
}

/// <summary>Blows leave marks, which burst with the victim's own resistance.</summary>
public class SilverKnightSkill0Data : BaseSkill
{
    public readonly CountColumn stackCounts = new("stack_count");            // marks to a burst
    public readonly NumberColumn effectLifetimes = new("effect_lifetime");   // seconds from the first
    public readonly PercentColumn damageBonusByMagicResistances = new("damage_bonus_by_magic_resistance");

    public override IReadOnlyList<SkillColumn> Shown => [effectLifetimes, damageBonusByMagicResistances];
}

/// <summary>A wounded soldier strikes faster and steals life.</summary>
public class SilverKnightSkill1Data : BaseSkill
{
    public readonly PercentColumn healthConditions = new("health_condition");   // of his health, below which
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");
    public readonly PercentColumn lifestealBonuses = new("lifesteal_bonus");

    public override IReadOnlyList<SkillColumn> Shown => [healthConditions, aspdBonuses, lifestealBonuses, healthConditions];
}

/// <summary>By chance it takes the place of an attack.</summary>
public abstract class SilvanWarriorSkillData : BaseSkill
{
    public readonly PercentColumn triggerRatios = new("trigger_rate");   // the chance of each plain attack to ready it
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn critChances = new("crit_rate");        // to count double
}

/// <summary>A sweeping blow, harder on the resistant.</summary>
public class SilvanWarriorSkill0Data : SilvanWarriorSkillData
{
    public readonly PercentColumn resistPerConvert = new("percent_convert_resist");

    public override IReadOnlyList<SkillColumn> Shown => [triggerRatios, damage, resistPerConvert];
}

/// <summary>A heavy arrow, harder on the armoured.</summary>
public class SilvanWarriorSkill1Data : SilvanWarriorSkillData
{
    public readonly PercentColumn armorPerConvert = new("percent_convert_armor");

    public override IReadOnlyList<SkillColumn> Shown => [triggerRatios, damage, armorPerConvert];
}
