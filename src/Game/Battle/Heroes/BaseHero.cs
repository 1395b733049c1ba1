namespace Lampway;

/// <summary>A hero whom the player leads. Orders, fighting, hits, levels and looks are in files of their own.</summary>
public partial class BaseHero : BaseUnit, IUpdatable
{
    const float WalkBackSeconds = 1, FirstHealSeconds = 2, HealSeconds = 1;

    public BaseHeroMovementModule movementModule = null!;
    public BaseHeroAttackModule attackModule = null!;
    public BaseHeroSoundModule? soundModule;
    public HeroSkinComponent? heroSkinComponent;

    /// <summary>The colour of the ring under the hero's feet while he is selected, and of the mark with which his skill is aimed.</summary>
    public Color selectedColor = new(1, .84f, .35f, 1);

    public Signal OnHeroInit = new(), HeroSelected = new();
    public Signal<BaseHero> OnHeroRevive = new();

    /// <summary>How many seconds the hero has stood idle. While he rests, it counts up to his next healing instead.</summary>
    float _restSeconds;

    public BaseHero()
    {
        dataModule = new(this);
        skillModule = new(this);
        animationModule = new(this);
        _perks = new(this);
    }

    public BaseHeroDataModule dataModule { get; }
    public BaseHeroSkillModule skillModule { get; }
    public BaseHeroAnimationModule animationModule { get; }

    /// <summary>The hero's portrait among the battle's controls. Null if he has none, like Asura.</summary>
    public HeroButton? btnHeroUI { get; set; }

    public StateUnit myState { get; private set; }
    public HeroType HeroType => (HeroType)id;
    public override string MyName { get => LocalizeUtils.GetHeroName(id); set { } }

    public Stat TimeRevive { get; } = new();

    /// <summary>The seconds from the hero's death until he revives by himself.</summary>
    public float timeRevive { get => TimeRevive.Value; set => TimeRevive.Value = value; }

    /// <summary>The seconds that are left until the dead hero revives by himself.</summary>
    public float timeReviveCurrent { get; private set; }

    public override void Created()
    {
        base.Created();
        onSilent += HandleOnSilent;
    }

    public override void Activated() => ElbowRoom.Instance.Join(this);

    /// <summary>Prepares the hero to fight, with full health. With <c>isFirst</c>, also loads his outfit, stats and skills.</summary>
    public virtual void InitHero(bool isFirst)
    {
        if (isFirst)
        {
            heroSkinComponent?.SetId(BaseUser.Instance.Accessories.GetSkinIdCurrent(id));
            LoadData();
        }
        Init();
        if (isFirst)
            SetControlUI();
        UpdateManager.Instance.Register(this);
        OnHeroInit.Raise();
    }

    public override void Init()
    {
        skillModule.Reset();
        movementModule.Reset();
        attackModule.Reset();
        target = null;
        _rangedTarget = default;
        _restSeconds = 0;
        _stunSecondsLeft = 0;
        timeReviveCurrent = 0;
        base.Init();
        myState = StateUnit.IDLE;
        SetDetectRange(true);
        SetLayerHero(true);
        Appear();
    }

    public virtual void UpdateManually()
    {
        var seconds = World.Clock.Delta;
        if (isDead)
        {
            UpdateDead(seconds);
            return;
        }

        _perks.Update();
        attackModule.Update(seconds);
        skillModule.Update(seconds);
        if (isStun)
        {
            UpdateStun(seconds);
            return;
        }

        movementModule.Update(seconds);
        if (myState is StateUnit.SKILL or StateUnit.NONE || UpdateCombat())
            return;

        if (myState == StateUnit.IDLE)
            UpdateIdle(seconds);
        else if (myState == StateUnit.RALLY)
            UpdateRally(seconds);
    }

    public override void Deactivated()
    {
        base.Deactivated();
        UpdateManager.Instance.Unregister(this);
        ElbowRoom.Instance.Leave(this);
    }

    /// <summary>Changes the hero's state. While he is dead, it becomes DIE instead.</summary>
    public void SetState(StateUnit state) => myState = isDead ? StateUnit.DIE : state;

    public virtual void Dead()
    {
        isDead = true;
        _perks.Update();   // ends the bonus that only a living hero has
        OnCancelCombat();
        SetDetectRange(false);
        SetLayerHero(false);
        movementModule.Reset();
        skillModule.Reset();
        timeReviveCurrent = timeRevive;
        SetHealth(0, 0);
        Fall();
        btnHeroUI?.UpdateDead(timeRevive);
        skillModule.btnSkillUI?.UpdateDead(timeRevive);
        if (IsRealHero())
            EventManager.OnKillAnHero(this);
    }

    /// <summary>Revives the hero, when his time is up or when the player pays gold for it.</summary>
    public virtual void Revive()
    {
        if (!isDead)
            return;

        EventManager.HeroRevive(this);
        InitHero(isFirst: false);
        soundModule?.PlaySound(SoundType.REVIVE);
        OnHeroRevive.Raise(this);
        btnHeroUI?.UpdateDead(0);
        skillModule.btnSkillUI?.UpdateDead(0);
    }

    /// <summary>False for a hero who is only summoned for a while.</summary>
    public virtual bool IsRealHero() => true;

    public override bool CheckCanTakeDamage() => !isDead;
    public override string GetUnitTagKey() => $"hero/hero_tag_{id}";
    public override Vector3 GetFuturePosition(float time) => movementModule.PlaceIn(time);

    public override void SetUnitDetectAttack(bool value) => SetLayerHero(value && !isDead);

    /// <summary>Lets the sensors of enemies and allies notice the hero, or hides him from them.</summary>
    public void SetLayerHero(bool isOn) => Node.Layer = isOn ? LayerConstants.ALLY : LayerConstants.DEFAULT;

    /// <summary>Lets the hero notice enemies, or makes him ignore them.</summary>
    public void SetDetectRange(bool isOn) => attackModule.Watch(isOn);

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        base.HandleOnGetKilled(hit);
        Dead();
    }

    void SetControlUI()
    {
        btnHeroUI?.Init();
        skillModule.btnSkillUI?.SetCanSkill(skillModule.GetSkillCurrent() is { IsReady: true });
    }

    void UpdateDead(float seconds)
    {
        // A hit that raises no events has killed the hero, so the time until he revives hasn't been set.
        if (timeReviveCurrent <= 0)
            EventGetKilled(0, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, this);
        if ((timeReviveCurrent -= seconds) <= 0)
            Revive();
    }

    void UpdateIdle(float seconds)
    {
        if (skillModule.skillActiveReady)
            return;

        _restSeconds += seconds;
        if (_restSeconds >= WalkBackSeconds && movementModule.CheckCanMoveBack())
        {
            movementModule.GoBack();
        }
        else if (_restSeconds >= timeCooldownRally)
        {
            myState = StateUnit.RALLY;
            _restSeconds = 0;
        }
    }

    void UpdateRally(float seconds)
    {
        if (movementModule.CheckCanMoveBack())
        {
            movementModule.GoBack();
            return;
        }
        if (health >= maxHealth || (_restSeconds += seconds) <= FirstHealSeconds)
            return;

        _restSeconds -= HealSeconds;
        EventTakeDamage(-regenRate, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, this);
    }
}
