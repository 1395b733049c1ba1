using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class GaleTests : HeroTest
{
    const string Charge = "cooldown,range,region,damage,health_percent,stun_time", Stragglers = "health_percent,slow_percent,slow_time,health_ko_percent",
        Call = "region,damage,attack_speed_percent", Storm = "stack,damage,damage_bonus,health_percent,time_expire";

    static BaseSkillHero Stampede => Hero.skillModule.GetSkillCurrent()!;

    [Test]
    public void He_begins_his_charge_on_the_run_and_strikes_where_and_when_it_was_foretold()
    {
        BeginAt(East, HeroType.Gale);
        Hero.HandleOnSelectPosition(East);
        Player.Step(.1f);
        Teach<GaleSkill0>(Hero, Charge, "20,.5,1.4,50,10,1.5");
        var aim = Beside(East, 5);
        var place = Hero.skillModule.GetPointBlow(aim);
        var at = World.Clock.Now + Hero.skillModule.SecondsToBlow(aim);
        var near = Post(Beside(place, 1));
        var far = Post(Beside(place, 2.2f));

        Hero.Skill(aim);
        StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);
        var begun = Hero.Position;
        Assert.That((Hero.movementModule.IsMove, Stampede.IsReady), Is.EqualTo((true, false)));
        StepUntil(() => near.HealthPercent < 1, atMost: 2);

        Assert.That(Apart(Hero.Position, place), Is.LessThan(.1));
        Assert.That(World.Clock.Now, Is.EqualTo(at).Within(.1));
        Assert.That((Lost(near), Lost(far)), Is.EqualTo((50 + Hero.maxHealth * .1f, 0)).Within(.01));
        Assert.That((near.isStun, far.isStun), Is.EqualTo((true, false)));
        Player.Step(2);
        Assert.That(Apart(Hero.Position, near.Position), Is.LessThan(1), "He should stay with the enemies whom he has struck");
        Kill(near);
        Kill(far);
        StepUntil(() => Apart(Hero.Position, begun) < .1f, atMost: 5);
        Assert.That(Hero.movementModule.Pace, Is.EqualTo(1));
    }

    [Test]
    public void Whatever_happens_in_his_charge_he_comes_back_whole([Values("falls", "is stunned", "is silenced", "is frozen")] string and, [Values(.1f, .7f, 1.3f, 2)] float after)
    {
        BeginAt(East, HeroType.Gale);
        Hero.Skill(Beside(East, 3));
        Player.Step(after);

        switch (and)
        {
            case "falls": Kill(Hero); break;
            case "is stunned": StunEffect.Put(Hero, 1); break;
            case "is silenced": EffectSpawner.Take<SilentEffect>(SILENT).Init(1, Hero); break;
            default: EffectSpawner.Take<FrozenEffect>(FROZEN).Init(Hero, 1); break;
        }
        Player.Step(.1f);
        var place = Hero.Position;
        Player.Step(.5f);
        if (and != "is silenced")
            Assert.That(Apart(Hero.Position, place), Is.Zero, "He should stop at once");
        StepUntil(() => !Hero.isDead, atMost: Hero.timeRevive + 1);
        Player.Step(6);

        Hero.HandleOnSelectPosition(Beside(East, -1));
        Player.Step(.1f);
        Assert.That((Hero.myState, Hero.movementModule.Pace), Is.EqualTo((StateUnit.MOVE, 1f)));
        StepUntil(() => Stampede.IsReady && Hero.myState != StateUnit.MOVE, atMost: 40);
        var victim = Post(Beside(East, .5f));
        StepUntil(() => victim.HealthPercent < 1, atMost: 5);
    }

    [TestCase(.14f, AttackType.MELEE, false, "falls")]
    [TestCase(.14f, AttackType.AOE, false, "falls")]
    [TestCase(.14f, AttackType.MELEE, true, "is slowed by (25, 2)")]
    [TestCase(.39f, AttackType.MELEE, false, "is slowed by (25, 2)")]
    [TestCase(.41f, AttackType.MELEE, false, "")]
    [TestCase(.14f, AttackType.RANGED, false, "")]
    [TestCase(.14f, AttackType.DAMAGE_OVER_TIME, false, "")]
    public void His_blows_fell_the_nearly_dead_and_slow_the_wounded(float health, AttackType by, bool isBoss, string and)
    {
        Begin();
        var gale = Bring<Gale>(Bend);
        Teach<GaleSkill1>(gale, Stragglers, "40,25,2,15");
        var enemy = Post(Beside(Bend, 5));
        enemy.health = health * enemy.maxHealth + 10;
        if (isBoss)
            enemy.myType.Add(UnitType.BOSS);

        gale.EventAttack(10, DamageType.DIRECT, by, gale, enemy);

        Assert.That(enemy.isDead ? "falls" : SlowOf(enemy) == default ? "" : $"is slowed by {SlowOf(enemy)}", Is.EqualTo(and));
    }

    [Test]
    public void Soldiers_near_him_fight_better_unless_he_is_silenced()
    {
        Begin();
        var barracks = (BarrackTower)Build(spot: 1, TowerType.Barrack);
        Player.Step(4);
        var soldier = barracks.Troops[0];
        var damage = soldier.minDamage;
        var seconds = soldier.attackSpeed;
        var gale = Bring<Gale>(Beside(soldier.Position, 1));
        var call = Teach<GaleSkill2>(gale, Call, "2.5,7,25");

        ExpectCalled(true, "he is near");
        gale.IsSilent = true;
        ExpectCalled(false, "he is silenced");
        gale.IsSilent = false;
        ExpectCalled(true, "he can speak again");
        gale.Node.WorldPosition = Beside(soldier.Position, 4);
        ExpectCalled(false, "he has left");
        gale.Node.WorldPosition = Beside(soldier.Position, 1);
        ExpectCalled(true, "he is back");
        Kill(gale);
        ExpectCalled(true, "he has fallen");
        gale.Revive();
        ExpectCalled(true, "he has returned");

        void ExpectCalled(bool isCalled, string when)
        {
            Player.Step(.1f);
            var (might, haste) = isCalled ? (7, seconds * .2f) : (0, 0);
            Assert.That((soldier.minDamage - damage, seconds - soldier.attackSpeed), Is.EqualTo((might, haste)).Within(.001), when);
            Assert.That(call.ring.Active, Is.EqualTo(isCalled), when);
        }
    }

    [Test]
    public void Each_blow_adds_to_his_attack_and_from_the_fourth_on_his_cloud_strikes_too()
    {
        Begin();
        var gale = Bring<Gale>(Bend);
        var storm = Teach<GaleSkill3>(gale, Storm, "4,5,5,10,3");
        var enemy = Post(Beside(Bend, 5));
        var before = gale.minDamage;
        enemy.resistance = 0;
        var extra = 5 + gale.maxHealth * .1f;

        for (var blow = 1; blow <= 5; blow++)
        {
            var health = enemy.health;
            Strike();
            Assert.That(health - enemy.health, Is.EqualTo(blow < 4 ? 10 : 10 + extra).Within(.01), $"blow {blow}");
            Assert.That(gale.minDamage - before, Is.EqualTo(Math.Min(blow, 4) * 5).Within(.01), $"blow {blow}");
            Assert.That(storm.storm.Active, Is.EqualTo(blow >= 4), $"blow {blow}");
        }
        Player.Step(2.9f);
        Assert.That(storm.StackCurrent, Is.EqualTo(4));
        Player.Step(.2f);
        ExpectCalm("after three seconds");

        Strike();
        Strike();
        Kill(gale);
        Assert.That((storm.StackCurrent, storm.gauge.stackBarImage.fill), Is.EqualTo((2, .5f)), "His fall shouldn't calm the storm");
        gale.Revive();
        Assert.That(gale.minDamage, Is.EqualTo(before));
        Strike();
        Assert.That((storm.StackCurrent, gale.minDamage - before), Is.EqualTo((3, 15f)).Within(.01));

        void Strike() => gale.EventAttack(10, DamageType.DIRECT, AttackType.MELEE, gale, enemy);

        void ExpectCalm(string when)
        {
            Assert.That(storm.StackCurrent, Is.Zero, when);
            Assert.That(gale.minDamage, Is.EqualTo(before), when);
            Assert.That(storm.gauge.stackBarImage.fill, Is.Zero, when);
            Assert.That(storm.storm.Active, Is.False, when);
        }
    }
}
