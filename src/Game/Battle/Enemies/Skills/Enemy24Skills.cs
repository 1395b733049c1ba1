namespace Lampway;

/// <summary>Pit Champion: a hit may be followed by a heavy one.</summary>
public class Enemy24SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn ratioActive = new("ratio");         // the chance
    public readonly PercentColumn ratioScaleDamage = new("ratio1");   // of that hit
}
