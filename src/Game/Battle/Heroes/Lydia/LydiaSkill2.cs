namespace Lampway;

/// <summary>Bell Jar: badly hurt, she stands under glass that nothing gets through until it breaks, and blows faster for a while.</summary>
public class LydiaSkill2 : BaseSkillHero<LydiaSkillData2>
{
    public BellJarEffect jar = null!;

    EffectHandle _jar;

    Action<CombatEvent> OnHit => field ??= HandleOnTakeDamage;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroInit += ListenLast;
    }

    public override bool CheckCondition() => base.CheckCondition() && !myHero.isDead && myHero.HealthPercent < data.hpPercent[Level];

    public override void PlaySkill()
    {
        base.PlaySkill();
        StartCooldown(cooldown);
        var glass = EffectSpawner.Take<BellJarEffect>(jar.id);
        glass.SetJar(data.damage[Level] + myHero.resistance * data.resistancePercent[Level], data.time[Level], myHero);
        glass.Init();
        _jar = glass.Handle;
        AffectStatEffect.Unseen().SetAffectData(data.attackSpeedPercent[Level], isPercent: true, shooter: null, myHero, EFFECT_TYPE.BUFF, StatType.ATTACK_SPEED,
            isIncrease: true, data.time[Level]).Init();
    }

    /// <summary>By then a hit has hurt her. A hero's own answer to his hits moves to the end whenever he takes the field.</summary>
    void ListenLast() => myHero.OnTakeDamage.PutLast(OnHit);

    /// <summary>The hit for which the glass closes is the first that it counts.</summary>
    void HandleOnTakeDamage(CombatEvent hit)
    {
        if (hit.Damage <= 0 || hit.DamageType == DamageType.KO)
            return;

        if (CheckCondition())
            PlaySkill();
        if (_jar.IsRunning)
            ((BellJarEffect)_jar.Effect!).Stop(hit.Damage);
    }
}

/// <summary>Her glass. It cracks when it can stop no more than half, and breaks after the hit that is too much, or when its time is over. A hit that just spends it is its last: then only time breaks it.</summary>
public class BellJarEffect : ImmortalEffect
{
    public SkinLooks skins = null!, shards = null!;
    public Node glass = null!, cracks = null!;
    public SoundClip closing = null!, breaking = null!;

    float _strength, _left;

    public void SetJar(float damage, float seconds, BaseHero hero)
    {
        _strength = damage;
        _left = damage;
        liveTime = seconds;
        target = hero;
        skins.Show(hero.SkinId);
        shards.Show(hero.SkinId);
    }

    public void Stop(float damage)
    {
        if (_left > 0)
            _left -= damage;
        cracks.Active = _left < _strength / 2;
    }

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        glass.Active = true;
        cracks.Active = false;
        shards.Node.Active = false;
        SoundManager.Play(closing);
    }

    protected override void Follow(BaseUnit target)
    {
        base.Follow(target);
        if (IsRunning && _left < 0)
            Expire();
    }

    protected override void Vanish(BaseUnit target)
    {
        glass.Active = false;
        shards.Node.Active = true;
        SoundManager.Play(breaking);
        DelayPushEffect();
    }
}
