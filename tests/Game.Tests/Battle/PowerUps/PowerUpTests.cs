namespace Lampway.Tests;

public class PowerUpTests : HeroTest
{
    const int Boss = 8;

    static int BulletsOut => BulletSpawner.Instance.Count;

    [SetUp]
    public void BeginOnTheFirstMap() => Begin();

    [Test]
    public void A_storm_strikes_so_often_around_its_jar_and_is_spent()
    {
        Storm(bolts: 5);
        List<Vector3> struck = [];
        for (var tick = 0; tick < 100; tick++)
        {
            Player.Step(1 / 60f);
            struck.AddRange(EffectSpawner.Instance.Node.Children.Where(it => it.Active && it.Get<BaseEffect>()?.id == EffectIdConstants.THUNDER_BOLT)
                .Select(it => it.WorldPosition - East).Except(struck));
        }

        Assert.That(struck, Has.Count.EqualTo(5).And.All.Matches<Vector3>(it => Math.Abs(it.X) <= 1.5f && Math.Abs(it.Y) <= 1.5f));
        Player.Step(1);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void Lightning_fells_outright_all_but_bosses_and_hits_those_harder_for_each()
    {
        var boss = Big(East);
        var last = 0f;
        List<BaseEnemy> others = [Post(East), Post(East)];
        boss.OnGetAttacked += hit => last = hit.Damage;

        Storm(bolts: 30, damageBonusPerKill: 10, killPercent: 1);
        Player.Step(5);

        Assert.That(others.Select(it => it.isDead), Is.All.True);
        Assert.That(boss.isDead, Is.False);
        Assert.That(last, Is.EqualTo(100 + 2 * 10), "The last bolt should hit the boss harder for each enemy killed");

        Storm(bolts: 30, damageBonusPerKill: 10);
        Player.Step(5);
        Assert.That(last, Is.EqualTo(100), "Another storm should begin without the bonus of the one before it");
    }

    [Test]
    public void Frost_freezes_those_who_stay_and_lets_go_of_those_who_leave()
    {
        var stays = Post(East);
        var leaves = Post(East);
        var late = Post(West);
        stays.moveSpeed = leaves.moveSpeed = .001f;
        Frost(seconds: 5, untilFrozen: 1.5f);
        Player.Step(1);
        Assert.That(SlowOf(stays), Is.EqualTo((40f, 5f)));
        Assert.That(leaves.HasEffect<SlowEffect>());
        Assert.That(stays.health, Is.LessThan(10_000));

        leaves.FindPoint(0, West);
        Player.Step(1.1f);
        Assert.That(stays.HasEffect<FrozenEffect>());
        Assert.That(leaves.myEffects, Is.Empty);

        late.FindPoint(0, East);
        StepUntil(() => BulletsOut == 0, atMost: 4.5f);
        Assert.That((late.HasEffect<SlowEffect>(), late.damageBonusStuningPercent), Is.EqualTo((false, 0f)), "Whoever comes after the frost should feel nothing of it");
    }

    [Test]
    public void A_flowers_frost_bites_at_once_for_its_own_time_and_with_no_power_ups_strength()
    {
        Frost(seconds: .1f, untilFrozen: 1);
        StepUntil(() => BulletsOut == 0, atMost: 2);
        var enemy = Post(East);

        var nova = BulletSpawner.Take<FrostNova>(BulletIdConstants.FROST_NOVA, East);
        nova.slowTime = 2;
        nova.Init();
        Player.Step(.1f);
        Assert.That(enemy.HasEffect<SlowEffect>());
        Player.Step(1.8f);
        Assert.That((enemy.HasEffect<SlowEffect>(), enemy.HasEffect<FrozenEffect>()), Is.EqualTo((true, true)));
        Player.Step(.2f);
        Assert.That((enemy.HasEffect<SlowEffect>(), enemy.health), Is.EqualTo((false, 10_000f)));
    }

    [Test]
    public void Two_lamps_are_worth_no_more_than_one_and_all_is_given_back()
    {
        var tower = Build(0, TowerType.Archer);
        var afar = Build(5, TowerType.Archer);
        var before = Stats(tower);

        Lamp(tower.Position, seconds: 4);
        Player.Step(2);
        var once = Stats(tower);
        Lamp(tower.Position, seconds: 4);
        Player.Step(3);
        Assert.That(Stats(tower), Is.EqualTo(once));
        Assert.That(Stats(afar), Is.EqualTo(before));
        Assert.That(once.Seconds, Is.LessThan(before.Seconds));
        Assert.That(once.Damage / before.Damage, Is.EqualTo(1.5f));
        Assert.That(once.Range - before.Range, Is.EqualTo(1));

        Player.Step(2);
        Assert.That(Stats(tower), Is.EqualTo(before));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void An_upgraded_tower_keeps_what_is_left_of_its_light_and_one_built_anew_gets_none()
    {
        var kept = Build(0, TowerType.Archer);
        var sold = Build(5, TowerType.Archer);
        Lamp(kept.Position, seconds: 4);
        Lamp(sold.Position, seconds: 4);
        Player.Step(2);

        kept.OnUpgrade(0);
        sold.OnSell();
        var next = Map.Spots[0].myTower!;
        var anew = Build(5, TowerType.Archer);
        Player.Step(1.8f);
        Assert.That((next.attackRange - next.maxAttackRange, anew.attackRange - anew.maxAttackRange), Is.EqualTo((1f, 0f)).Within(1e-5));

        Player.Step(.3f);
        Assert.That((next.attackRange, next.myEffects.Count), Is.EqualTo((next.maxAttackRange, 0)));
    }

    [Test]
    public void The_seal_strikes_the_healthiest_of_those_who_were_there_wherever_they_are()
    {
        var weak = Post(East, 1000);
        var strong = Post(East, 3000);
        var runner = Post(East, 2000);
        var late = Post(West, 9000);
        var boss = Big(East);
        Seal(number: 2.5f);
        Player.Step(.5f);
        late.FindPoint(0, East);
        runner.FindPoint(0, West);

        Player.Step(2.5f);
        Assert.That(boss.maxHealth - boss.health, Is.Zero, "The seal shouldn't have struck yet");
        Player.Step(.4f);
        Assert.That(new[] { weak, strong, runner, late, boss }.Select(it => it.maxHealth - it.health), Is.EqualTo([0, 600, 600, 0, 300]));
        Assert.That(strong.HasEffect(EffectIdConstants.BLACK_SEAL_MARK), Is.False);
    }

    [Test]
    public void Whoever_was_marked_or_in_the_frost_is_forgotten_once_it_has_left_the_field()
    {
        var enemy = Post(East);
        Seal(number: 1);
        Frost(seconds: 5, untilFrozen: 1);
        Player.Step(.7f);

        EnemySpawner.Instance.PushEnemy(enemy);
        var next = Post(West);
        Assert.That(next, Is.SameAs(enemy));
        Player.Step(4);
        Assert.That((next.health, next.HasEffect<FrozenEffect>()), Is.EqualTo((10_000f, false)));
    }

    static void Storm(int bolts, float damageBonusPerKill = 0, float killPercent = 0) =>
        BulletSpawner.Take<Jupiter>(BulletIdConstants.JUPITER).Init(East, bolts, 100, damageBonusPerKill, DamageType.DIRECT, killPercent);

    static void Frost(float seconds, float untilFrozen) =>
        BulletSpawner.Take<FrostNova>(BulletIdConstants.FROST_NOVA, East).Init(seconds, untilFrozen, slowPercent: 40, frozenTime: 2, damagePerSec: 10, damageBonusStuningPercent: .5f);

    static void Lamp(Vector3 place, float seconds) =>
        BulletSpawner.Take<SolWard>(BulletIdConstants.SOL_WARD, place).Init(range: 1, seconds, damagePercent: .5f, attackSpeedPercent: .25f, bonusRange: 1);

    static void Seal(float number) =>
        BulletSpawner.Take<NixPowerBullet>(BulletIdConstants.NIX_FIELD, East).Init(range: 2, liveTime: 7, damage: 600, number, 0, 0, 0);

    static Strength Stats(BaseTower tower) => new(tower.attackSpeed, tower.minRangedDamage, tower.attackRange);

    static BaseEnemy Big(Vector3 place)
    {
        var boss = Spawn(Boss);
        boss.FindPoint(0, place);
        boss.SetUnitDeteckAttackImmediately();
        boss.maxHealth = 50_000;
        boss.health = 50_000;
        boss.moveSpeed = 0;
        return boss;
    }

    sealed record Strength(float Seconds, float Damage, float Range);
}
