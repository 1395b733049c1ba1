namespace Lampway;

/// <summary>Goblin Slinger: a stone that hits may poison.</summary>
public class Enemy0SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");               // the chance
    public readonly NumberColumn poisonValuePerTime = new("value");   // damage a tick
    public readonly NumberColumn poisonTime = new("time");            // seconds
}
