namespace Lampway;

/// <summary>Hex Weaver: a burst from the ground under the target.</summary>
public class Enemy21SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn damagePercent = new("ratio");   // of her own
}
