namespace Lampway;

/// <summary>Frost Mortar: a shell that leaves a patch of ice.</summary>
public class Enemy15SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn ratioSlow = new("ratio");
    public readonly NumberColumn duration = new("time");   // seconds
}
