namespace Lampway;

/// <summary>Wide Sweep: now and then he swings the whole pole in place of a blow, and all around his victim feel it.</summary>
public class LuciusSkill1 : BaseSkillHero<LuciusSkillData1>
{
    /// <summary>One for each outfit.</summary>
    public List<BaseEffect> sweeps = [];

    Action<BaseUnit> OnCaught => field ??= Strike;

    public override bool CheckCondition() => base.CheckCondition()
        && myHero is { attackModule.AttackTypeUnit: AttackType.MELEE, target.isDead: false } && RandomUtils.GetBool(data.ratio[Level]);

    public override void PlaySkill()
    {
        base.PlaySkill();
        Perform(AnimationType.SKILL1, SoundType.SKILL1);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL2_NAME)
            return;

        EffectSpawner.Show(myHero.ForSkin(sweeps), SkillPosition);
        FindAround(SkillPosition, data.region[Level], OnCaught, seconds: .1f);
    }

    /// <summary>Whoever falls is the pole's, not his.</summary>
    void Strike(BaseUnit enemy) =>
        SkillNumber.Hurt(hero: default, enemy, data.damage[Level] + myHero.maxDamage * data.bonusAttackPercent[Level], DamageType.PHYSICS, AttackType.AOE);
}
