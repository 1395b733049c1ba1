namespace Lampway;

/// <summary>Keeps an enemy from walking. One with several of these effects is free when the last one ends.</summary>
public class RootingEffect : LivingEffect
{
    protected override void Begin(BaseUnit target) => target.Rooting(liveTime);

    protected override void End(BaseUnit target)
    {
        if (target.Exists() && !target.HasEffect<RootingEffect>())
            target.RemoveRooting();
    }
}

/// <summary>Roots that hold their target and hurt it each second, more if it has more armour. They visibly withdraw in their last second.</summary>
public class TerrestrialGuardianSkill1Root : RootingEffect
{
    const string EndClip = "end";
    const float EndSeconds = 1;

    public HeroSound soundSkill = new();

    float _damage, _armorPercent;
    UnitRef _shooter;

    Action Tick => field ??= Squeeze;
    Action Withdraw => field ??= PlayEndAnim;

    public void InitRootEffect(float damage, float armorPercent, float duration, BaseUnit target, BaseUnit? owner)
    {
        _damage = damage;
        _armorPercent = armorPercent;
        liveTime = duration;
        this.target = target;
        _shooter = new(owner);
    }

    public void PlayEndAnim() => myAnim?.Fire(EndClip);

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        SoundManager.Play(soundSkill.GetClip(-1));
        if (liveTime > 0)
            After(SecondsOnTarget(liveTime) - EndSeconds, Withdraw);
        if (_damage != 0 && liveTime != 0)
            Every(1, Tick);
    }

    protected override IEnumerable<string> ClipsNeeded() => [.. base.ClipsNeeded(), EndClip];

    void Squeeze() => _shooter.Attack(Bearer, _damage + _armorPercent * Math.Max(Bearer.armor, Bearer.maxArmor), DamageType.MAGIC, AttackType.DAMAGE_OVER_TIME);
}

/// <summary>Stops its target from using most skills. Also cancels a skill that a hero is about to use or the player is aiming.</summary>
public class SilentEffect : DynamicEffect
{
    public void Init(float liveTime, BaseUnit target)
    {
        this.liveTime = liveTime;
        this.target = target;
        Init();
    }

    protected override void Begin(BaseUnit target)
    {
        target.IsSilent = true;
        if (target is BaseHero { skillModule.btnSkillUI: { } button } && button.CheckIsSelect())
            button.CancelSkill();
    }

    protected override void End(BaseUnit target) => target.IsSilent = target.HasEffect<SilentEffect>();
}

/// <summary>Drags its target to a hero, and makes it fight nobody else until the time is over, or the hero dies or is sent elsewhere.</summary>
public class TauntEffect : LivingEffect
{
    BaseHero? _owner;
    float _timeMove;

    /// <summary>True if the target was already fighting the hero without having been taunted. Then nothing has to change.</summary>
    bool _focusing;

    Action Arrive => field ??= () => (Bearer as ITauntAble)?.Taunt(_owner!);
    Action<Vector3> OnOwnerMoves => field ??= _ => Expire();
    Action<CombatEvent> OnOwnerKilled => field ??= HandleOnOwnerKilled;

    public void SetDataTaunt(float time, float timeMove, Vector3 position, BaseUnit targetUnit, BaseHero? owner)
    {
        SetData(time + timeMove, position, targetUnit, UnitSizeConstants.GetUnitSize(targetUnit.mySize), isFlip: false);
        _owner = owner;
        _timeMove = timeMove;
        _focusing = targetUnit.target == owner && !targetUnit.HasEffect(EffectIdConstants.TauntEffect);
    }

    protected override void Begin(BaseUnit target)
    {
        if (_owner == null)
            return;

        _owner.OnHeroMove += OnOwnerMoves;
        _owner.OnGetKilled += OnOwnerKilled;
        if (_focusing || target is not ITauntAble taunted)
            return;

        taunted.PrepareTaunt(_owner, _timeMove);
        After(_timeMove, Arrive);
    }

    protected override void End(BaseUnit target)
    {
        if (_owner == null)
            return;

        _owner.OnHeroMove -= OnOwnerMoves;
        _owner.OnGetKilled -= OnOwnerKilled;
        if (!_focusing && target.Exists())
            (target as ITauntAble)?.RemoveTaunt(_owner);
    }

    void HandleOnOwnerKilled(CombatEvent hit)
    {
        if (hit.Target == _owner && hit.Damage > 0)
            Expire();
    }
}
