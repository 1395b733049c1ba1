namespace Lampway;

/// <summary>Bridge Toll: after some hits on Graldur, he strikes back at all enemies around him.</summary>
public class GraldurSkill3 : BaseSkillHero<GraldurSkillData3>
{
    /// <summary>The radius in which Graldur strikes back, in world units.</summary>
    public float reach;

    public BaseEffect whirl = null!;

    int _numberAtk;

    Action<BaseUnit> OnCaught => field ??= Strike;

    public override void Created()
    {
        base.Created();
        myHero.OnTakeDamage += HandleOnTakeDamage;
    }

    public override bool CheckCondition() => base.CheckCondition() && _numberAtk >= data.stack[Level];

    public override void PlaySkill()
    {
        base.PlaySkill();
        Perform(AnimationType.SKILL3, SoundType.SKILL3);
        _numberAtk = 0;
        StartCooldown(myHero.animationModule.SecondsFor(myHero.GetAnimationName(AnimationType.SKILL3)));
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE3_NAME)
            return;

        EffectSpawner.Show(whirl, myHero.Position);
        FindAround(myHero.Position, reach, OnCaught);
    }

    /// <summary>Counts the hits on Graldur, except while he strikes back. Some kinds of healing count, too.</summary>
    void HandleOnTakeDamage(CombatEvent hit)
    {
        if (IsReady && !myHero.isDead)
            _numberAtk++;
    }

    void Strike(BaseUnit enemy)
    {
        Attack(enemy, data.damage[Level] + myHero.maxHealth * data.healthPercent[Level], DamageType.PHYSICS, AttackType.MELEE);
        if (RandomUtils.GetBool(data.stunChance[Level]) && !enemy.isDead)
            StunEffect.Put(enemy, data.stunTime[Level]);
    }
}
