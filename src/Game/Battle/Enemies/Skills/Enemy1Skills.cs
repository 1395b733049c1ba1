namespace Lampway;

/// <summary>Hob Bailiff: a stunning blow, harder on a victim with much health.</summary>
public class Enemy1SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly PercentColumn healthPercent = new("ratio");   // of the victim's full health, added to that
    public readonly NumberColumn stunTime = new("time");          // seconds
}
