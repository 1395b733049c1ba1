/*
 * Plays short fights with real enemies on the lane of EnemyTest, stepping the clock and looking at
 * positions, hits and animations. The first test takes each kind through walking, shooting, melee
 * and death, and the others cover one kind or one rule each. A guard from GuardAt only stands
 * there, while one from Block also holds the enemy, and many tests turn on this difference. Guards
 * record the type of each blow in Hits, so a test can tell shots from melee.
 */
namespace Lampway.Tests;

public class EnemyKindTests : EnemyTest
{
    [Test]
    public void Every_kind_walks_attacks_as_its_numbers_say_and_dies()
    {
        // Without this, an empty list would let the loop below pass without testing anything.
        Assert.That(EnemySpawner.Instance.EnemiesData, Is.Not.Empty);
        foreach (var kind in EnemySpawner.Instance.EnemiesData)
        {
            var enemy = Spawn(kind.Id);
            var who = enemy.MyName;
            Player.Step(1.5f);
            // Spawn starts at x = -1 with one unit per second, so 1.5 seconds lead to 0.5. A kind
            // with no speed is still at -1.
            Assert.That(enemy.Position.X, Is.EqualTo(kind.moveSpeed > 0 ? 0.5f : -1).Within(0.05f), who);

            // This guard stands off the lane and holds nobody, so only a shot can reach him.
            var far = GuardAt(enemy.Position + new Vector3(1.5f, 0.5f, 0));
            Player.Step(3.5f);   // long enough for a clerk, who heals others before he shoots
            // The goat rider has ranged damage too but is left out, as he shoots only at who holds
            // him.
            Assert.That(far.Hits, kind.minRangedDamage > 0 && kind.Id != GoatRider ? Is.Not.Empty : Is.Empty, who);
            far.Node.Destroy();
            Player.Step(0.1f);

            // The guard can't die: some enemies begin with a skill, and Harold's would kill him.
            var near = Block(enemy);
            near.SetImportal(true);
            // A kind with melee damage must strike with it within ten seconds. One without gets
            // two seconds, and any hit on its blocker will do.
            if (kind.minDamage > 0)
                Player.StepUntil(() => near.Hits.Contains(AttackType.MELEE), atMost: 10);
            else
                Player.Step(2);
            Assert.That(near.Hits, kind.Id == Dragon ? Is.Empty : Is.Not.Empty, who);

            near.Node.Destroy();
            // The dragon is taken away by hand and skips the check of dying. Without this he would
            // stay on for the kinds that follow.
            if (kind.Id == Dragon)
            {
                enemy.Node.Destroy();
                continue;
            }
            Kill(enemy);
            Player.StepUntil(() => !enemy.IsActive, atMost: 3.1f);
        }
    }

    [Test]
    public void One_with_the_skill_of_another_has_numbers_of_its_own()
    {
        const string Safe = "objects/Enemies/enemy_10.xml";
        // The borrowed skill goes in just before the closing tag, and a table for enemy 10 comes
        // with it. The time of 7 in its first row shows that the numbers follow the owner and not
        // the kind the skill was made for.
        Restart(Files.With(
            (Safe, Files.Read(Safe)!.Replace("</enemy>", "<EradelSpearmanSkill0 /></enemy>")),
            ("design/enemies/skills/enemy10_skill0.csv", "ratio,ratio1,time\n10,20,7\n10,20,8\n10,20,9")));
        // SetUp started the services before Restart put in the changed files, so they have to
        // start again to read them.
        StartServices();

        Assert.That(((EradelSpearmanSkill0)Spawn(10).skills[0]).data.time[0], Is.EqualTo(7));
    }

    [Test]
    public void A_shooter_is_blind_outside_the_map_then_takes_one_after_the_other_and_walks_on()
    {
        // Both guards are equally far from the lane, one above and one below, so distance can't
        // explain why only one is hit.
        var first = GuardAt(new(0, .7f, 0));
        var second = GuardAt(new(0, -.7f, 0));
        var enemy = Spawn(Slinger);

        Player.StepUntil(() => first.Hits.Count == 2, atMost: 5);
        // The enemy came from -1 and stopped only here, right by the guards.
        Assert.That(enemy.Position.X, Is.InRange(0, 0.1f));
        Assert.That(second.Hits, Is.Empty);

        Kill(first);
        Player.StepUntil(() => second.Hits.Count > 0, atMost: 3);
        // With nobody left in reach, one second of walking at one unit per second must bring the
        // enemy to about x = 1.
        second.Node.Position = new(-9, 0, 0);
        Player.Step(1);
        Assert.That(enemy.Position.X, Is.GreaterThan(0.9f));
    }

    [Test]
    public void A_flyer_shoots_on_while_somebody_hurts_it_and_else_soon_flies_past([Values(13, 23)] int kind)
    {
        var flyer = Spawn(kind);
        var guard = GuardAt(new(0, .7f, 0));
        Player.StepUntil(() => guard.Hits.Count > 0, atMost: 5);
        var place = flyer.Position;
        // A small hit each second keeps the flyer in its place for 20 seconds. They are small
        // because Spawn gives it only 100 health.
        for (var second = 0; second < 20; second++)
        {
            Hit(flyer, 1);
            Player.Step(1);
        }
        // The place must match exactly, so even a slow drift fails.
        Assert.That(flyer.Position, Is.EqualTo(place));

        // No more hits come from here on, and that alone must send the flyer on its way.
        Player.StepUntil(() => flyer.Position.X > place.X + 2, atMost: 15);
    }

    [Test]
    public void A_rider_stops_only_for_who_holds_it()
    {
        var enemy = Spawn(GoatRider);
        // He stands almost on the lane, yet has no target and never challenges the rider, so he
        // doesn't block.
        var bystander = GuardAt(new(0, .1f, 0));

        Player.StepUntil(() => enemy.Position.X > 1, atMost: 5);
        Assert.That(bystander.Hits, Is.Empty);

        var blocker = Block(enemy);
        Player.StepUntil(() => blocker.Hits.Count > 0, atMost: 3);
    }

    [Test]
    public void A_shooter_leaves_off_while_it_is_stunned_or_blocked()
    {
        var enemy = Spawn(Slinger);
        var far = GuardAt(new(0, .7f, 0));
        Player.StepUntil(() => far.Hits.Count == 1, atMost: 3);

        // The blocker comes 0.1 seconds before the stun ends. This leaves the slinger no free
        // moment for a second shot at the far guard.
        StunEffect.Put(enemy, 3);
        Player.Step(2.9f);
        var near = Block(enemy);
        Player.Step(4);
        Assert.That(far.Hits, Has.Count.EqualTo(1));

        Kill(near);
        Player.StepUntil(() => far.Hits.Count == 2, atMost: 2);
    }

    [Test]
    public void With_melee_switched_off_a_shooter_is_held_like_any_other_and_shoots_before_its_blocker_is_there()
    {
        var enemy = (BaseRangedEnemy)Spawn(Slinger);
        var guard = GuardAt(new(1, 0, 0));
        enemy.disableAtkMelee = true;
        guard.target = enemy;

        // These are the calls that Block makes in one go. Here they are split, so that the first
        // shot has to fall between the challenge and the guard's arrival.
        enemy.GetChallenged(guard);
        Assert.That(enemy.target, Is.SameAs(guard));
        Player.StepUntil(() => guard.Hits.Count == 1, atMost: 2);
        enemy.OnTargetComeClose(guard);
        // Two more hits after his arrival show that the enemy goes on shooting at close quarters
        // instead of changing to melee.
        Player.StepUntil(() => guard.Hits.Count == 3, atMost: 4);

        Assert.That(guard.Hits, Is.All.EqualTo(AttackType.RANGED));
    }

    [Test]
    public void The_collector_finishes_his_skill_and_then_lets_go_of_one_who_left_meanwhile()
    {
        var collector = Spawn(27);
        var guard = Block(collector);
        // The animation is started directly, so the test needn't wait for the skill to be ready.
        collector.SetAnimation("skill_1", loop: false, "idle");

        // The guard leaves as in battle: he drops his target, is out of reach, and the enemy is
        // told that the fight is off.
        guard.target = null;
        guard.Node.Position = new(9, 0, 0);
        collector.OnCancelCombat();
        Player.Step(0.2f);
        Assert.That(collector.IsAnimating("skill_1"));

        // Walking on shows that the collector let go. The guard has no hits, so the skill didn't
        // strike him from afar.
        Player.StepUntil(collector.IsMove, atMost: 4);
        Assert.That(guard.Hits, Is.Empty);
    }

    [Test]
    public void Once_the_collector_has_fallen_he_leaves_only_dust()
    {
        var enemy = Spawn(27);
        Player.Step(2);
        Kill(enemy);

        // Just before the end of the clip he is still there at full opacity, and 0.2 seconds later
        // he is gone. He must not fade meanwhile.
        Player.Step(enemy.GetAnimationLength("die") - .1f);
        Assert.That((enemy.myAnimSkeleton!.color.A, enemy.IsActive), Is.EqualTo((1f, true)));
        Player.Step(.2f);
        Assert.That(enemy.IsActive, Is.False);
        Assert.That(Effects<BaseEffect>().Select(it => it.id), Has.Some.EqualTo(EffectIdConstants.GRANDO_DIE_EFFECT));
    }

    [Test]
    public void What_Barducks_blows_stir_up_keeps_step_with_him_and_ends_only_with_a_stun()
    {
        var barduck = Spawn(8);
        var dust = barduck.Node.GetBelow<FxSkeleton>()!.Node.Get<Puppet>()!;
        // At an odd speed, dust that kept its own pace would soon be further from his time than
        // the 0.02 allowed.
        barduck.SetAnimationSpeed(0.5f);
        barduck.SetAnimation("attack_melee_1", loop: false, "idle", loopAnimEnd: true);
        Player.Step(1);
        Assert.That((dust.Now()!.Clip, dust.Now()!.Time), Is.EqualTo(("attack_melee_1", barduck.myAnimSkeleton!.Now()!.Time)).Within(0.02f));

        // Only the body changes its clip here. The dust must play on, where a stun clears it at
        // once.
        barduck.SetAnimation("run", loop: true);
        Player.Step(0.1f);
        Assert.That(dust.Now()!.Clip, Is.EqualTo("attack_melee_1"));

        StunEffect.Put(barduck, 1);
        Assert.That(dust.Now(), Is.Null);
    }

    [Test]
    public void The_courier_knows_a_blow_before_its_first()
    {
        var courier = (Enemy30)Spawn(30);
        Assert.That(courier.damage, Is.Positive);

        var guard = Block(courier);
        // A critical blow would take more health than the damage field says, and the comparison
        // below would fail by chance.
        courier.critChance = 0;
        Player.StepUntil(() => guard.Hits.Count > 0, atMost: 2);
        Assert.That(courier.damage, Is.EqualTo(guard.maxHealth - guard.health).Within(0.01f));
    }
}
