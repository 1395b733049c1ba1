namespace Lampway;

/// <summary>Twinblade: faster with each stroke.</summary>
public class Enemy28SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn increaseAttackSpeedOneTime = new("ratio");
    public readonly PercentColumn maxIncreaseAttackSpeed = new("ratio1");
    public readonly NumberColumn durationBuff = new("time");   // seconds since the last
}
