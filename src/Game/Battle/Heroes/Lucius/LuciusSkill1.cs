namespace Lampway;

/// <summary>Wide Sweep: by chance, a swing of Lucius's pole replaces a melee attack. It hits his opponent and all enemies round it.</summary>
public class LuciusSkill1 : BaseSkillHero<LuciusSkillData1>
{
    /// <summary>How the sweep looks, for each of Lucius's outfits.</summary>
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

    /// <summary>Hurts an enemy without naming an attacker, so a kill isn't credited to Lucius.</summary>
    void Strike(BaseUnit enemy) =>
        SkillNumber.Hurt(hero: default, enemy, data.damage[Level] + myHero.maxDamage * data.bonusAttackPercent[Level], DamageType.PHYSICS, AttackType.AOE);
}
