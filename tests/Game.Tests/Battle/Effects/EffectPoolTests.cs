using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class EffectPoolTests : EffectTest
{
    [Test]
    public void The_first_returned_is_the_first_reused_and_a_second_return_counts_for_nothing()
    {
        var first = Take<BaseEffect>(DEAL_DAMAGE);
        var second = Take<BaseEffect>(DEAL_DAMAGE);
        second.PushEffect();
        second.PushEffect();
        first.PushEffect();
        Assert.That((EffectSpawner.Instance.Count, first.IsActive), Is.EqualTo((0, false)));

        BaseEffect[] next = [Take<BaseEffect>(DEAL_DAMAGE), Take<BaseEffect>(DEAL_DAMAGE), Take<BaseEffect>(DEAL_DAMAGE)];

        Assert.That(next[..2], Is.EqualTo([second, first]));
        Assert.That(next, Is.Unique);
    }

    [Test]
    public void A_singleton_answers_every_request()
    {
        UseFiles(("objects/Effects/effect_499.xml", "<object><BaseEffect id='499' isSingleton='true' /></object>"));
        var one = Take<BaseEffect>(499);
        Assert.That(Take<BaseEffect>(499), Is.SameAs(one));

        one.PushEffect();
        Assert.That((one.IsActive, EffectSpawner.Instance.Count), Is.EqualTo((false, 0)));

        Assert.That((Take<BaseEffect>(499), one.IsActive), Is.EqualTo((one, true)));
    }

    [TestCase(-1)]
    [TestCase(498)]
    [TestCase(999)]
    public void An_id_without_a_template_gives_none_and_is_logged(int id)
    {
        Assert.That(EffectSpawner.Instance.GetEffect(id), Is.Null);
        ExpectReport($"effect_{id}");
    }

    [TestCase(false, 60)]
    [TestCase(true, 90)]
    public void A_visual_goes_back_after_its_time_and_its_fade(bool fades, int ticks)
    {
        var spark = Take<BaseEffect>(DEAL_DAMAGE);
        spark.liveTime = 1;
        spark.hasFadeAnim = fades;
        spark.Init(Vector3.Zero);

        Tick(ticks - 1);
        Assert.That(spark.IsPushEffect, Is.False);
        Tick();
        Assert.That(spark.IsPushEffect);
    }

    [Test]
    public void A_reused_effect_knows_nothing_of_its_last_use()
    {
        var before = Enemy();
        var now = Enemy();
        var calls = 0;
        var first = Put<StunEffect>(STUN, before, 1, it =>
        {
            it.priority = 5;
            it.expireCallback = () => calls++;
        });
        var handle = first.Handle;
        first.SetFlip(true);
        Pass(0.5f);
        first.OnGetRemove();

        var again = Put(STUN, now, 3);
        handle.End();
        Kill(before);

        Assert.That((again, again.priority, again.IsFlip), Is.EqualTo((first, 0, false)));
        Assert.That((SecondsLeft(again), calls), Is.EqualTo((3f, 1)));
    }

    [Test]
    public void An_effect_reused_by_the_death_that_its_last_tick_dealt_does_not_meet_its_old_end()
    {
        var dying = Unit<BaseEnemy>(it => it.maxHealth = 20);
        var next = Enemy();
        var poison = Poison(dying);   // its second tick and its end come in the same update
        dying.OnGetKilled += _ => Poison(next);

        Pass(1.5f);

        Assert.That(next.myEffects, Is.EqualTo([poison]));

        static PoisonEffect Poison(BaseUnit unit) =>
            Put<PoisonEffect>(POISON, unit, 1, it => it.SetPoisonData(1, default, unit, 1, damagePerSec: 10, 0, 0, DamageType.DIRECT));
    }

    [Test]
    public void A_battle_that_ends_with_effects_running_leaves_no_pool_behind()
    {
        var tower = Unit<BaseTower>();
        EffectSamples.PutHalo(tower, range: 2, priority: 1);
        EffectSamples.PutHalo(tower, range: 2, priority: 2);
        Sample(POISON, Enemy(), 4);
        Tick(2);

        foreach (var root in World.Roots.ToArray())
            root.Destroy();
        Tick(2);

        Assert.That(World.Roots.Select(root => root.Name), Is.Empty);
    }
}
