namespace Lampway;

/// <summary>Storm Sentinel: a bolt may jump on to others. It glows from the moment it leaves.</summary>
public class EnemySentinelSkill0 : ReactiveSkillEnemy<Enemy22SkillData0>
{
    /// <summary>The chance of each bolt.</summary>
    public float RatioActiveSkill => data.ratioActiveSkill[Level];
    public int MaxNumberTarget => data.maxNumberTarget[Level];

    /// <summary>The share of the bolt's damage that each jump deals.</summary>
    public float RatioDamage => data.ratioDamage[Level];
    public float RangeDetect => data.rangeDetect[Level];
}

public class Enemy22SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn ratioActiveSkill = new("ratio");   // the chance
    public readonly CountColumn maxNumberTarget = new("stack");      // jumps at most
    public readonly PercentColumn ratioDamage = new("ratio1");       // of the shot, with each jump
    public readonly NumberColumn rangeDetect = new("range");         // of a jump
}
