namespace Lampway;

/// <summary>Hush Monk: a silencing blow.</summary>
public class Enemy18SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // of his own
    public readonly NumberColumn timeSilent = new("time");        // seconds
}
