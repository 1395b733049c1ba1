namespace Lampway;

/// <summary>Baker's Mark: Zannia's coal hurts and marks enemies. Each marked one that soon dies shortens the cooldown of her active skill.</summary>
public class ZanniaSkill3() : RecurringSkillHero<ZanniaSkillData3>(AnimationType.SKILL3, SoundType.SKILL3)
{
    /// <summary>A coal for each of Zannia's outfits.</summary>
    public List<ZanniaBulletSkill3> coals = [];

    /// <summary>How far from its aim a coal hurts enemies.</summary>
    public float radius;

    float _damage;

    Action<Vector3> OnHot => field ??= place => FindAround(place, radius, OnCaught, seconds: BakedBullet.HotSeconds);
    Action<BaseUnit> OnCaught => field ??= Singe;
    Action<CombatEvent> OnMarkedDeath => field ??= _ => myHero.skillModule.GetSkillCurrent()?.ReduceCooldown(data.reduceTime[Level]);

    public override bool CheckCondition() => base.CheckCondition() && myHero.target is { isDead: false };

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE3_NAME)
            return;

        // If Zannia's opponent is gone, she keeps the coal for the next one.
        if (myHero.target is not { isDead: false } enemy)
        {
            StopCooldown();
            return;
        }
        _damage = data.damage[Level] + myHero.resistance * data.resistancePercentConvert[Level];
        BulletSpawner.Take(myHero.ForSkin(coals), myHero.FirePoint).Init(enemy.GetEffectPointFuturePosition(BakedBullet.FlightSeconds), myHero, OnHot);
        myHero.soundModule?.PlaySound(SoundType.ATTACK_RANGE);
    }

    void Singe(BaseUnit enemy)
    {
        Attack(enemy, _damage, DamageType.MAGIC, AttackType.AOE);
        if (enemy.isDead)
            return;

        var mark = EffectSpawner.Take<ZanniaSkill3Mark>(EffectIdConstants.ZANNIA_SKILL3_MARK);
        mark.SetData(enemy, data.duration[Level], OnMarkedDeath);
        mark.Init();
    }
}
