namespace Lampway;

/// <summary>Stampede: he charges head down and drives his staff into the ground, and his cloud strikes with him.</summary>
public class GaleSkill0() : ShockSkillHero<GaleSkillData0>(AnimationConstants.SKILL1_NAME, seconds: 0.1f)
{
    protected override void Land()
    {
        myHero.movementModule.Stop();
        base.Land();
    }

    protected override void Strike(BaseUnit enemy) =>
        Hurt(enemy, data.damage[Level] + myHero.maxHealth * data.healthPercent[Level], DamageType.DIRECT, AttackType.RANGED);
}
