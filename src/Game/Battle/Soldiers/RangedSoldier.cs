using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>A soldier who also shoots, even at flying enemies, as long as he is at his place and has no enemy in melee.</summary>
public abstract class RangedSoldier : Soldier
{
    const float FlightSeconds = 0.5f;

    /// <summary>How many seconds an arrow that missed stays in the ground.</summary>
    const float ArrowLyingSeconds = 2;

    public Arrow myArrow = null!;
    public SoundClip? shotSound;

    /// <summary>Notices the enemies that the soldier can shoot.</summary>
    public DetectRange shootingRange = null!;

    UnitRef _aim;

    /// <summary>The enemy that the soldier shoots at. Null if there is none, and while he walks or fights in melee.</summary>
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

    /// <summary>Shoots an arrow. Called at the event of the soldier's clip.</summary>
    public void RangedAttack() => Shoot(myArrow, this, GetRandomRangedDamage());

    /// <summary>Called when an enemy has left the soldier's sight. Ends his fight with it, even if another unit blocks it.</summary>
    public override void OnEnemyGetOutRange(BaseUnit enemy)
    {
        if (enemyInSight.Remove(enemy) && enemy == target)
            OnCancelCombat();
    }

    /// <param name="attacker">Who gets the credit for the hit: this soldier or his barracks.</param>
    public void Shoot(Arrow template, BaseUnit? attacker, float damage)
    {
        if (rangeTarget is not { IsDead: false } victim)
            return;

        var arrow = BulletSpawner.Take(template, FirePoint);
        arrow.Init(Math.Max(damage, 0), FlightSeconds, attacker, victim, onFlyFinish: null, ArrowLyingSeconds);
        arrow.SetFlip(!isFlip);
        SoundManager.Play(shotSound);
    }

    /// <summary>Ignores new enemies while the soldier fights in melee, even if another unit blocks his opponent.</summary>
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

    /// <summary>Chooses whom to shoot: the same enemy until it has died or left the range, then the one that has been there longest.</summary>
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
