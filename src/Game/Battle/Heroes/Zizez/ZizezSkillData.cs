namespace Lampway;

/// <summary>Three strikes at a place, which also heal Zizez.</summary>
public class ZizezSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");               // how close to the aimed point Zizez must be to use the skill
    public readonly NumberColumn damage = new("damage");             // of all three strikes together
    public readonly PercentColumn hpPercent = new("hp_percent");     // share of the hero's full health, added to the damage
    public readonly PercentColumn convertPer = new("convert_per");   // share of the damage to all enemies, before their defences, that heals him

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPercent, convertPer];
}

/// <summary>A ring. While Zizez is inside, he deals more damage, and each of his kills shortens his cooldowns.</summary>
public class ZizezSkillData1 : CooldownSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds that the ring lasts
    public readonly PercentColumn critRate = new("crit_rate");
    public readonly NumberColumn damage = new("damage");            // added to Zizez's damage while he is in the ring
    public readonly NumberColumn reduceTime = new("reduce_time");   // seconds off this and the active skill's cooldown, per kill while in the ring

    public override IReadOnlyList<SkillColumn> Shown => [duration, critRate, damage, reduceTime];
}

/// <summary>Extra damage to badly hurt enemies.</summary>
public class ZizezSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPer = new("hp_per");   // share of its health below which an enemy takes the extra damage
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn atkPer = new("atk_per");   // share of the upper end of his melee damage, added to the extra damage

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, atkPer, hpPer];
}

/// <summary>By chance, an attack is followed by a spin that hurts and slows all enemies around Zizez.</summary>
public class ZizezSkillData3 : UnitSkillData
{
    public readonly PercentColumn triggerRate = new("trigger_rate");   // the chance of the spin, for each attack
    public readonly NumberColumn damageBonus = new("damage");
    public readonly PercentColumn hpPercent = new("health_percent");   // share of each victim's full health, added to the damage
    public readonly NumberColumn slowPercent = new("slow_percent");    // how much slower enemies get, in percent: 30, not 0.3
    public readonly NumberColumn slowTime = new("slow_time");          // seconds for which enemies are slowed (bosses: half)

    public override IReadOnlyList<SkillColumn> Shown => [triggerRate, damageBonus, hpPercent, slowPercent, slowTime];
}
