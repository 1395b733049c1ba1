namespace Lampway;

/// <summary>Three strikes as he leaps in, which also heal him.</summary>
public class ZizezSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");               // from how far he casts it
    public readonly NumberColumn damage = new("damage");             // of all three together
    public readonly PercentColumn hpPercent = new("hp_percent");     // of his full health, likewise
    public readonly PercentColumn convertPer = new("convert_per");   // of the damage dealt, as healing

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPercent, convertPer];
}

/// <summary>A ring in which he fights better, and kills shorten his cooldowns.</summary>
public class ZizezSkillData1 : CooldownSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds
    public readonly PercentColumn critRate = new("crit_rate");
    public readonly NumberColumn damage = new("damage");            // added to his attack
    public readonly NumberColumn reduceTime = new("reduce_time");   // seconds for each kill, off this skill and his first

    public override IReadOnlyList<SkillColumn> Shown => [duration, critRate, damage, reduceTime];
}

/// <summary>An extra hit on the wounded.</summary>
public class ZizezSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPer = new("hp_per");   // of its health, below which an enemy takes it
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn atkPer = new("atk_per");   // of his attack

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, atkPer, hpPer];
}

/// <summary>A blow may lead into a spin that hurts and slows all around him.</summary>
public class ZizezSkillData3 : UnitSkillData
{
    public readonly PercentColumn triggerRate = new("trigger_rate");   // the chance of each blow
    public readonly NumberColumn damageBonus = new("damage");
    public readonly PercentColumn hpPercent = new("health_percent");   // of each victim's full health
    public readonly NumberColumn slowPercent = new("slow_percent");    // whole, as a SlowEffect takes it
    public readonly NumberColumn slowTime = new("slow_time");          // seconds

    public override IReadOnlyList<SkillColumn> Shown => [triggerRate, damageBonus, hpPercent, slowPercent, slowTime];
}
