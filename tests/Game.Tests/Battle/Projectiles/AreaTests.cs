/*
 * Checks shots and effects that act on an area, by launching them among enemies on the X axis and
 * reading health, status and callbacks after a stretch of game time. Strikes maps names to
 * launchers, so that one test can put very different areas through the same two rounds, while the
 * other tests cover what is special to one kind. Units, clock and shots come from ShotTest; Circle
 * and Impact aim their launches at Spot.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

public class AreaTests : ShotTest
{
    static readonly Vector3 Spot = new(3, 0, 0);

    /// <summary>Areas that deal 10 damage round a spot, and how many seconds they take at least before they do.</summary>
    static readonly Dictionary<string, (float Quiet, Action<BaseUnit, BaseUnit> Launch)> Strikes = new()
    {
        ["rock"] = (0, (by, at) => BulletSpawner.Take<RockGolem>(GOLEM_BULLET, at.Position).Init(10, by, at, region: 1)),
        ["magma rock"] = (.5f, (by, _) => Impact<GuardianImpact>(EffectIdConstants.GOLEM_BRANCH_0_IMPACT).InitImpactNormal(10, by)),
        ["sky stone"] = (.7f, (by, _) => Impact<GuardianImpact>(EffectIdConstants.GOLEM_BRANCH_1_IMPACT).InitImpactNormal(10, by)),
        ["roots"] = (0, (by, _) => Impact<GuardianImpact>(EffectIdConstants.GOLEM_BRANCH_2_IMPACT).InitImpactNormal(10, by)),
        ["sunstone"] = (.3f, (by, at) => Shot<CelestialGuardianSkill1Bullet>(CELESTIAL_GUARDIAN_SKILL1).Init(10, 0, .4f, by, at, null)),
        ["bursting arrow"] = (.3f, (by, at) => Shot<ExplodeArrow>(EXPLODE_ARROW).Init(10, 1, .4f, by, at, null)),
        ["great ball"] = (.3f, (_, _) => Shot<BigMagicBall>(BIG_MAGIC_BALL).Init(.4f, Vector3.Zero, Spot, 10, 1, DamageType.MAGIC)),
        ["circle"] = (0, (by, _) => Circle(by)),
        ["box"] = (0, (by, _) => Shot<DamageBox>(DAMAGE_BOX).Init(10, 2, 1, DamageType.MAGIC, AttackType.AOE, Spot, by, null, null, 0, false, null, LayerConstants.ENEMY_ONLY, false)),
        ["share of health"] = (0, (_, _) => Shot<HpTakenCircleBullet>(HP_TAKEN_CIRCLE).Init(Spot, .1f, null, 0)),
        ["fan"] = (.2f, (by, _) => Shot<DamageFanShape>(DAMAGE_FAN).SetData(10, 3, DamageType.MAGIC, AttackType.AOE, 60, -Vector3.UnitX, new(4, 0, 0), .3f, by)),
    };

    static IEnumerable<string> Names => Strikes.Keys;

    /// <summary>
    /// Both rounds use the same units, so health goes from 100 to 90 and then to 80. A strike that
    /// hit twice, or one that came back from the pool still remembering its victims, would miss
    /// these numbers.
    /// </summary>
    [Test]
    public void It_hits_each_once_when_it_lands_and_again_from_the_pool([ValueSource(nameof(Names))] string name, [Values(1, 3)] float gameSpeed)
    {
        // Player.Step takes unscaled seconds, so waits are divided by the game speed: at triple
        // speed a step of 3 / 3 = 1 second lets 3 seconds of game time pass.
        World.Clock.Scale = gameSpeed;
        var first = Enemy(3);
        var second = Enemy(3.5f);
        var far = Enemy(5);
        var (quiet, launch) = Strikes[name];

        foreach (var health in new[] { 90f, 80f })
        {
            launch(Tower, first);
            if (quiet > 0)
                Player.Step(quiet / gameSpeed);
            // With a Quiet of 0 no time has passed here, so the launch call itself mustn't deal
            // the damage.
            Assert.That(first.health, Is.EqualTo(health + 10));

            Player.Step(3 / gameSpeed);
            Assert.That(first.health, Is.EqualTo(health));
            Assert.That(second.health, Is.EqualTo(health));
            Assert.That(far.health, Is.EqualTo(100));
            Assert.That(Tower.health, Is.EqualTo(100));
            Assert.That(BulletsOut, Is.Zero);
        }
    }

    [TestCase("rock")]
    [TestCase("magma rock")]
    public void Who_comes_after_a_strike_has_landed_is_spared(string name)
    {
        Strikes[name].Launch(Tower, Enemy(3));
        Player.Step(.8f);

        var late = Enemy(3);
        Player.Step(1);

        Assert.That(late.health, Is.EqualTo(100));
    }

    /// <summary>
    /// The tower is sure to crit, and critDamage 1 adds the damage once more: 10 + 10 * 1 = 20
    /// leaves 80. Without canCrit the same tower takes only 10.
    /// </summary>
    [TestCase(false, 90)]
    [TestCase(true, 80)]
    public void A_circle_spares_flyers_is_critical_only_if_told_and_tells_its_end_once(bool canCrit, float health)
    {
        var walker = Enemy(3);
        var flyer = Enemy(3, types: UnitType.FLY);
        var ends = 0;
        Tower.critChance = 1;
        Tower.critDamage = 1;

        Circle(Tower, canCrit, () => ends++);
        Player.Step(.3f);
        // Takes a circle from the pool and returns it without Init. The callback of the earlier
        // use must be forgotten by then, or ends would be 2.
        Shot<DamageCircle>(DAMAGE_CIRCLE).PushBulletToPool();

        Assert.That((walker.health, flyer.health), Is.EqualTo((health, 100f)));
        Assert.That(ends, Is.EqualTo(1));
    }

    /// <summary>
    /// A limit of 0 means no limit, so all five are told of. With 3 it must be the first three in
    /// the order of their creation.
    /// </summary>
    [TestCase(3, 3)]
    [TestCase(0, 5)]
    public void A_sensing_circle_tells_of_no_more_than_it_may(int limit, int told)
    {
        List<BaseUnit> crowd = [.. Enumerable.Range(0, 5).Select(_ => Enemy(3))], found = [];

        Shot<CircleColliderBullet>(CIRCLE_COLLIDER).Init(1, .1f, Spot, found.Add, null, LayerConstants.ENEMY_ONLY, limit);
        Player.Step(.3f);

        Assert.That(found, Is.EqualTo(crowd.Take(told)));
    }

    /// <summary>
    /// The circle of .5 seconds runs out by itself, since .2 + .5 seconds pass, and the one of 5 is
    /// taken back by hand. Either way the leave callback has to empty the list.
    /// </summary>
    [TestCase(.5f)]
    [TestCase(5)]
    public void Whatever_ends_a_sensing_circle_all_who_are_in_it_hear_that_they_leave(float seconds)
    {
        List<BaseUnit> lent = [];
        BaseUnit[] inside = [Enemy(3), Enemy(3.5f)];
        var circle = Shot<CircleColliderBullet>(CIRCLE_COLLIDER);
        circle.Init(1, seconds, Spot, lent.Add, unit => lent.Remove(unit), LayerConstants.ENEMY_ONLY, maxNumber: 0);
        Player.Step(.2f);
        Assert.That(lent, Is.EquivalentTo(inside));

        if (seconds > 1)
            circle.PushBulletToPool();
        Player.Step(.5f);

        Assert.That(lent, Is.Empty);
    }

    /// <summary>
    /// The blade turns at X 3, where the far enemy stands, so it meets that one once and the near
    /// one twice. A maxNumber of 1 therefore doesn't cap the meetings of the whole flight.
    /// </summary>
    [Test]
    public void A_boomerang_meets_all_on_its_way_out_and_back_to_its_thrower()
    {
        var near = Enemy(1.5f);
        var far = Enemy(3);
        var blade = Shot<BumerangBullet>(BUMERANG);
        List<BaseUnit> met = [];

        blade.Init(.3f, 2, Vector3.Zero, met.Add, null, LayerConstants.ENEMY_ONLY, maxNumber: 1);
        blade.InitAnimation(Spot, Tower.Node, flyTime: 1, rotateSpeed: 720);
        // The thrower moves after the throw, so the blade must return to where it is now, at X -1.
        Tower.Node.Position = -Vector3.UnitX;
        Player.Step(1.2f);

        Assert.That(met, Is.EqualTo([near, far, near]));
        Assert.That(blade.Node.WorldPosition.X, Is.EqualTo(-1).Within(.01));
    }

    [Test]
    public void A_boomerang_that_is_ended_in_flight_lies_still_in_its_next_use()
    {
        var blade = Shot<BumerangBullet>(BUMERANG);
        blade.Init(1, time: .2f, Vector3.Zero, null, null, LayerConstants.ENEMY_ONLY, 0);
        blade.InitAnimation(-Spot, Tower.Node, flyTime: 2, rotateSpeed: 720);
        Player.Step(.3f);

        // The first use ended .2 seconds into a flight of 2. This one gets no InitAnimation, so
        // movement left over from before would carry the blade away from Spot during the next
        // second.
        Shot<BumerangBullet>(BUMERANG).Init(1, time: 2, Spot, null, null, LayerConstants.ENEMY_ONLY, 0);
        Player.Step(1);

        Assert.That(blade.Node.WorldPosition, Is.EqualTo(Spot));
    }

    [Test]
    public void A_fan_spares_those_beside_and_behind_it()
    {
        var ahead = Enemy(3);
        var behind = Enemy(5);
        var beside = Enemy(4);
        beside.Node.Position += Vector3.UnitY;

        Strikes["fan"].Launch(Tower, ahead);
        Player.Step(1);

        Assert.That(ahead.health, Is.EqualTo(90));
        Assert.That(behind.health, Is.EqualTo(100));
        Assert.That(beside.health, Is.EqualTo(100));
    }

    [Test]
    public void A_box_lists_who_is_inside_now()
    {
        var node = new Node("box") { Layer = LayerConstants.ENEMY_ONLY, Position = Spot };
        node.Add<BoxShape>().size = new Vector2(2);
        var box = node.Add<BoxCollision>();
        var stayer = Enemy(3);
        var leaver = Enemy(3, pace: 2);
        Player.Step(.1f);
        Assert.That(box.list, Is.EqualTo([stayer, leaver]));

        // The box reaches from X 2 to 4, and after 1.1 seconds at pace 2 the leaver is at about
        // 5.2. Switching the box off and on must neither keep the leaver nor list the stayer
        // twice.
        Player.Step(1);
        box.SetActive(false);
        box.SetActive(true);
        Player.Step(.1f);
        Assert.That(box.list, Is.EqualTo([stayer]));
    }

    /// <summary>
    /// The delayed circle has also acted before the late enemy comes: .2 seconds at triple speed
    /// are .6 of game time, past the delay of .1.
    /// </summary>
    [TestCase(0, 1)]
    [TestCase(.1f, 3)]
    public void A_stun_circle_takes_only_those_who_are_there_at_its_moment(float delay, float gameSpeed)
    {
        World.Clock.Scale = gameSpeed;
        var early = Enemy(3);

        Shot<StunCircle>(STUN_CIRCLE).Init(1, 5, Spot, Tower, null, delay);
        Player.Step(.2f);
        var late = Enemy(3);
        Player.Step(.2f);

        Assert.That((early.isStun, late.isStun), Is.EqualTo((true, false)));
    }

    [Test]
    public void Glowing_ground_slows_and_burns_enemies_and_hastens_soldiers_once_it_is_armed()
    {
        var enemy = Enemy(1);
        var soldier = Unit<Soldier>();
        var ground = Impact<AbyssalGuardianSkill0Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill0_IMPACT);
        ground.InitImpactSkill0(Tower, slowPercent: .25f, hpBurn: 5, aspdBonus: 1, timeDebuff: 3, timeLife: 3);
        Player.Step(.2f);
        Assert.That(enemy.moveSpeed, Is.EqualTo(1));

        // The ground must do nothing before this call. After it the slow gives 1 * (1 - .25) =
        // .75, and the bonus of 1 brings the soldier's attackSpeed to .5, where a smaller number
        // means faster attacks.
        ground.ShowBoxDamage();
        Player.Step(1.2f);

        Assert.That(enemy.moveSpeed, Is.EqualTo(.75f));
        Assert.That(soldier.attackSpeed, Is.EqualTo(.5f));
        Assert.That(soldier.health, Is.EqualTo(100));
        Assert.That(Tower.attackSpeed, Is.EqualTo(1));
        Assert.That(enemy.health, Is.LessThan(100));
    }

    [Test]
    public void A_tremor_stuns_and_turns_armour_against_its_wearer()
    {
        var enemy = Enemy(3);
        enemy.armor = 40;
        var tremor = Impact<AbyssalGuardianSkill1Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill1_IMPACT);

        // Half of the armour is added to the damage, 10 + .5 * 40 = 30, and armour takes nothing
        // off this hit, so 70 is left.
        tremor.InitImpact(10, percentConvertArmor: .5f, timeStun: 1, Tower);
        tremor.ShowBoxDamage();
        Player.Step(.2f);

        Assert.That((enemy.health, enemy.isStun), Is.EqualTo((70f, true)));
    }

    /// <summary>
    /// Damage of 500 kills both enemies, yet the callback may come only once; 10 kills neither, so
    /// it mustn't come.
    /// </summary>
    [TestCase(10, 0)]
    [TestCase(500, 1)]
    public void A_sunstone_tells_of_its_first_kill_only(float damage, int told)
    {
        var target = Enemy(3);
        _ = Enemy(3);
        var kills = 0;

        Shot<CelestialGuardianSkill1Bullet>(CELESTIAL_GUARDIAN_SKILL1).Init(damage, 0, .4f, Tower, target, () => kills++);
        Player.Step(.6f);

        Assert.That(kills, Is.EqualTo(told));
    }

    static void Circle(BaseUnit by, bool canCrit = false, Action? onComplete = null) => Shot<DamageCircle>(DAMAGE_CIRCLE)
        .Init(10, 1, DamageType.MAGIC, AttackType.AOE, Spot, by, null, null, 0, canCrit, onComplete, LayerConstants.ENEMY_ONLY, ignoreFly: true);

    static T Impact<T>(int id) where T : BaseEffect
    {
        var impact = EffectSpawner.Take<T>(id);
        impact.SetPosition(Spot);
        return impact;
    }
}
