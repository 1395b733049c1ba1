namespace Lampway;

/// <summary>Cinder Priest: a ring of fire around him.</summary>
public class Enemy11SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value_per_time");   // at every interval
    public readonly NumberColumn interval = new("time");           // seconds
    public readonly NumberColumn duration = new("time1");          // seconds, of the ring and of each burn
}
