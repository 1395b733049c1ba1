namespace Lampway;

/// <summary>The blast of his hook, twice as hard on the badly hurt.</summary>
public class LuciusSkillData0 : BlastSkillData
{
    public readonly NumberColumn damage = new("attack_damage");
    public readonly PercentColumn bonusDamage = new("bonus_attack_percent");                 // of his hardest blow
    public readonly PercentColumn hpDoubleDamagePercent = new("hp_double_damage_percent");   // of its health, below which an enemy takes double
    public readonly NumberColumn range = new("range");                                       // from how far he casts it

    public override IReadOnlyList<SkillColumn> Shown => [damage, bonusDamage, slowPercent, hpDoubleDamagePercent];
}

/// <summary>Now and then a blow with the whole pole, on all around its victim.</summary>
public class LuciusSkillData1 : UnitSkillData
{
    public readonly PercentColumn ratio = new("ratio");   // the chance of each blow
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");
    public readonly NumberColumn region = new("region");   // radius

    public override IReadOnlyList<SkillColumn> Shown => [ratio, damage, bonusAttackPercent];
}

/// <summary>Attack speed while he is fresh, life steal while he is badly hurt.</summary>
public class LuciusSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPercent = new("hp_percent");   // of his health, where one ends and the other begins
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");
    public readonly NumberColumn attackPerAttackSpeed = new("attack_per_attack_speed");   // points of attack that add one percent
    public readonly PercentColumn lifestealPercent = new("lifesteal_percent");
    public readonly NumberColumn hpPerLifesteal = new("hp_per_lifesteal");   // points of health that add one percent

    public override IReadOnlyList<SkillColumn> Shown =>
        [attackSpeedPercent, new FixedNumber(1), attackPerAttackSpeed, lifestealPercent, new FixedNumber(1), hpPerLifesteal];
}

/// <summary>Once enough have died near him, all heroes and soldiers grow stronger until he falls.</summary>
public class LuciusSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");    // deaths
    public readonly NumberColumn range = new("range");   // radius in which they count
    public readonly NumberColumn attackIncrease = new("attack_increase");
    public readonly NumberColumn armorIncrease = new("armor_increase");
    public readonly NumberColumn resistanceIncrease = new("resistance_increase");

    public override IReadOnlyList<SkillColumn> Shown => [stack, attackIncrease, resistanceIncrease];
}
