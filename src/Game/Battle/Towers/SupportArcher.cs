/*
 * Runs a helper archer's attack loop, from sighting an enemy to releasing the arrow. While he is
 * registered with the update manager, an update that finds the attack timer over picks a target
 * and starts a shot clip. The arrow leaves later, when that clip's event calls Attack, which reads
 * the target field again.
 */
namespace Lampway;

/// <summary>A helper who stands on a map from the start, and attacks enemies in range.</summary>
public abstract class BaseSupportUnit : BaseUnit, HasRangeUnit, IUpdatable
{
    public RangeDetectEnemy myRangeDetectEnemy = null!;

    AttackTimer _timer;

    public override void Activated()
    {
        InitData();
        Init();
        // Comes after InitData, so that a range loaded there reaches the sensor.
        myRangeDetectEnemy.SetRange(attackRange);
        UpdateManager.Instance.Register(this);
    }

    public override void Deactivated()
    {
        base.Deactivated();
        UpdateManager.Instance.Unregister(this);
    }

    public void UpdateManually()
    {
        if (!canAttack || !_timer.IsOver(World.Clock))
            return;

        // Also clears the target when nobody is in sight, so a clip that is still playing can
        // reach Attack without one; no arrow flies then.
        if ((target = this.FirstInSight()) != null)
        {
            _timer.Start(World.Clock, attackSpeed);
            BeginAttack(target);
        }
        else if (_timer.IsOver(World.Clock, since: Sight.RestSeconds))
        {
            this.Rest();
        }
    }

    public void OnDetectEnemyInRange(BaseUnit enemy) => this.Notice(enemy);
    public void OnEnemyGetOutRange(BaseUnit enemy) => this.LoseSightOf(enemy);

    protected abstract void InitData();
    protected abstract void BeginAttack(BaseUnit enemy);
}

/// <summary>An archer who helps the player from a fixed place on the map. He belongs to none of the towers that the player builds.</summary>
public class SupportArcher : BaseSupportUnit
{
    public Arrow myArrow = null!;

    public override void RegisterAnimationEvents() => clips.range.ForEach(shot => SubscribeAnimationEvent(Attack, shot));

    protected override IEnumerable<string> Mistakes() => base.Mistakes().Concat(MistakesIn(clips.range, AnimationConstants.ATTACK_RANGE_NAME));

    public override void Attack()
    {
        if (target != null)
            BulletSpawner.Take(myArrow, myAnimSkeleton!.PlaceOf(TowerCrew.Muzzle)).Init(GetRandomRangedDamage(), Archer.FLY_TIME, this, target, null, Archer.StuckSeconds);
    }

    protected override void InitData()
    {
        // Without a loaded table, SetData is skipped and the stats stay as they were.
        if (BaseData.Instance.CheclExistAllLocalData(LocalDataType.SupportArcher))
            SetData(BaseData.Instance.GetLocalData<BaseUnitData>(LocalDataType.SupportArcher, 0));
    }

    protected override void BeginAttack(BaseUnit enemy)
    {
        // At equal Y isDown is false, while at equal X the flip is on.
        isDown = enemy.Position.Y > Position.Y;
        SetFlip(enemy.Position.X >= Position.X);
        PlayOnce(NextShot());
    }
}
