namespace Lampway;

/// <summary>Asura's stunning zone, at the chosen level. The two skills that he casts himself are plain records.</summary>
public class AsuraSkillData0 : ISkillData
{
    readonly SkillAllLevelData _levels = new();

    public float value => _levels.At("value", level);     // damage
    public float region => _levels.At("region", level);   // radius
    public float time => _levels.At("time", level);       // seconds of stun

    public void Read(Table table) => _levels.Read(table);

    public override string GetDetails(int type, int level) => _levels.GetDetailsFrom(type, level);
}
