namespace Lampway;

/// <summary>Tally Spearman: a frenzy when it is badly hurt.</summary>
public class Enemy4SkillData0 : SkillAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // of its health, below which it begins
    public readonly PercentColumn attackSpeedPercent = new("ratio1");
    public readonly NumberColumn time = new("time");   // seconds
}
