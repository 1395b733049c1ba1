namespace Lampway;

/// <summary>Storm Sentinel: its bolts can jump on to further victims. A bolt that can jump glows from the start.</summary>
public class EnemySentinelSkill0 : ReactiveSkillEnemy<Enemy22SkillData0>
{
    /// <summary>The chance that a bolt can jump.</summary>
    public float RatioActiveSkill => data.ratioActiveSkill[Level];
    public int MaxNumberTarget => data.maxNumberTarget[Level];

    /// <summary>The damage of each jump, as a share of the bolt's.</summary>
    public float RatioDamage => data.ratioDamage[Level];
    public float RangeDetect => data.rangeDetect[Level];
}

public class Enemy22SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn ratioActiveSkill = new("ratio");   // chance that a bolt can jump on to further victims
    public readonly CountColumn maxNumberTarget = new("stack");      // most jumps of one bolt
    public readonly PercentColumn ratioDamage = new("ratio1");       // damage of each jump, as a share of the bolt's
    public readonly NumberColumn rangeDetect = new("range");         // how far a bolt can jump from one victim to the next
}
