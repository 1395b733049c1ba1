namespace Lampway;

/// <summary>Bell Jar: when badly hurt, Lydia stands under a glass that protects her until it breaks. She also attacks faster for a while.</summary>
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

    /// <summary>Lets this skill hear of a hit last, when it has already hurt Lydia. Needed again whenever she enters the battle or revives.</summary>
    void ListenLast() => myHero.OnTakeDamage.PutLast(OnHit);

    /// <summary>May put Lydia under her protecting glass if a hit leaves her badly hurt. Hits wear it down, even this one, which hurt her.</summary>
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

/// <summary>
/// The glass that protects Lydia. It cracks when less than half of its strength is left, and breaks after a hit that is too much, or when its time is
/// over. If a hit uses up exactly what is left, only time can break it.
/// </summary>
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
