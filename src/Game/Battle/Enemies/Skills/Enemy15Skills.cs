using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Frost Mortar: a shell that splits into five and leaves a patch of ice under its victim.</summary>
public class Enemy15Skill0() : AimedSkillEnemy<Enemy15SkillData0>(SKILL1_NAME, BulletSkillEnemy15.SecondsToFreeze, BulletSkillEnemy15.SecondsToLand)
{
    public BulletSkillEnemy15 shell = null!;

    protected override float Radius => shell.patch.Radius;

    /// <summary>The unit that the mortar shoots at. Never the one that blocks it, which it fights hand to hand.</summary>
    protected override BaseUnit? Victim => Shooter.rangeTarget;

    public override bool CheckCondition() => base.CheckCondition() && Victim != null;

    protected override void Strike(BaseUnit victim) =>
        BulletSpawner.Take(shell, Shooter.FirePoint).Init(data.damage[Level], data.slowPercent[Level], data.duration[Level], Shooter, victim.EffectPoint);
}

public class Enemy15SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn slowPercent = new("ratio");   // in whole percent, as SlowEffect expects
    public readonly NumberColumn duration = new("time");       // seconds that the patch of ice lasts, and that each victim is slowed
}
