namespace Lampway.Tests;

/// <summary>Base of tests with a tower in the middle of an empty field, and enemies to shoot at.</summary>
public abstract class ShotTest : FightTest
{
    protected BaseUnit Tower { get; private set; } = null!;

    [SetUp]
    public void BuildTower() => Tower = Unit<BaseUnit>(it => it.damageRangeType = DamageType.PHYSICS);

    protected static int BulletsOut => BulletSpawner.Instance.Count;

    protected static T Shot<T>(int id) where T : BaseBullet => BulletSpawner.Take<T>(id, Vector3.UnitY);

    /// <summary>Creates an enemy with 100 health, who walks to the right, or stands if the pace is 0.</summary>
    protected static Marcher Enemy(float x, float pace = 0, params UnitType[] types)
    {
        var enemy = Unit<Marcher>(it =>
        {
            it.Pace = pace;
            it.effectPoint = new Vector3(0, .3f, 0);
        }, types);
        enemy.Node.Position = new Vector3(x, 0, 0);
        return enemy;
    }

    /// <summary>Does what happens when a unit leaves the field and returns from the pool as another one.</summary>
    protected static void Reuse(BaseUnit unit)
    {
        unit.Node.Active = false;
        unit.Node.Active = true;
        unit.Init();
    }

    protected sealed class Marcher : BaseEnemy
    {
        public float Pace { get; set; }

        public override void Step() => Node.Position = GetFuturePosition(World.Clock.Delta);

        public override Vector3 GetFuturePosition(float time) => Position + Vector3.UnitX * Pace * time;
    }
}
