namespace Lampway.Tests;

public class CollectorTests : EnemyTest
{
    const int Collector = 27;
    const string Threads = "cooldown,max_value,value_per_time,time1,time,range", Blast = "cooldown,value,range,ratio";

    public enum End { VictimLeaves, VictimFalls, VictimIsAnother, HeFalls, HeIsSentBack }

    [TestCase(End.VictimLeaves)]
    [TestCase(End.VictimFalls)]
    [TestCase(End.VictimIsAnother)]
    [TestCase(End.HeFalls)]
    [TestCase(End.HeIsSentBack)]
    public void A_thread_ends_at_once_with_any_of_its_two_ends(End end)
    {
        var collector = Come();
        var victim = GuardAt(collector.Position + new Vector3(0, 1, 0));
        Player.Step(.05f);
        var skill = Teach<Enemy27Skill2>(collector, Threads, "60,3,10,1,9,2");
        skill.PlaySkill();
        Assert.That(Threaded(), Is.EqualTo(1));

        // All of these except the first happen in the tick in which the skill begins.
        switch (end)
        {
            case End.VictimLeaves:
                Player.Step(.5f);
                Assert.That(Lost(victim), Is.EqualTo(10));
                victim.Node.Position += new Vector3(0, 3, 0);
                break;
            case End.VictimFalls: Kill(victim); break;
            case End.VictimIsAnother:
                victim.Node.Active = false;
                victim.Node.Active = true;
                victim.Init();
                break;
            case End.HeFalls: Kill(collector); break;
            case End.HeIsSentBack:
                collector.PushEnemy();
                Assert.That(Come(), Is.SameAs(collector));
                break;
        }
        Player.Step(.2f);
        var lost = Lost(victim);
        Assert.That((Threaded(), collector.HasEffect(EffectIdConstants.ENEMY_27_LIFE_STEAL)), Is.EqualTo((0, false)));
        collector.canAttack = false;
        collector.AIState = BaseEnemy.AI_STATE.NONE;
        Player.Step(2);
        Assert.That(Lost(victim), Is.EqualTo(lost));
    }

    [TestCase(0, 0)]
    [TestCase(2, 1)]   // one of the two has just fallen
    [TestCase(3, 2)]
    public void He_has_only_so_many_threads_and_wastes_one_on_the_dead(int most, int linked)
    {
        var collector = Come();
        List<Guard> guards = [];
        for (var i = 0; i < 3; i++)
        {
            guards.Add(GuardAt(collector.Position + new Vector3(0, .5f, 0)));
            Player.Step(.05f);
        }
        var skill = Teach<Enemy27Skill2>(collector, Threads, $"60,{most},10,1,9,2");
        Kill(guards[0]);
        skill.PlaySkill();
        Assert.That((Threaded(), collector.HasEffect(EffectIdConstants.ENEMY_HEALING)), Is.EqualTo((linked, true)));
    }

    [Test]
    public void His_blast_is_announced_where_it_strikes_and_hardly_anything_hurts_him_meanwhile()
    {
        var collector = Come();
        var stays = GuardAt(collector.Position + new Vector3(0, 1, 0));
        var leaves = GuardAt(collector.Position + new Vector3(0, -1, 0));
        Player.Step(.05f);
        collector.canAttack = false;
        collector.AIState = BaseEnemy.AI_STATE.NONE;
        Teach<Enemy27Skill3>(collector, Blast, "60,70,1.6,80").PlaySkill();
        Player.Step(.05f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Radius, mark.Node.WorldPosition.AsVector2()), Is.EqualTo((1.6f + ThreatMark.HalfBody, collector.Position.AsVector2())));
        Assert.That(mark.SecondsLeft, Is.GreaterThan(1.3f));
        Hit(collector, 50);
        Assert.That(Lost(collector), Is.EqualTo(10).Within(.01f));

        leaves.Node.Position += new Vector3(0, -2, 0);
        Player.Step(mark.SecondsLeft + .05f);
        Assert.That(Lost(stays), Is.EqualTo(70));
        Assert.That(Lost(leaves), Is.Zero);
    }

    [Test]
    public void Who_challenges_him_meanwhile_stops_it_and_is_not_struck_before_he_is_there()
    {
        var collector = Come();
        var victim = GuardAt(collector.Position + new Vector3(0, 1, 0));
        var blocker = GuardAt(collector.Position + new Vector3(4, 0, 0));
        Player.Step(.05f);
        Teach<Enemy27Skill3>(collector, Blast, "60,70,1.6,0").PlaySkill();
        Player.Step(.3f);
        blocker.target = collector;
        collector.GetChallenged(blocker);
        Player.Step(5);
        Assert.That(victim.Hits, Does.Not.Contain(AttackType.AOE));
        Assert.That(blocker.Hits, Is.Empty);

        collector.OnTargetComeClose(blocker);
        Player.Step(5);
        Assert.That(blocker.Hits, Does.Contain(AttackType.MELEE));
    }

    [Test]
    public void His_cold_fire_takes_hold_at_each_entry_and_goes_with_him()
    {
        var collector = Come();
        var guard = GuardAt(collector.Position + new Vector3(0, 1, 0));
        guard.resistance = 100;
        var usual = collector.attackSpeed;
        Teach<Enemy27Skill1>(collector, "cooldown,value,ratio,ratio1,time", "60,10,50,100,9").PlaySkill();
        Player.StepUntil(() => Effects<Enemy27Skill2Effect>().Count > 0, atMost: 2);
        Player.Step(.1f);
        Assert.That(collector.attackSpeed, Is.EqualTo(usual / 2));
        Assert.That(guard.resistance, Is.EqualTo(50));
        Assert.That(guard.HasEffect<BurningEffect>());

        Kill(collector);
        Player.Step(.1f);
        Assert.That(Effects<Enemy27Skill2Effect>(), Is.Empty);
        var late = GuardAt(collector.Position);
        Player.Step(.2f);
        Assert.That(late.HasEffect<BurningEffect>(), Is.False);
    }

    [Test]
    public void He_stands_surety_for_himself_and_those_around_him()
    {
        var collector = Come();
        var friend = Unit<BaseEnemy>();
        var far = Unit<BaseEnemy>();
        friend.Node.Position = collector.Position + new Vector3(0, 1, 0);
        far.Node.Position = collector.Position + new Vector3(0, 3, 0);
        GuardAt(collector.Position + new Vector3(1, 0, 0));
        Player.Step(.05f);
        Teach<Enemy27Skill0>(collector, "cooldown,value,time,range", "60,80,3,1.8").PlaySkill();
        Player.StepUntil(() => collector.sheildPoint > 0, atMost: 2);
        Assert.That(collector.sheildPoint, Is.EqualTo(80));
        Assert.That(friend.sheildPoint, Is.EqualTo(80));
        Assert.That(far.sheildPoint, Is.Zero);

        Hit(friend, 90);
        Player.Step(.1f);
        Assert.That((Lost(friend), friend.HasEffect<Enemy27SheildEffect>()), Is.EqualTo((10f, false)));
        Player.Step(3);
        Assert.That(collector.sheildPoint, Is.Zero);
    }

    static int Threaded() => Effects<Enemy27LifeSteal>().Count(it => it.IsRunning && it.hero != null);

    /// <summary>Sends a collector with 1000 health who stands still and can be attacked at once.</summary>
    static Enemy27Controller Come()
    {
        var collector = (Enemy27Controller)EnemySpawner.Instance.GetEnemy(Collector)!;
        collector.maxHealth = 1000;
        collector.maxMoveSpeed = 0;
        collector.Init(Lane);
        collector.SetUnitDeteckAttackImmediately();
        return collector;
    }
}
