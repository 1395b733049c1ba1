namespace Lampway;

/// <summary>Tally Drummer: a beat that cleanses the enemies around him and hastens their attacks.</summary>
public class Enemy12SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");           // faster
    public readonly NumberColumn timeIncreaseAsp = new("time");   // seconds
    public readonly NumberColumn region = new("region");          // radius
}
