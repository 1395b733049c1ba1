namespace Lampway;

/// <summary>Shellback: draws into his shell.</summary>
public class Enemy20SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damageReducePercent = new("ratio");
    public readonly NumberColumn duration = new("time");   // seconds
}
