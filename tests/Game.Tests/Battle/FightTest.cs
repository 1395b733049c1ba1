namespace Lampway.Tests;

/// <summary>Base of tests on an empty field, where effects run as in a battle and units have round numbers.</summary>
public abstract class FightTest : GameTest
{
    [SetUp]
    public void BeginFight() => new Node("battle").Add<Stepper>();

    /// <summary>Creates a unit with 100 health and no defence, who walks one unit per second and strikes once a second for 10 to 20, never critically.</summary>
    protected static T Unit<T>(Action<T>? change = null, params UnitType[] types) where T : BaseUnit, new()
    {
        var node = new Node(typeof(T).Name) { Active = false };
        node.Add<CircleShape>().radius = .1f;
        var unit = node.Add<T>();
        node.Layer = unit switch { BaseEnemy => LayerConstants.ENEMY, BaseTower => LayerConstants.TOWER, _ => LayerConstants.ALLY };
        unit.myType = [.. types];
        unit.myAnimSkeleton = new Node("figure", node).Add<Puppet>();
        unit.maxHealth = 100;
        unit.maxMoveSpeed = 1;
        unit.maxAttackSpeed = 1;
        unit.minDamageInit = 10;
        unit.maxDamageInit = 20;
        if (unit is BaseHero hero)
            AddModules(hero);
        change?.Invoke(unit);
        node.Active = true;
        unit.Init();
        return unit;
    }

    /// <summary>Creates a complete unit from the gallery, with figure, animators and health bar.</summary>
    protected BaseUnit Dummy(string name)
    {
        var unit = World.Content.Template($"Showroom/Dummies/{name}")!.Copy().Get<BaseUnit>()!;
        unit.Init();
        return unit;
    }

    protected static void Hit(BaseUnit unit, float damage, DamageType type = DamageType.DIRECT, BaseUnit? by = null) =>
        unit.EventGetAttacked(damage, type, AttackType.AOE, by, unit);

    protected static void Kill(BaseUnit unit, BaseUnit? attacker = null) => Hit(unit, Constants.DAMAGE_KILL_KO, DamageType.KO, attacker);

    /// <summary>Adds the parts that a hero needs. As he isn't led onto the field, he does nothing by himself.</summary>
    static void AddModules(BaseHero hero)
    {
        hero.movementModule = hero.Node.Add<BaseHeroMovementModule>();
        hero.attackModule = hero.Node.Add<BaseHeroAttackModule>();
        hero.movementModule.myHero = hero;
        hero.movementModule.agent = hero.Node.Add<Walker>();
        var sensor = new Node("sensor", hero.Node).Add<RangeUnit>();
        hero.attackModule.owner = hero;
        hero.attackModule.myDetectAttack = sensor;
        sensor.myCircle = sensor.Node.Add<CircleShape>();
        sensor.SetRange(1.5f);
    }

    sealed class Stepper : Component
    {
        public override void Step() => UpdateManager.Instance.Update();
    }
}
