namespace Lampway;

/// <summary>The Pale Collector: shields himself and the enemies around him.</summary>
public class Enemy27SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn sheildPoint = new("value");
    public readonly NumberColumn duration = new("time");       // seconds
    public readonly NumberColumn rangeDetect = new("range");   // radius
}

/// <summary>The Pale Collector: a cold fire around him, while he attacks faster.</summary>
public class Enemy27SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damageBurn = new("value");           // a tick
    public readonly PercentColumn ratioResistReduce = new("ratio");   // of the victims' resistance
    public readonly PercentColumn ratioApsdIncrease = new("ratio1");
    public readonly NumberColumn duration = new("time");   // seconds
}

/// <summary>The Pale Collector: threads that drink health, and snap when the victim walks away.</summary>
public class Enemy27SkillData2 : CooldownAllLevelData
{
    public readonly CountColumn maxTarget = new("max_value");
    public readonly NumberColumn hpPerSeconds = new("value_per_time");   // at every interval
    public readonly NumberColumn interval = new("time1");                // seconds
    public readonly NumberColumn duration = new("time");                 // seconds
    public readonly NumberColumn range = new("range");                   // radius
}

/// <summary>The Pale Collector: a blast, during which little hurts him.</summary>
public class Enemy27SkillData3 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn range = new("range");                // radius
    public readonly PercentColumn ratioReduceDamage = new("ratio");   // of the damage that he takes
}
