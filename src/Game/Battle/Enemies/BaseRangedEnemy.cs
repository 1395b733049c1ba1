using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>An enemy that stops to shoot at the first soldier or hero in its range. Most also fight hand to hand, with whoever blocks them.</summary>
public abstract class BaseRangedEnemy : BaseEnemy, HasRangeUnit
{
    /// <summary>How much an enemy's range can differ from that of its kind, in world units. Otherwise a whole wave would stop in one place.</summary>
    const float RangeSpread = 0.2f;

    /// <summary>How long, at most, an arrow that missed stays in the ground, in seconds.</summary>
    const float ArrowLyingSeconds = 2;

    public RangeDetectEnemy myRange = null!;
    [Authored] public EnemySounds AttackRangeSounds = new();

    /// <summary>If true, the enemy also shoots at the unit that blocks it, even before that unit has arrived.</summary>
    public bool disableAtkMelee;

    /// <summary>The unit that the enemy has chosen to shoot at from a distance. Null if there is none.</summary>
    public BaseUnit? rangeTarget;

    UnitRef _aim;
    bool _isWatching;

    public override BaseUnit? Opponent => target ?? rangeTarget;

    /// <summary>The target of the current attack or skill, even if the enemy has chosen another one since.</summary>
    public BaseUnit? tempRangeTarget { get => _aim.Unit; set => _aim = new(value); }

    /// <summary>The current position of the weapon, from which shots start.</summary>
    public Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    protected override bool HasOpponent => target != null ? base.HasOpponent : IsPresent(rangeTarget);

    protected virtual bool StrikesItsBlocker => !disableAtkMelee;

    /// <summary>The damage type of arrows. In most kinds, the same as that of melee attacks.</summary>
    protected virtual DamageType ArrowType => damageType;

    /// <summary>True if the enemy can look for targets. Off the map, under a roof, stunned or taunted, it can't. Most can't while blocked.</summary>
    protected virtual bool CanWatch => IsShooter && currentPoint >= 1 && Node.Layer != LayerConstants.IGNORE_RAYCAST
        && !isDead && !isStun && !isTaunt && (target == null || disableAtkMelee);

    /// <summary>True if the enemy shoots farther than it strikes. If not, it never looks for targets.</summary>
    bool IsShooter => attackRange > distanceAttack;

    public override void Created()
    {
        base.Created();
        myRange.myHost = this;
    }

    public override void RegisterAnimationEvents()
    {
        base.RegisterAnimationEvents();
        foreach (var name in (ReadOnlySpan<string>)[ATTACK_RANGE_NAME, ATTACK_RANGE1_NAME, ATTACK_RANGE2_NAME, ATTACK_RANGE3_NAME])
            SubscribeAnimationEvent(AttackRange, name);
    }

    protected override IEnumerable<string> Mistakes() => base.Mistakes().Concat(MistakesIn(clips.range, ATTACK_RANGE_NAME));

    public override void Init()
    {
        base.Init();
        rangeTarget = null;
        tempRangeTarget = null;
        myRange.SetRange(attackRange + RandomUtils.Range(-RangeSpread, RangeSpread));
        Watch(false);
    }

    public override void UpdateManually()
    {
        if (CanWatch != _isWatching)
            Watch(!_isWatching);
        if (!_isWatching)
            rangeTarget = null;
        if (enemyInSight.Count > 0 && !IsPresent(rangeTarget))
            FindEnemy();
        base.UpdateManually();
    }

    public virtual void OnDetectEnemyInRange(BaseUnit enemy)
    {
        if (!enemyInSight.Contains(enemy))
            enemyInSight.Add(enemy);
    }

    public virtual void OnEnemyGetOutRange(BaseUnit enemy)
    {
        enemyInSight.Remove(enemy);
        if (enemy == rangeTarget)
            rangeTarget = null;
    }

    public override bool IsTarget(BaseUnit? unit) => base.IsTarget(unit) || (unit != null && unit == rangeTarget);

    public override void GetChallenged(BaseUnit challenger)
    {
        rangeTarget = null;
        base.GetChallenged(challenger);
        if (disableAtkMelee && !isDead)
            Aim(challenger);
    }

    public override void OnCancelCombat()
    {
        if (!IsPlayingSkill)
            rangeTarget = null;
        base.OnCancelCombat();
    }

    public override void PrepareTaunt(BaseHero hero, float timeMove)
    {
        rangeTarget = null;
        base.PrepareTaunt(hero, timeMove);
    }

    /// <summary>Fires the shot. Called at the clip's event.</summary>
    public void AttackRange() => Shoot(GetRandomRangedDamage());

    public void PlayAttackRangeSound() => Play(AttackRangeSounds);

    protected void Shoot(float damage)
    {
        if (tempRangeTarget is not { IsDead: false } victim)
            return;

        PlayAttackRangeSound();
        Launch(Math.Max(damage, 0), victim);
    }

    /// <summary>Sends the enemy's kind of shot at the victim.</summary>
    protected abstract void Launch(float damage, BaseUnit victim);

    protected void LaunchArrow(Arrow template, float seconds, float damage, BaseUnit victim)
    {
        var arrow = BulletSpawner.Take(template, FirePoint);
        arrow.Init(damage, ArrowType, seconds, this, victim, onFlyFinish: null, ArrowLyingSeconds);
        arrow.SetFlip(!isFlip);
    }

    protected override void TakeAim()
    {
        base.TakeAim();
        tempRangeTarget = Opponent;
    }

    protected override void BeginAttack()
    {
        if (target != null && StrikesItsBlocker)
        {
            base.BeginAttack();
            return;
        }
        TakeAim();
        PlayAttack(NextShot());
    }

    void Watch(bool isWatching) => myRange.Node.Layer = (_isWatching = isWatching) ? LayerConstants.ALLY_OUTDOORS : LayerConstants.DEFAULT;

    void FindEnemy()
    {
        foreach (var unit in enemyInSight)
        {
            if (_isWatching && IsPresent(unit))
            {
                Aim(unit);
                return;
            }
        }
    }

    void Aim(BaseUnit unit)
    {
        if (AIState == AI_STATE.MOVE)
            PlayIdleAnim();
        rangeTarget = unit;
        canAttack = true;
        AIState = AI_STATE.ATTACK;
    }
}
