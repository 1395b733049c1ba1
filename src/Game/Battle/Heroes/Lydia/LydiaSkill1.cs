namespace Lampway;

/// <summary>Thin Glass: by chance, Lydia begins to blow larger orbs of thin glass. When one bursts, it hurts enemies around, and she stops.</summary>
public class LydiaSkill1 : BaseSkillHero<LydiaSkillData1>
{
    public SkinImpactEffect burst = null!;

    Lydia Lydia => (Lydia)myHero;

    Action<BaseUnit> OnCaught => field ??= Cut;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroDealDamageAttack += HandleOnHeroDealDamageAttack;
    }

    /// <summary>Decides by chance whether an attack makes the glass thin, and later whether an orb of thin glass bursts.</summary>
    public override bool CheckCondition() => base.CheckCondition() && RandomUtils.GetBool(data.enhancePercent[Level])
        && myHero is { target.isDead: false, attackModule.AttackTypeUnit: AttackType.RANGED };

    /// <summary>Makes the glass thin, and lets Lydia blow an orb of it. The clip is as fast as that of her last attack.</summary>
    public override void PlaySkill()
    {
        base.PlaySkill();
        Lydia.IsGlassThin = true;
        var speed = myHero.AttackAnimationSpeedTimeScale;
        Perform(AnimationConstants.SKILL_PASSIVE_NAME, speed);
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
        myHero.attackModule.ReloadSeconds = myHero.animationModule.SecondsFor(AnimationConstants.SKILL_PASSIVE_NAME) / speed;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName == AnimationConstants.SKILL_PASSIVE1_NAME && myHero.target is { isDead: false } enemy)
            Lydia.Blow(enemy);
    }

    void HandleOnHeroDealDamageAttack()
    {
        if (!Lydia.IsGlassThin || !CheckCondition())
            return;

        Lydia.IsGlassThin = false;
        var place = Lydia.LastBulletFinishPosition;
        SkinImpactEffect.Put(burst, myHero, place, size: data.region[Level]);
        FindAround(place, data.region[Level], OnCaught);
    }

    void Cut(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, data.slowPercent[Level], data.slowTime[Level]);
        Attack(enemy, data.damageMagic[Level] + myHero.resistance * data.bonusResistancePercent[Level], DamageType.MAGIC, AttackType.AOE);
    }
}
