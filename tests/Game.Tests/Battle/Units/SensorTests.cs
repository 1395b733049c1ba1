namespace Lampway.Tests;

public class SensorTests : UnitTest
{
    static readonly Vector3 Far = new(5, 0, 0);

    readonly List<string> _told = [];

    [SetUp]
    public void Forget() => _told.Clear();

    [Test]
    public void Units_are_listed_as_they_come_and_a_melee_sensor_overlooks_flyers()
    {
        var ranged = Sensor<RangeUnit>();
        var melee = Listening<RangeMelleAttackUnit>();
        var late = Enemy("late");
        var flyer = Enemy("flyer", UnitType.FLY);
        var walker = Enemy("walker");
        late.Node.Position = Far;
        Unit<Soldier>();
        Tick();
        late.Node.Position = default;
        Tick();
        Assert.That(ranged.listUnitDetect, Is.EqualTo([flyer, walker, late]));
        Assert.That(melee.listUnitDetect, Is.EqualTo([walker, late]));

        flyer.Node.Position = Far;
        walker.Node.Position = Far;
        Tick();
        Assert.That(ranged.listUnitDetect, Is.EqualTo([late]));
        Assert.That(_told, Is.EqualTo(["+walker", "+late", "-walker"]));
    }

    [TestCase("hidden")]
    [TestCase("pooled")]
    [TestCase("destroyed")]
    [TestCase("circle off")]
    [TestCase("sensor off")]
    public void A_unit_also_leaves_without_moving(string how)
    {
        var sensor = Listening<RangeUnit>();
        var enemy = Enemy("enemy");
        Tick();

        switch (how)
        {
            case "hidden": enemy.SetUnitDetectAttack(false); break;
            case "pooled": enemy.Node.Active = false; break;
            case "destroyed": enemy.Node.Destroy(); break;
            case "sensor off": sensor.SetActive(false); break;
            default: sensor.SetColliderActive(false); break;
        }
        Tick(2);

        Assert.That(sensor.listUnitDetect, Is.Empty);
        Assert.That(_told, Is.EqualTo(["+enemy", "-enemy"]));
    }

    [Test]
    public void Switched_on_again_it_lists_only_those_who_are_there_now()
    {
        var range = Listening<RangeUnit>();
        var detector = Listening<DetectRange>();
        var stayer = Enemy("stayer");
        var leaver = Enemy("leaver");
        Tick();

        range.Node.Active = false;
        detector.Node.Active = false;
        leaver.Node.Position = Far;
        Tick();
        range.Node.Active = true;
        detector.Node.Active = true;
        Tick();

        Assert.That(range.listUnitDetect, Is.EqualTo([stayer]).And.EqualTo(detector.list));
    }

    [Test]
    public void A_host_hears_of_living_enemies_who_come_and_of_all_who_go()
    {
        var host = Unit<Watcher>(it => it.Told = _told);
        Sensor<RangeDetectEnemy>().myHost = host;
        Sensor<RangeDetectEnemy>();
        var living = Enemy("living");
        var dead = Enemy("dead");
        dead.isDead = true;   // only marked as dead, because a real death would also change its layer
        Tick();

        living.Node.Position = Far;
        dead.Node.Position = Far;
        Tick();

        Assert.That(_told, Is.EqualTo(["+living", "-living", "-dead"]));
    }

    [Test]
    public void A_shape_of_no_unit_is_logged_and_reaches_only_the_host_that_looks_for_allies()
    {
        var host = Unit<Watcher>(it => it.Told = _told);
        Listening<RangeUnit>();
        Sensor<RangeDetectEnemy>().myHost = host;
        Sensor<AllyRange>().myHost = host;

        new Node("stone") { Layer = LayerConstants.ENEMY }.Add<CircleShape>().radius = .1f;
        Tick();

        ExpectReport("stone", "belongs to no unit");
        Assert.That(_told, Is.EqualTo(["ally +"]));
    }

    [Test]
    public void A_host_that_can_not_listen_is_a_mistake_in_its_template()
    {
        UseFiles(("objects/deaf.xml", "<object><BaseUnit /><object><CircleShape /><RangeDetectEnemy myHost='#root' /></object></object>"));

        Assert.That(World.Content.Mistakes("deaf"), Has.One.Contains("HasRangeUnit"));
    }

    static BaseEnemy Enemy(string name, UnitType type = UnitType.GROUND) => Unit<BaseEnemy>(it => it.Node.Name = name, type);

    static T Sensor<T>() where T : Sensor, new()
    {
        var node = new Node("sensor") { Layer = LayerConstants.ENEMY_ONLY };
        var sensor = node.Add<T>();
        sensor.myCircle = node.Add<CircleShape>();
        sensor.SetRange(1);
        return sensor;
    }

    T Listening<T>() where T : ListSensor, new()
    {
        var sensor = Sensor<T>();
        sensor.UnitInRange = unit => _told.Add($"+{unit.Node.Name}");
        sensor.UnitOutRange = unit => _told.Add($"-{unit.Node.Name}");
        return sensor;
    }

    public class Watcher : BaseUnit, HasRangeUnit, HasAllyRangeUnit
    {
        public List<string> Told { get; set; } = [];

        public void OnDetectEnemyInRange(BaseUnit enemy) => Told.Add($"+{enemy.Node.Name}");
        public void OnEnemyGetOutRange(BaseUnit enemy) => Told.Add($"-{enemy.Node.Name}");
        public void OnDetectAllyInRange(BaseUnit? ally) => Told.Add($"ally +{ally?.Node.Name}");
        public void OnAllyGetOutRange(BaseUnit? ally) => Told.Add($"ally -{ally?.Node.Name}");
    }
}
