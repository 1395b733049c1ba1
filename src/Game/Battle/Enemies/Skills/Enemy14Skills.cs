namespace Lampway;

/// <summary>Pitch Thrower: a burning jar.</summary>
public class Enemy14SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn ratioDamagePerSecond = new("ratio");   // of the damage, by the fire
    public readonly NumberColumn duration = new("time");                 // seconds
}
