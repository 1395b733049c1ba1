namespace Lampway.Tests;

/// <summary>Tests skills that common enemies use instead of an attack.</summary>
public class CasterTests : EnemyTest
{
    const int Notary = 7, Monk = 18, Deadeye = 19, Weaver = 21, Sentinel = 22, Courier = 30;

    static readonly Vector3 Place = new(.8f, 0, 0);   // in range of all these enemies

    [Test]
    public void The_notarys_beam_jumps_on_and_hurts_more_each_time()
    {
        var notary = Shooter(Notary);
        Teach<EnemyWinzardSkill0>(notary, "cooldown,value,stack,ratio,range", "60,40,2,50,1");
        var first = GuardAt(Place);
        var far = GuardAt(Place + new Vector3(0, 2.5f, 0));
        Player.StepUntil(() => notary.Opponent == first, atMost: 1);
        Guard[] others = [GuardAt(Place + Vector3.UnitY * .4f), GuardAt(Place - Vector3.UnitY * .4f), GuardAt(Place + Vector3.UnitY * .6f)];

        Player.StepUntil(() => Lost(first) > 0, atMost: 2);
        Assert.That(Lost(first), Is.EqualTo(40));
        Assert.That(others.Sum(Lost), Is.Zero);

        Player.Step(.25f);
        Assert.That(others.Select(Lost).Order(), Is.EqualTo([0, 20, 40]));
        Assert.That(Lost(first), Is.EqualTo(40));
        Assert.That(Lost(far), Is.Zero);

        Player.Step(.6f);
        Assert.That(BulletSpawner.Instance.Count, Is.Zero);
    }

    [Test]
    public void Whoever_blocks_them_keeps_the_notary_from_his_beam_and_the_deadeye_from_his_charged_arrow([Values(Notary, Deadeye)] int kind)
    {
        var shooter = Spawn(kind);
        shooter.skills[0].SetReady(true);
        var guard = Block(shooter);

        Player.Step(3);
        Assert.That(guard.Hits, Is.Not.Empty.And.All.EqualTo(AttackType.MELEE));
        Assert.That(shooter.skills[0].isReady);
    }

    [Test]
    public void Either_goes_to_the_next_in_sight_if_the_first_leaves_meanwhile([Values(Notary, Deadeye)] int kind)
    {
        var shooter = Shooter(kind, damage: 10);
        shooter.skills[0].SetReady(true);
        var first = GuardAt(Place);
        Player.StepUntil(() => !shooter.skills[0].isReady, atMost: 1);
        var second = GuardAt(Place + Vector3.UnitY * .4f);
        Player.Step(.1f);
        first.Node.Position = new(0, 9, 0);

        Player.StepUntil(() => second.Hits.Count > 0, atMost: 3);
        Assert.That(first.Hits, Is.Empty);
    }

    [Test]
    public void The_monk_silences_whom_he_strikes()
    {
        var monk = Spawn(Monk);
        Teach<Enemy18Skill0>(monk, "cooldown,ratio,time", "60,150,1");
        (monk.minDamage, monk.maxDamage) = (0, 20);
        var guard = Block(monk);

        Player.StepUntil(() => Lost(guard) > 0, atMost: 1);
        Assert.That((Lost(guard), guard.IsSilent), Is.EqualTo((30f, true)));
        Player.Step(1.1f);
        Assert.That(guard.IsSilent, Is.False);
    }

    [Test]
    public void Every_third_hit_of_the_deadeye_is_a_charged_one_and_it_is_seen_on_him()
    {
        var deadeye = Shooter(Deadeye, damage: 10);
        Teach<Enemy19Skill0>(deadeye, "value,ratio", "3,50").SetReady(false);
        var guard = GuardAt(Place);

        foreach (var charged in new[] { false, false, true, false, false, true })
        {
            var before = Lost(guard);
            var hits = guard.Hits.Count;
            Assert.That(deadeye.GetEffect(EffectIdConstants.CHARGED_BOW), charged ? Is.Not.Null : Is.Null);
            Player.StepUntil(() => guard.Hits.Count > hits, atMost: 4);
            Assert.That((Lost(guard) - before, guard.Hits[^1]), Is.EqualTo(charged ? (15f, AttackType.DAMAGE_BONUS) : (10f, AttackType.RANGED)), $"hit {hits + 1}");
        }
    }

    [Test]
    public void The_weavers_burst_is_announced_and_strikes_all_on_the_spot()
    {
        var weaver = Shooter(Weaver, damage: 10);
        Teach<Enemy21Skill0>(weaver, "cooldown,ratio", "60,200");
        var leaves = GuardAt(Place);
        var stays = GuardAt(Place + Vector3.UnitY * .3f);
        Player.StepUntil(() => Effects<ThreatMark>().Count > 0, atMost: 1);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Node.WorldPosition.AsVector2(), mark.SecondsLeft), Is.EqualTo((weaver.Opponent!.Position.AsVector2(), 1.8f)).Within(.1f));

        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 2);
        leaves.Node.Position = mark.Node.WorldPosition - Vector3.UnitY * mark.Radius;
        Player.Step(mark.SecondsLeft - .05f);
        Assert.That(Lost(stays), Is.Zero);
        Assert.That(Lost(leaves), Is.Zero);
        Player.Step(.15f);
        Assert.That(Lost(stays), Is.EqualTo(20));
        Assert.That(Lost(leaves), Is.Zero);
    }

    [TestCase(1, 0)]
    [TestCase(100, 2)]
    public void A_bolt_of_the_sentinel_that_glows_jumps_on_to_each_at_most_once(int chance, int jumps)
    {
        var sentinel = Shooter(Sentinel, damage: 10);
        Teach<EnemySentinelSkill0>(sentinel, "ratio,stack,ratio1,range", $"{chance},2,60,1.5").SetReady(false);
        var first = GuardAt(Place);
        Player.StepUntil(() => sentinel.Opponent == first, atMost: 1);
        Guard[] others = [GuardAt(Place + Vector3.UnitY * .4f), GuardAt(Place - Vector3.UnitY * .6f), GuardAt(Place + Vector3.UnitY * 1.4f)];

        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 2);
        Assert.That(BulletSpawner.Instance.Node.GetBelow<BulletEnemy22>()!.vfxSkill.Active, Is.EqualTo(jumps > 0));
        Player.StepUntil(() => Lost(first) > 0, atMost: 2);
        Player.Step(.45f);
        Assert.That(others.Sum(Lost), Is.Zero);
        Player.Step(.1f);
        Assert.That(others.Sum(Lost), Is.EqualTo(jumps > 0 ? 6 : 0));
        Player.StepUntil(() => BulletSpawner.Instance.Count == 0, atMost: 2);
        Assert.That(Lost(first), Is.EqualTo(10));
        Assert.That(others.Select(Lost), Is.EqualTo([jumps > 0 ? 6 : 0, jumps > 0 ? 6 : 0, 0]));
    }

    [Test]
    public void The_couriers_arrow_hits_twice_as_hard_as_his_last_blow_past_all_defence_and_wounds()
    {
        var courier = Shooter(Courier);
        (courier.minDamage, courier.maxDamage) = (10, 10);
        courier.EventAttack(15, DamageType.PHYSICS, AttackType.MELEE, courier, GuardAt(new(0, 9, 0)));
        Teach<Enemy30Skill0>(courier, "cooldown,value_per_time,time,value,ratio", "60,5,2,0.2,0");
        var guard = GuardAt(Place);
        guard.armor = 1000;

        Player.StepUntil(() => Lost(guard) > 0, atMost: 3);
        Assert.That((Lost(guard), guard.HasEffect<BleedEffect>()), Is.EqualTo((30f, true)).Or.EqualTo((35f, true)));
    }

    /// <summary>While a shot flies, its target or its shooter may leave the field and return from the pool as another unit.</summary>
    [Test]
    public void Shots_end_soundly_when_their_shooter_or_their_target_leaves([Values(Notary, Deadeye, Weaver, Sentinel, Courier)] int kind, [Values] bool isShooter)
    {
        var shooter = Shooter(kind, damage: 10);
        foreach (var skill in shooter.skills)
            skill.SetReady(kind != Sentinel);
        if (kind == Sentinel)
            Teach<EnemySentinelSkill0>(shooter, "ratio,stack,ratio1,range", "100,2,60,1.5").SetReady(false);
        var first = GuardAt(Place);
        var second = GuardAt(Place + Vector3.UnitY * .4f);
        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 3);

        if (isShooter)
        {
            shooter.PushEnemy();
            Assert.That(Spawn(kind), Is.SameAs(shooter));
            shooter.Node.Position = new(0, 9, 0);
        }
        else
        {
            first.Node.Active = second.Node.Active = false;
            first.Node.Active = true;
            shooter.PushEnemy();
        }
        Player.StepUntil(() => BulletSpawner.Instance.Count == 0, atMost: 4);
    }

    [Test]
    public void A_crowd_of_all_common_casters_makes_no_garbage_once_it_is_steady()
    {
        List<BaseEnemy> crowd = [];
        foreach (var kind in (int[])[6, Notary, 12, Monk, Deadeye, 20, Weaver, Sentinel, Courier])
        {
            crowd.Add(Shooter(kind, damage: 10));
            crowd[^1].Node.Position = new(crowd.Count * .1f, 0, 0);
            crowd[^1].maxHealth = 1e6f;
        }
        Guard[] guards = [GuardAt(Place), GuardAt(Place + Vector3.UnitY * .3f), GuardAt(Place - Vector3.UnitY * .3f), Block(crowd[0]), Block(crowd[2]), Block(crowd[3]), Block(crowd[5])];

        void Round()
        {
            foreach (var guard in guards)
            {
                guard.Hits.Clear();
                guard.health = guard.maxHealth;
            }
            foreach (var enemy in crowd)
            {
                enemy.health = enemy.maxHealth - 100;
                enemy.skills[0].SetReady(enemy.id != Sentinel);
            }
            for (var tick = 0; tick < 120; tick++)
                World.Tick(1 / 30f);
        }
        Assert.That(LeastGarbageOf(Round, rounds: 8), Is.Zero);
        Assert.That(crowd.Where(it => it.skills[0].isReady), Is.Empty, "Every enemy should have used its skill");
    }

    /// <summary>Places an enemy in the middle, who stands still and shoots.</summary>
    static BaseEnemy Shooter(int kind, float damage = 0)
    {
        var enemy = Spawn(kind);
        enemy.FindPoint(1, Vector3.Zero);
        enemy.moveSpeed = 0;
        (enemy.minRangedDamage, enemy.maxRangedDamage) = (damage, damage);
        enemy.SetUnitDeteckAttackImmediately();
        return enemy;
    }
}
