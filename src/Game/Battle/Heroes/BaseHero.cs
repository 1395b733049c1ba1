namespace Lampway;

/// <summary>A keeper whom the player leads. His orders, his fighting, his hits, his levels and his looks have a file each.</summary>
public partial class BaseHero : BaseUnit, IUpdatable
{
    const float WalkBackSeconds = 1, FirstHealSeconds = 2, HealSeconds = 1;

    public BaseHeroMovementModule movementModule = null!;
    public BaseHeroAttackModule attackModule = null!;
    public BaseHeroSoundModule? soundModule;
    public HeroSkinComponent? heroSkinComponent;

    /// <summary>Of the ring under his feet while he is selected.</summary>
    public Color selectedColor = new(1, .84f, .35f, 1);

    public Signal OnHeroInit = new(), HeroSelected = new();
    public Signal<BaseHero> OnHeroRevive = new();

    /// <summary>For how long he has been left in peace.</summary>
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

    /// <summary>His portrait among the battle's controls.</summary>
    public HeroButton? btnHeroUI { get; set; }

    public StateUnit myState { get; private set; }
    public HeroType HeroType => (HeroType)id;
    public override string MyName { get => LocalizeUtils.GetHeroName(id); set { } }

    public Stat TimeRevive { get; } = new();

    /// <summary>The seconds from his fall to his return.</summary>
    public float timeRevive { get => TimeRevive.Value; set => TimeRevive.Value = value; }

    /// <summary>How many of them are left.</summary>
    public float timeReviveCurrent { get; private set; }

    public override void Created()
    {
        base.Created();
        onSilent += HandleOnSilent;
    }

    public override void Activated() => ElbowRoom.Instance.Join(this);

    /// <summary>He takes the field: at first with the numbers that this battle gives him, then after each fall.</summary>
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

    /// <summary>The fallen stay so, whatever ends late: only <see cref="Revive"/> raises them.</summary>
    public void SetState(StateUnit state) => myState = isDead ? StateUnit.DIE : state;

    public virtual void Dead()
    {
        isDead = true;
        _perks.Update();   // which ends what he was lent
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

    /// <summary>When his time is up, or sooner if it is paid for.</summary>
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

    /// <summary>One who is only summoned for a while is not.</summary>
    public virtual bool IsRealHero() => true;

    public override bool CheckCanTakeDamage() => !isDead;
    public override string GetUnitTagKey() => $"hero/hero_tag_{id}";
    public override Vector3 GetFuturePosition(float time) => movementModule.PlaceIn(time);

    public override void SetUnitDetectAttack(bool value) => SetLayerHero(value && !isDead);

    /// <summary>Whether enemies notice him.</summary>
    public void SetLayerHero(bool isOn) => Node.Layer = isOn ? LayerConstants.ALLY : LayerConstants.DEFAULT;

    /// <summary>Whether he notices enemies.</summary>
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
        // No count has begun if a hit that tells nobody has felled him.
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
