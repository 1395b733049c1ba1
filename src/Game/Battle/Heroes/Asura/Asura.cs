namespace Lampway;

/// <summary>
/// A bronze guardian, who fights for the player for a while when a power-up calls him. He has no portrait among the controls, so the player sends him
/// with a tap on him and one on the map. He doesn't revive.
/// </summary>
public class Asura : BaseHero, UIGameplay
{
    /// <summary>How far round Asura enemies are hurt when the player has called him and he lands, in world units.</summary>
    public const float BlowRadius = 2;

    /// <summary>The seconds from the call until Asura appears in the sky.</summary>
    const float CallSeconds = .5f;

    /// <summary>The seconds from Asura's appearance in the sky until he lands.</summary>
    const float DropSeconds = .3f;

    /// <summary>The seconds from Asura's landing until he stands and fights.</summary>
    const float RiseSeconds = .7f;

    const float BlowSeconds = .1f, FarewellSeconds = .833f, AuraSeconds = .35f;
    const string FlyOutClip = "fly_out";

    static readonly Vector3 LandingShake = new(0, .3f, 0);

    public BaseEffect landing = null!;
    public SoundClip audioAppear = null!, audioDisappear = null!;

    /// <summary>How many seconds Asura stays at most, from the moment when he appears.</summary>
    public float cooldown = 60;

    AsuraItemData? _data;
    Routine _arrival;
    bool _isExpired, _isSelected;

    bool UIGameplay.IsOpen => _isSelected;

    Action<BaseUnit> OnCaught => field ??= DealDamage;
    Action OnExpired => field ??= Hide;
    Action OnGone => field ??= Inactive;

    public override bool IsRealHero() => false;
    public override bool CanGetSoul() => false;

    public override string GetAnimationName(AnimationType type) =>
        type == AnimationType.DIE && _isExpired ? FlyOutClip : base.GetAnimationName(type);

    public override void Created()
    {
        base.Created();
        HeroSelected += HandleSummonSelected;
    }

    /// <summary>Lets Asura appear at that place, with the upgrades of the power-up that calls him.</summary>
    public void Show(Vector3 point, AsuraItemData data)
    {
        Node.WorldPosition = GamePlayUtils.UpdatePosition(point);
        _isExpired = false;
        InitHero(isFirst: true);
        ApplyUpgrade(data);
        SoundManager.Play(audioAppear);
        _arrival = Run(Arrive());
    }

    public override void Deactivated()
    {
        base.Deactivated();
        InvokeProxy.Iinvoke.DropInvoke(this);
        StopListening();
    }

    /// <summary>Does nothing: Asura can't be revived.</summary>
    public override void Revive() { }

    public UI_STATE GetUIType() => UI_STATE.TARGET;

    public void Open()
    {
        _isSelected = true;
        EventManager.TargetDone += HandleTargetDone;
        EventManager.UIStateChanged += Close;
    }

    public void Close()
    {
        if (!_isSelected)
            return;

        StopListening();
        EventManager.OnDeselectUnit(this);
    }

    protected override void HandleOnDealDamage(CombatEvent hit)
    {
        base.HandleOnDealDamage(hit);
        if (_data is { StunRatio: > 0 } && !hit.Target.isDead && RandomUtils.GetBool(_data.StunRatio))
            StunEffect.Put(hit.Target, _data.StunTime);
    }

    protected override void HandleOnKill(CombatEvent hit) => AddDamage(_data?.BonusDamagePerKill ?? 0, canAddInit: false);

    /// <summary>Lets Asura topple if he was killed, and fly away if his time is over.</summary>
    protected override void Fall()
    {
        _arrival.Stop();
        InvokeProxy.Iinvoke.CancelInvoke(this, OnExpired);
        if (_isSelected)
            UIManager.Instance.CloseCurrentUI(isFree: true);

        animationModule.PlayAndHold(GetAnimationName(AnimationType.DIE));
        if (_isExpired)
            SoundManager.Play(audioDisappear);
        else
            soundModule?.PlaySound(SoundType.DIE);
        aura?.FadeTo(0, AuraSeconds);
        InvokeProxy.Iinvoke.Invoke(this, OnGone, FarewellSeconds);
    }

    void ApplyUpgrade(AsuraItemData data)
    {
        var called = data.Strengthen(new(this));
        maxHealth = called.Health;
        maxArmor = called.Armor;
        maxResistance = called.Resistance;
        minDamageInit = called.Least;
        maxDamageInit = called.Most;
        maxAttackSpeed = called.Interval;
        maxCritChance = called.CritChance;
        _data = data;
        MaxLifeSteal += data.LifeSteal;
        ResetStats();
    }

    /// <summary>Lets Asura land, which hurts the enemies around. Until he stands, he doesn't fight, and nobody can hurt, hold or send him.</summary>
    IEnumerable<Wait> Arrive()
    {
        SetActiveHealthBar(false);
        SetDetectRange(false);
        SetLayerHero(false);
        SetVisible(false);
        SetImportal(true);
        ImmuneToSkill();
        yield return Wait.Seconds(CallSeconds);

        InvokeProxy.Iinvoke.Invoke(this, OnExpired, cooldown);
        SetVisible(true);
        animationModule.PlayOnce(AnimationConstants.APPEAR_NAME);
        yield return Wait.Seconds(DropSeconds);

        Land();
        yield return Wait.Seconds(RiseSeconds);

        RemoveImmuneToSkill();
        SetImportal(false);
        SetDetectRange(true);
        SetLayerHero(true);
    }

    void Land()
    {
        EffectSpawner.Show(landing, Position);
        BulletSpawner.Take<CircleColliderBullet>(BulletIdConstants.CIRCLE_COLLIDER, Position)
            .Init(BlowRadius, BlowSeconds, Position, OnCaught, outRange: null, LayerConstants.ENEMY_ONLY, maxNumber: 0);
        SetActiveHealthBar(true);
        CameraController.Shake(RiseSeconds, LandingShake);
    }

    void DealDamage(BaseUnit enemy) => SkillNumber.Hurt(new(this), enemy, maxDamage, DamageType.MAGIC, AttackType.OTHER);

    void Hide()
    {
        _isExpired = true;
        SetImportal(false);
        EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.DAMAGE_OVER_TIME, null, this);
    }

    /// <summary>Returns Asura to his pool, and ends the immunity to orders and debuffs that he may still have from his landing.</summary>
    void Inactive()
    {
        RemoveImmuneToSkill();
        HeroSpawner.Instance.PushHero(this);
    }

    void HandleSummonSelected() => UIManager.Instance.TryOpenUI(this);

    void HandleTargetDone(Vector3 point, bool isSuccess)
    {
        if (isSuccess)
            HandleOnSelectPosition(MapController.OnMap(point.AsVector2()));
    }

    void StopListening()
    {
        if (!_isSelected)
            return;

        _isSelected = false;
        EventManager.TargetDone -= HandleTargetDone;
        EventManager.UIStateChanged -= Close;
    }
}
