/*
 * Checks fright and rust, which get their victims as a list when they start and act on them after
 * a delay. Between start and effect, units may die or be reused, and those must be left alone.
 * Each effect must also undo itself exactly, whether it runs out or is ended early.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Tests areas that affect a given list of units, wherever these are.</summary>
public class VictimsTests : ShotTest
{
    [Test]
    public void The_frightened_run_back_and_then_turn_round_again([Values] bool isEndedEarly)
    {
        var victim = Walker();
        var other = Walker();
        var fright = Shot<Frighten>(FRIGHTEN);
        fright.SetData([victim], timeDelay: .5f, time: 2);
        // The fright begins at .5 and ends at 2.5 seconds. This first look ends at .4, the second
        // runs from .6 to 1.6, and the full step below goes past the end.
        Assert.That(Way(victim, .4f), Is.Positive);
        Player.Step(.2f);
        Assert.That(Way(victim, 1), Is.Negative);
        Assert.That(Way(other, .1f), Is.Positive);

        if (isEndedEarly)
            fright.PushBulletToPool();
        else
            Player.Step(1);

        Assert.That(Way(victim, .5f), Is.Positive);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void Rust_takes_defence_from_its_target_and_its_victims_for_a_while_and_nothing_from_their_successors()
    {
        var target = Armoured();
        var victim = Armoured();
        var dead = Armoured();
        var reused = Armoured();
        var rust = Shot<ReduceAmorResistance>(REDUCE_ARMOR_RESISTANCE);
        // The target isn't in the list of victims, yet it must suffer the same loss.
        rust.Target = target;
        rust.SetData(armorRedure: 5, resistanceRedure: 10, [victim, dead, reused], time: 1, timeDelay: .2f);
        // Both changes fall into the delay of .2 seconds, so the rust has to notice them when it
        // begins and not when it is given the list.
        Kill(dead);
        Reuse(reused);
        Player.Step(.3f);
        Assert.That((target.armor, target.resistance), Is.EqualTo((15f, 20f)));
        Assert.That((victim.armor, victim.resistance), Is.EqualTo((15f, 20f)));
        Assert.That((dead.armor, dead.resistance), Is.EqualTo((20f, 30f)));
        Assert.That((reused.armor, reused.resistance), Is.EqualTo((20f, 30f)));

        Player.Step(1);
        Assert.That(new[] { target, victim }.Select(it => (it.armor, it.resistance)), Is.All.EqualTo((20f, 30f)));
    }

    [Test]
    public void Each_rust_takes_its_own_and_a_boss_shakes_off_none_early()
    {
        var boss = Unit<BaseEnemy>(it => it.maxArmor = 20, UnitType.BOSS);
        foreach (var (armor, time) in new[] { (5, 2), (3, 1) })
            Shot<ReduceAmorResistance>(REDUCE_ARMOR_RESISTANCE).SetData(armor, resistanceRedure: 0, [boss], time, timeDelay: 0);

        List<float> armour = [];
        foreach (var seconds in new[] { .9f, .2f, 1 })
        {
            Player.Step(seconds);
            armour.Add(boss.armor);
        }
        // Both rusts together leave 20 - 5 - 3 = 12 at .9 seconds. At 1.1 the smaller one is over,
        // which gives 15, and at 2.1 the other is too.
        Assert.That(armour, Is.EqualTo([12, 15, 20]));
    }

    /// <summary>
    /// Returns how far an enemy moves to the right in some seconds. It lets the whole world
    /// advance, so each call is also a step in the test's timeline.
    /// </summary>
    float Way(BaseEnemy enemy, float seconds)
    {
        var before = enemy.Position.X;
        Player.Step(seconds);
        return enemy.Position.X - before;
    }

    static BaseEnemy Armoured() => Unit<BaseEnemy>(it =>
    {
        it.maxArmor = 20;
        it.maxResistance = 30;
    });

    /// <summary>Creates a walking enemy with a complete figure, because only such units can run away.</summary>
    BaseEnemy Walker()
    {
        var enemy = (BaseEnemy)Dummy("goblin");
        enemy.Init(new WayPoint(new(-9, 0, 0), new(-6, 0, 0), new(9, 0, 0)));
        enemy.UpdateRandomPoint(1, Vector3.Zero);
        return enemy;
    }
}
