namespace Lampway.Tests;

/// <summary>A tower at the middle of an empty field, and enemies to shoot at.</summary>
public abstract class ShotTest : FightTest
{
    protected BaseUnit Tower { get; private set; } = null!;

    [SetUp]
    public void BuildTower() => Tower = Unit<BaseUnit>(it => it.damageRangeType = DamageType.PHYSICS);

    protected static int BulletsOut => BulletSpawner.Instance.Count;

    protected static T Shot<T>(int id) where T : BaseBullet => BulletSpawner.Take<T>(id, Vector3.UnitY);

    /// <summary>It has 100 health, and walks to the right.</summary>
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

    /// <summary>It leaves the field, and its pool makes another of it.</summary>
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
