namespace Lampway;

/// <summary>Heals a soldier when an enemy dies near him.</summary>
public class MountainFighterSkill0Data : BaseSkill
{
    public readonly CountColumn healingHealths = new("healing_health");
    public readonly NumberColumn healingRanges = new("healing_range");   // how near the enemy must die, in world units

    public override IReadOnlyList<SkillColumn> Shown => [healingHealths];
}

/// <summary>For a while, a soldier takes less damage and deals more.</summary>
public class MountainFighterSkill1Data : CooldownSkill
{
    public readonly NumberColumn effectLifeTimes = new("effect_lifetime");       // seconds that the skill works
    public readonly PercentColumn reducedDamages = new("reduced_damage");
    public readonly NumberColumn pureDamageBonuses = new("pure_damage_bonus");   // damage added to each hit, which ignores armour and resistance

    public override IReadOnlyList<SkillColumn> Shown => [reducedDamages, effectLifeTimes, pureDamageBonuses, cooldown];
}

/// <summary>Attacks leave marks that burst. The more resistance the victim has, the more this hurts.</summary>
public class SilverKnightSkill0Data : BaseSkill
{
    public readonly CountColumn stackCounts = new("stack_count");            // marks until they burst
    public readonly NumberColumn effectLifetimes = new("effect_lifetime");   // seconds that the marks last from the first on; half on a boss
    public readonly PercentColumn damageBonusByMagicResistances = new("damage_bonus_by_magic_resistance");

    public override IReadOnlyList<SkillColumn> Shown => [effectLifetimes, damageBonusByMagicResistances];
}

/// <summary>A badly hurt soldier attacks faster and steals life.</summary>
public class SilverKnightSkill1Data : BaseSkill
{
    public readonly PercentColumn healthConditions = new("health_condition");   // share of the soldier's health below which this works
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");
    public readonly PercentColumn lifestealBonuses = new("lifesteal_bonus");

    public override IReadOnlyList<SkillColumn> Shown => [healthConditions, aspdBonuses, lifestealBonuses, healthConditions];
}

/// <summary>A skill that replaces an attack by chance.</summary>
public abstract class SilvanWarriorSkillData : BaseSkill
{
    public readonly PercentColumn triggerRatios = new("trigger_rate");   // the chance that a plain blow (for an arrow: a shot) makes the skill ready
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn critChances = new("crit_rate");        // the chance that a soldier's special hit deals double damage
}

/// <summary>A sweeping attack. The more resistance an enemy has, the more it hurts.</summary>
public class SilvanWarriorSkill0Data : SilvanWarriorSkillData
{
    public readonly PercentColumn resistPerConvert = new("percent_convert_resist");

    public override IReadOnlyList<SkillColumn> Shown => [triggerRatios, damage, resistPerConvert];
}

/// <summary>A heavy arrow. A share of its target's armour is added to the damage.</summary>
public class SilvanWarriorSkill1Data : SilvanWarriorSkillData
{
    public readonly PercentColumn armorPerConvert = new("percent_convert_armor");

    public override IReadOnlyList<SkillColumn> Shown => [triggerRatios, damage, armorPerConvert];
}
