namespace Lampway;

/// <summary>Spark Notary: a beam that jumps on, and grows with every jump.</summary>
public class Enemy7SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly CountColumn jumps = new("stack");     // at most
    public readonly PercentColumn ratio = new("ratio");   // of the damage, for the first jump; twice that for the second
    public readonly NumberColumn range = new("range");    // of a jump
}
