namespace Lampway;

/// <summary>The blast of Lucius's hook, with double damage to badly hurt enemies.</summary>
public class LuciusSkillData0 : BlastSkillData
{
    public readonly NumberColumn damage = new("attack_damage");
    public readonly PercentColumn bonusDamage = new("bonus_attack_percent");                 // share of the hero's highest damage, added to the damage
    public readonly PercentColumn hpDoubleDamagePercent = new("hp_double_damage_percent");   // share of its health below which an enemy takes double damage
    public readonly NumberColumn range = new("range");                                       // the distance from which the skill can be used

    public override IReadOnlyList<SkillColumn> Shown => [damage, bonusDamage, slowPercent, hpDoubleDamagePercent];
}

/// <summary>By chance, an attack hits all enemies round its target.</summary>
public class LuciusSkillData1 : UnitSkillData
{
    public readonly PercentColumn ratio = new("ratio");   // the chance for each attack
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");
    public readonly NumberColumn region = new("region");   // radius

    public override IReadOnlyList<SkillColumn> Shown => [ratio, damage, bonusAttackPercent];
}

/// <summary>Lucius attacks faster while he has enough health, and steals life when badly hurt.</summary>
public class LuciusSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");   // share of the hero's health at which one ends and the other begins
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");
    public readonly NumberColumn attackPerAttackSpeed = new("attack_per_attack_speed");   // points of damage that add one percent
    public readonly PercentColumn lifestealPercent = new("lifesteal_percent");
    public readonly NumberColumn hpPerLifesteal = new("hp_per_lifesteal");   // points of health that add one percent

    public override IReadOnlyList<SkillColumn> Shown =>
        [attackSpeedPercent, new FixedNumber(1), attackPerAttackSpeed, lifestealPercent, new FixedNumber(1), hpPerLifesteal];
}

/// <summary>Once enough enemies have died near Lucius, all heroes and soldiers are stronger until he dies.</summary>
public class LuciusSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");    // how many must die
    public readonly NumberColumn range = new("range");   // radius in which they count
    public readonly NumberColumn attackIncrease = new("attack_increase");
    public readonly NumberColumn armorIncrease = new("armor_increase");
    public readonly NumberColumn resistanceIncrease = new("resistance_increase");

    public override IReadOnlyList<SkillColumn> Shown => [stack, attackIncrease, resistanceIncrease];
}
