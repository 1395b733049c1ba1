namespace Lampway;

/// <summary>Stampede: Gale charges and drives his staff into the ground. That stuns and hurts all enemies around him.</summary>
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
