namespace Lampway;

/// <summary>A volley of arrows that roots enemies, and hurts them more if they have lost more health.</summary>
public class BlackwoodWardenSkill0Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpConvert = new("convert_per");     // share of the health that the victim has lost, added to the damage
    public readonly NumberColumn timeRooting = new("time_rooting");   // seconds that the victims are rooted; bosses half as long
    public readonly NumberColumn duration = new("duration");          // seconds that the thorns where the volley lands hurt enemies that touch them

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpConvert, timeRooting];
}

/// <summary>An arrow that hurts more if its victim deals more damage itself, and leaves a bleeding wound.</summary>
public class BlackwoodWardenSkill1Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkConvert = new("convert_per");         // share of the victim's own highest damage, added to the arrow's
    public readonly NumberColumn hpBleed = new("hp_bleed");                   // damage per second while the victim bleeds
    public readonly NumberColumn timeBleed = new("time_bleed");               // seconds that the victim bleeds; bosses half as long
    public readonly PercentColumn reduceAtkPer = new("reduce_atk_percent");   // share by which the wound lowers the victim's own damage

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkConvert, timeBleed, hpBleed, reduceAtkPer, cooldown];
}

/// <summary>During the tower's other skill, Winning Streak, every few hits on the same enemy add damage that grows with its armour.</summary>
public class RoyalSentinelSkillData0 : BaseSkill
{
    public readonly NumberColumn bonusAttackIndex = new("bonus_attack_index");   // how many hits in a row on one enemy bring the extra damage
    public readonly PercentColumn bonusDamageByArmor = new("bonus_damage_by_armor");
    public readonly DamageTypeColumn damageType = new("damage_type");

    public override IReadOnlyList<SkillColumn> Shown => [bonusAttackIndex, bonusDamageByArmor];
}

/// <summary>Kills raise the tower's damage for a while.</summary>
public class RoyalSentinelSkillData1 : BaseSkill
{
    public readonly PercentColumn bonusDamagePerHead = new("bonus_damage_per_head");   // share of a tower's average damage that each kill adds to it
    public readonly CountColumn maxStack = new("max_stack");
    public readonly NumberColumn duration = new("effect_duration");                    // seconds after the last kill until the extra damage ends

    public override IReadOnlyList<SkillColumn> Shown => [bonusDamagePerHead, duration, maxStack];
}

/// <summary>For a while the tower shoots faster, and some of its shots are poisoned.</summary>
public class SilvanHunterSkillData0 : CooldownSkill
{
    public readonly NumberColumn duration = new("duration");                // seconds of faster shooting
    public readonly PercentColumn attackSpeedBonus = new("attack_speed_bonus");
    public readonly PercentColumn poisonRate = new("poison_rate");          // the chance that a shot is poisoned while the tower shoots faster
    public readonly NumberColumn effectDuration = new("effect_duration");   // seconds of poison; about half as many for bosses
    public readonly NumberColumn poisonousDamagePerSecond = new("poisonous_damage_per_second");

    public override IReadOnlyList<SkillColumn> Shown => [attackSpeedBonus, duration, poisonRate, effectDuration, poisonousDamagePerSecond];
}

/// <summary>Traps on the road that stun their victim, which takes more damage meanwhile.</summary>
public class SilvanHunterSkillData1 : CooldownSkill
{
    public readonly NumberColumn effectDuration = new("effect_duration");        // seconds that stun and extra damage last; bosses half as long
    public readonly PercentColumn brokenResistance = new("broken_resistance");   // share by which the victim takes more damage
    public readonly CountColumn maxOfTrap = new("max_of_trap");                  // how many of a tower's traps can lie on the road at once

    public override IReadOnlyList<SkillColumn> Shown => [cooldown, effectDuration, brokenResistance, maxOfTrap];
}
