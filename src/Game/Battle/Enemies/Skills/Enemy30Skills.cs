namespace Lampway;

/// <summary>Night Courier: an arrow of twice his last blow, which leaves a bleeding wound.</summary>
public class Enemy30SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damagePerSecond = new("value_per_time");      // of the wound
    public readonly NumberColumn durationBleed = new("time");                  // seconds
    public readonly NumberColumn valueRatioReduceAttackSpeed = new("value");   // a fraction, taken off the attack of whoever bleeds
    public readonly PercentColumn ratioCritical = new("ratio");                // the chance
}
