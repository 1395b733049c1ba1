namespace Lampway;

/// <summary>Baker's Mark: her chimney spits a coal at whoever she fights. Each whom it marks brings the next loaf closer if it falls soon.</summary>
public class ZanniaSkill3() : RecurringSkillHero<ZanniaSkillData3>(AnimationType.SKILL3, SoundType.SKILL3)
{
    /// <summary>One for each outfit.</summary>
    public List<ZanniaBulletSkill3> coals = [];

    /// <summary>How far round its victim a coal burns.</summary>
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

        // Without a victim she keeps it for the next.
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
