namespace Lampway;

/// <summary>Asura's stunning zone, at the chosen level. The two skills that he casts himself are plain records.</summary>
public class AsuraSkillData0(Table table) : ISkillData
{
    readonly SkillAllLevelData _levels = new(table);

    public float value => _levels.GetSkillData(level).Value;     // damage
    public float region => _levels.GetSkillData(level).Region;   // radius
    public float time => _levels.GetSkillData(level).Time;       // seconds of stun

    public override string GetDetails(int type, int level) => _levels.GetDetailsFrom(type, level);
}
