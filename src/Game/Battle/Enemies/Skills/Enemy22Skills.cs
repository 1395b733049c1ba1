namespace Lampway;

/// <summary>Storm Sentinel: a bolt may jump on to others.</summary>
public class Enemy22SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn ratioActiveSkill = new("ratio");   // the chance
    public readonly CountColumn maxNumberTarget = new("stack");      // jumps at most
    public readonly PercentColumn ratioDamage = new("ratio1");       // of the shot, with each jump
    public readonly NumberColumn rangeDetect = new("range");         // of a jump
}
