using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Holds the road like any soldier. While nobody needs his blade he shoots from his post, at flyers too.</summary>
public abstract class RangedSoldier : Soldier
{
    const float FlightSeconds = 0.5f;

    /// <summary>For so long an arrow that has missed stays in the ground.</summary>
    const float ArrowLyingSeconds = 2;

    public Arrow myArrow = null!;
    public SoundClip? shotSound;

    /// <summary>As wide as his shots reach. What lends his barracks range doesn't widen it.</summary>
    public DetectRange shootingRange = null!;

    UnitRef _aim;

    /// <summary>Whom he shoots at; nobody once he has left his post.</summary>
    public BaseUnit? rangeTarget => myState == AI_STATE.NONE ? _aim.Unit : null;

    public override BaseUnit? Opponent => target ?? rangeTarget;

    Vector3 FirePoint => myAnimSkeleton!.PlaceOf("muzzle");

    public override void RegisterAnimationEvents()
    {
        base.RegisterAnimationEvents();
        foreach (var name in (ReadOnlySpan<string>)[ATTACK_RANGE_NAME, ATTACK_RANGE1_NAME, ATTACK_RANGE2_NAME, ATTACK_RANGE3_NAME])
            SubscribeAnimationEvent(RangedAttack, name);
    }

    public override void Init(BarrackTower? office, Vector3 firstRallyPoint, int variation)
    {
        base.Init(office, firstRallyPoint, variation);
        shootingRange.SetRange(maxAttackRange);
        _aim = default;
    }

    /// <summary>His clip says that the arrow leaves.</summary>
    public void RangedAttack() => Shoot(myArrow, this, GetRandomRangedDamage());

    /// <summary>His fight ends with whoever leaves his sight, also where he only flanks.</summary>
    public override void OnEnemyGetOutRange(BaseUnit enemy)
    {
        if (enemyInSight.Remove(enemy) && enemy == target)
            OnCancelCombat();
    }

    /// <param name="attacker">Whose deed it is.</param>
    public void Shoot(Arrow template, BaseUnit? attacker, float damage)
    {
        if (rangeTarget is not { IsDead: false } victim)
            return;

        var arrow = BulletSpawner.Take(template, FirePoint);
        arrow.Init(Math.Max(damage, 0), FlightSeconds, attacker, victim, onFlyFinish: null, ArrowLyingSeconds);
        arrow.SetFlip(!isFlip);
        SoundManager.Play(shotSound);
    }

    /// <summary>He finishes the fight that he is in, also where he only flanks.</summary>
    protected override void DetectNewEnemy(BaseUnit unit)
    {
        if (target == null)
            base.DetectNewEnemy(unit);
    }

    protected override void ExecuteNoneState()
    {
        base.ExecuteNoneState();
        if (myState != AI_STATE.NONE || !CheckCanAttack())
            return;

        TakeAim();
        if (!readyToAttack || rangeTarget is not { } victim)
            return;

        Flip(victim.Position.X);
        if (!SkillAttack())
            PlayAttack(NextShot());
    }

    protected override IEnumerable<string> Mistakes() => base.Mistakes().Concat(MistakesIn(clips.range, ATTACK_RANGE_NAME));

    /// <summary>He stays with one until that one has fallen or left.</summary>
    void TakeAim()
    {
        if (IsPresent(rangeTarget) && shootingRange.list.Contains(rangeTarget))
            return;

        _aim = default;
        foreach (var enemy in shootingRange.list)
        {
            if (IsPresent(enemy))
            {
                _aim = new(enemy);
                return;
            }
        }
    }
}
