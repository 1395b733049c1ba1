using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Stands and shoots at the first soldier or hero who comes into its range, and fights hand to hand with one who blocks it.</summary>
public abstract class BaseRangedEnemy : BaseEnemy, HasRangeUnit
{
    /// <summary>Each sees up to so much more or less than its kind, or a wave would stop in one heap.</summary>
    const float RangeSpread = 0.2f;

    /// <summary>For so long an arrow that has missed stays in the ground.</summary>
    const float ArrowLyingSeconds = 2;

    public RangeDetectEnemy myRange = null!;
    [Authored] public EnemySounds AttackRangeSounds = new();

    /// <summary>It shoots at its blocker, without waiting until he is there.</summary>
    public bool disableAtkMelee;

    /// <summary>Whom it has chosen.</summary>
    public BaseUnit? rangeTarget;

    UnitRef _aim;
    bool _isWatching;

    public override BaseUnit? Opponent => target ?? rangeTarget;

    /// <summary>Whom the shot that it has begun is for, whoever it has chosen since.</summary>
    public BaseUnit? tempRangeTarget { get => _aim.Unit; set => _aim = new(value); }

    /// <summary>Where its weapon is at this moment.</summary>
    public Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    protected override bool HasOpponent => target != null ? base.HasOpponent : IsPresent(rangeTarget);

    protected virtual bool StrikesItsBlocker => !disableAtkMelee;

    /// <summary>Most arrows are as their archer's blows.</summary>
    protected virtual DamageType ArrowType => damageType;

    /// <summary>It is as blind outside the map and under a roof as it is unseen, and has no eyes for others in a fight at close quarters.</summary>
    protected virtual bool CanWatch => IsShooter && currentPoint >= 1 && Node.Layer != LayerConstants.IGNORE_RAYCAST
        && !isDead && !isStun && !isTaunt && (target == null || disableAtkMelee);

    /// <summary>One that shoots no farther than it strikes looks for nobody, and stops only for who holds it.</summary>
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

    /// <summary>Its clip says that the shot leaves.</summary>
    public void AttackRange() => Shoot(GetRandomRangedDamage());

    public void PlayAttackRangeSound() => Play(AttackRangeSounds);

    protected void Shoot(float damage)
    {
        if (tempRangeTarget is not { IsDead: false } victim)
            return;

        PlayAttackRangeSound();
        Launch(Math.Max(damage, 0), victim);
    }

    /// <summary>Sends its kind of bullet on its way.</summary>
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
