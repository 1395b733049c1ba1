namespace Lampway;

/// <summary>Tally Crossbow: a heavy bolt.</summary>
public class Enemy5SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}
