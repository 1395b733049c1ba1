namespace Lampway;

/// <summary>Fireside Tales: while Azarish lives, he and all heroes around him deal more damage, and each is healed by their own kills.</summary>
public class AzarishSkill1 : BaseSkillHero<AzarishSkillData1>
{
    public RangeUnit listeners = null!;

    /// <summary>Shows the circle in which Azarish strengthens heroes.</summary>
    public SkinLooks hearth = null!;

    EffectCircle _circle = null!;

    public override void Created()
    {
        base.Created();
        _circle = new(listeners, Stir);
        myHero.OnGetKilled += _ => Hush();
        myHero.OnHeroRevive += _ => Tell();
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        Tell();
    }

    public override void Deactivated() => Hush();

    void Tell()
    {
        Hush();
        if (Level < 0)
            return;

        listeners.SetActive(true);
        hearth.Show(myHero.SkinId);
        _circle.Open();
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
    }

    void Hush()
    {
        _circle.Close();
        listeners.SetActive(false);
    }

    EffectHandle Stir(BaseUnit unit)
    {
        if (unit is not BaseHero)
            return default;

        var tale = EffectSpawner.Take<AzarishTaleEffect>(EffectIdConstants.AZARISH_TALE);
        tale.SetData(data.damageBonus[Level] + myHero.maxHealth * data.hpPercent[Level], data.hpRegen[Level], unit);
        tale.Init();
        return tale.Handle;
    }
}

/// <summary>Makes a hero deal more damage, and heals them with each of their kills.</summary>
public class AzarishTaleEffect : LivingEffect
{
    float _damage, _health;

    Action<CombatEvent> OnKill => field ??= TakeHeart;

    /// <param name="damage">By how much the hero's melee and ranged damage rise, in points.</param>
    /// <param name="health">How much health the hero gains with each kill.</param>
    public void SetData(float damage, float health, BaseUnit hero)
    {
        _damage = damage;
        _health = health;
        target = hero;
        liveTime = UNCONTROL_LIFETIME;
    }

    protected override void Begin(BaseUnit target)
    {
        LendDamage(target, _damage);
        target.OnKill += OnKill;
    }

    protected override void End(BaseUnit target) => target.OnKill -= OnKill;

    void TakeHeart(CombatEvent kill)
    {
        if (Bearer.isDead || Bearer.health >= Bearer.maxHealth)
            return;

        Bearer.Heal(_health);
        HealingEffect.ShowGain(Bearer);
    }
}
