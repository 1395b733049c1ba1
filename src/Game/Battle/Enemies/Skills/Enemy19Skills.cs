namespace Lampway;

/// <summary>Deadeye: every few shots a charged arrow.</summary>
public class Enemy19SkillData0 : SkillAllLevelData
{
    public readonly CountColumn stackTrigger = new("value");      // shots
    public readonly PercentColumn damagePercent = new("ratio");   // of his own
}
