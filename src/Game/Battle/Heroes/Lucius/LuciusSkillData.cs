namespace Lampway;

/// <summary>The blast of Lucius's hook, with double damage to badly hurt enemies.</summary>
public class LuciusSkillData0 : BlastSkillData
{
    public readonly NumberColumn damage = new("attack_damage");
    public readonly PercentColumn bonusDamage = new("bonus_attack_percent");                 // share of the upper end of his melee damage, added
    public readonly PercentColumn hpDoubleDamagePercent = new("hp_double_damage_percent");   // share of health below which enemies take double damage
    public readonly NumberColumn range = new("range");                                       // how close to the aimed point he must be to use it

    public override IReadOnlyList<SkillColumn> Shown => [damage, bonusDamage, slowPercent, hpDoubleDamagePercent];
}

/// <summary>By chance, a blow at the target and all enemies round it replaces a melee attack.</summary>
public class LuciusSkillData1 : UnitSkillData
{
    public readonly PercentColumn ratio = new("ratio");   // the chance that the blow replaces a melee attack
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");
    public readonly NumberColumn region = new("region");   // radius of the blow, round the attacked enemy

    public override IReadOnlyList<SkillColumn> Shown => [ratio, damage, bonusAttackPercent];
}

/// <summary>Lucius attacks faster while he has enough health, and steals life when badly hurt.</summary>
public class LuciusSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");   // share of his health from which on he attacks faster; below it, he steals life
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");
    public readonly NumberColumn attackPerAttackSpeed = new("attack_per_attack_speed");   // melee damage points that add one percent of attack speed
    public readonly PercentColumn lifestealPercent = new("lifesteal_percent");
    public readonly NumberColumn hpPerLifesteal = new("hp_per_lifesteal");   // points of his full health that add one percent of life steal

    public override IReadOnlyList<SkillColumn> Shown =>
        [attackSpeedPercent, new FixedNumber(1), attackPerAttackSpeed, lifestealPercent, new FixedNumber(1), hpPerLifesteal];
}

/// <summary>Once enough enemies have died near Lucius, heroes and soldiers almost everywhere are stronger until he dies.</summary>
public class LuciusSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");    // how many enemies must die near Lucius to start the skill's bonuses
    public readonly NumberColumn range = new("range");   // radius round Lucius in which an enemy's death counts
    public readonly NumberColumn attackIncrease = new("attack_increase");
    public readonly NumberColumn armorIncrease = new("armor_increase");
    public readonly NumberColumn resistanceIncrease = new("resistance_increase");

    public override IReadOnlyList<SkillColumn> Shown => [stack, attackIncrease, resistanceIncrease];
}
