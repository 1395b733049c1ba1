using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class AdmissionTests : EffectTest
{
    [TestCase(1, false, "new", TestName = "Of two with the same priority the newer stays")]
    [TestCase(2, false, "new", TestName = "One with more priority replaces the older")]
    [TestCase(0, false, "old", TestName = "One with less priority is refused")]
    [TestCase(0, true, "old new", TestName = "A stackable one lets even one with less on")]
    public void Two_of_one_kind(int newPriority, bool isOldStackable, string staying)
    {
        var enemy = Enemy();
        var old = Put<StunEffect>(STUN, enemy, 4, it =>
        {
            it.priority = 1;
            it.isStackable = isOldStackable;
        });
        Pass(1);

        var second = Put<StunEffect>(STUN, enemy, 4, it => it.priority = newPriority);

        Assert.That(string.Join(' ', enemy.myEffects.Select(it => it == old ? "old" : "new")), Is.EqualTo(staying));
        Assert.That((second.isAcceptable, second.IsPushEffect), Is.EqualTo((staying != "old", staying == "old")));
        Assert.That(SecondsLeft(enemy.myEffects[0]), Is.EqualTo(staying == "new" ? 4 : 3));
    }

    [Test]
    public void The_newer_stays_even_if_it_does_less_and_ends_sooner()
    {
        var enemy = Enemy();
        var deep = Slow(enemy, 50, seconds: 4);

        var light = Slow(enemy, 20, seconds: 1);

        Assert.That((deep.IsRunning, enemy.moveSpeed), Is.EqualTo((false, .8f)));
        Assert.That((SecondsLeft(light), enemy.moveSpeed), Is.EqualTo((1f, 1f)));
    }

    [Test]
    public void The_older_gives_back_before_the_newer_takes_and_only_same_id_and_kind_replace()
    {
        var enemy = Enemy();
        Affect(enemy, StatType.MOVE_SPEED, -0.5f, isShare: true, EFFECT_TYPE.MOVE_SPEED);
        Affect(enemy, StatType.MOVE_SPEED, -0.2f, isShare: true, EFFECT_TYPE.MOVE_SPEED);
        Assert.That(enemy.moveSpeed, Is.EqualTo(0.8f).Within(Hair));

        Affect(enemy, StatType.MOVE_SPEED, -0.5f, isShare: true, EFFECT_TYPE.SLOW);
        Slow(enemy, 25);

        Assert.That(enemy.moveSpeed, Is.EqualTo(0.3f).Within(Hair));
    }

    // The three answers are for a debuff, an effect that is neither, and a buff.
    [TestCase("nothing", true, true, true)]
    [TestCase("its nature", false, true, true)]
    [TestCase("a cleanse", false, true, true)]
    [TestCase("a ward", false, false, true)]
    [TestCase("death", false, false, false)]
    [TestCase("its pool", false, false, false)]
    public void What_a_unit_lets_on_when_it_is_guarded_by(string guard, bool stun, bool lowering, bool raising)
    {
        var enemy = guard == "its nature" ? Enemy(UnitType.IGNORE_EFFECT) : Enemy();
        if (guard is "a cleanse" or "a ward")
            Put(guard == "a ward" ? IMMUNE_EFFECT : CLEANSE, enemy, 4);
        if (guard == "death")
            Kill(enemy);
        enemy.Node.Active = guard != "its pool";

        Put(STUN, enemy, 4);
        Affect(enemy, StatType.ARMOR, -10, kind: EFFECT_TYPE.ARMOR);
        Affect(enemy, StatType.RESISTANCE, 10, kind: EFFECT_TYPE.RESISTANCE);

        Assert.That(enemy.isStun, Is.EqualTo(stun));
        Assert.That(enemy.armor, Is.EqualTo(lowering ? -10 : 0));
        Assert.That(enemy.resistance, Is.EqualTo(raising ? 10 : 0));
    }

    [Test]
    public void One_that_a_listener_refuses_replaces_nothing_and_one_without_a_target_goes_back()
    {
        var enemy = Enemy();
        var refuses = false;
        enemy.OnNewEffectAdded += effect => effect.isAcceptable &= !(refuses && effect.IsEffectHardControl());
        var old = Put(STUN, enemy, 4);
        refuses = true;

        Put(STUN, enemy, 4);
        Put(STUN, null, 4);

        Assert.That(enemy.myEffects, Is.EqualTo([old]));
        Assert.That(EffectSpawner.Instance.Count, Is.EqualTo(1));
    }

    [TestCase(STUN, 4, 2)]
    [TestCase(SLOW, 4, 2)]
    [TestCase(GOLEM_INCREASE_ATTACK_SPEED, 4, 2)]   // neither buff nor debuff
    [TestCase(BONUS_ATK_PERCENT, 4, 4)]
    [TestCase(WEAKEN, 4, 4)]
    [TestCase(IMMORTAL, 4, 4)]
    [TestCase(AFFECT_STAT_NONE_EFFECT, 4, 4)]   // although it lowers a stat
    [TestCase(POISON, 4.5f, 2.5f)]
    public void Four_seconds_on_a_goblin_and_on_a_boss(int id, float onGoblin, float onBoss)
    {
        Assert.That(SecondsLeft(Sample(id, Enemy(), 4)), Is.EqualTo(onGoblin));
        Assert.That(SecondsLeft(Sample(id, Enemy(UnitType.BOSS), 4)), Is.EqualTo(onBoss));
    }

    [TestCase(3, 1, 3)]
    [TestCase(3, 2, 1.5f)]
    [TestCase(3, 3, 1)]
    [TestCase(3, 0, 10)]
    [TestCase(0, 1, 10)]
    [TestCase(Forever, 1, 10)]
    public void Its_time_runs_with_the_speed_of_the_battle(float liveTime, float speed, float realSeconds)
    {
        World.Clock.Scale = speed;

        Assert.That(SecondsLeft(Put(STUN, Enemy(), liveTime)), Is.EqualTo(realSeconds));
    }

    [TestCase("time")]
    [TestCase("removal")]
    [TestCase("death")]
    [TestCase("leaving the field")]
    [TestCase("coming back as another")]
    [TestCase("the pool")]
    [TestCase("clearing the field")]
    public void It_gives_back_and_tells_once_when_it_is_ended_by(string cause)
    {
        var enemy = Enemy();
        var told = "";
        var slow = Slow(enemy, 30, seconds: cause == "time" ? 0.01f : 4);
        enemy.OnEffectRemoved += it => told += $"removed:{it.Unit.myEffects.Count} ";
        slow.expireCallback = () => told += $"expired:{enemy.moveSpeed}";

        switch (cause)
        {
            case "removal": enemy.RemoveEffect(SLOW); break;
            case "death": Kill(enemy); break;
            case "leaving the field": enemy.Node.Active = false; break;
            case "coming back as another": enemy.Node.Active = false; enemy.Node.Active = true; break;
            case "the pool": EffectSpawner.Instance.PushEffect(slow); break;
            case "clearing the field": EffectSpawner.Instance.PushAllEffectActive(); break;
        }
        Tick();
        Assert.That((slow.IsPushEffect, EffectSpawner.Instance.Count), Is.EqualTo((true, 0)));
        slow.Expire();

        Assert.That(told, Is.EqualTo("removed:0 expired:1"));
    }

    [Test]
    public void It_follows_its_unit_and_takes_its_place_anew_when_the_unit_changes_shape()
    {
        var enemy = Unit<BaseEnemy>(it => it.effectPoint = new(0, 0.5f, 0));
        var burn = Put<BurningEffect>(BURNING, enemy, 4, it => it.typePoint = EFFECT_POINT.CENTER);
        enemy.Node.Position = new(3, 1, 0);
        Tick();
        Assert.That(burn.Node.WorldPosition, Is.EqualTo(new Vector3(3, 1.5f, 0)));

        enemy.effectPoint = new(0, 2, 0);
        burn.SetEffectPoint();
        Tick();

        Assert.That(burn.Node.WorldPosition, Is.EqualTo(new Vector3(3, 3, 0)));
    }
}
