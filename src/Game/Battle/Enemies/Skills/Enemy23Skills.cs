namespace Lampway;

/// <summary>Ember Drake: breathes on the ground under its target.</summary>
public class Enemy23SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");             // at every interval
    public readonly NumberColumn interval = new("time_per_time");   // seconds
    public readonly NumberColumn burnTime = new("time");            // seconds
    public readonly NumberColumn slowPercent = new("ratio");        // whole, as a SlowEffect takes it
    public readonly NumberColumn slowTime = new("time1");           // seconds
}
