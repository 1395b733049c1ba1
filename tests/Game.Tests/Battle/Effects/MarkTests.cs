using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class MarkTests : EffectTest
{
    // The victim has 40 resistance at first, and the largest of the given shares counts.
    [TestCase(3, new[] { 0.25f, 0.25f }, 100)]
    [TestCase(3, new[] { 0.25f, 0.5f, 0.25f }, 80)]
    [TestCase(1, new[] { 0.25f }, 90)]
    [TestCase(2, new[] { 0.5f, 0.5f, 0.25f, 0.25f }, 70)]
    [TestCase(1, new[] { 0f }, 90)]   // a hit of 0 damage costs a tenth of the health
    public void A_mirror_mark_bursts_at_its_last_blow_and_the_next_begins_anew(int blows, float[] shares, float health)
    {
        var guard = Unit<Soldier>();
        var enemy = Unit<BaseEnemy>(it => it.maxResistance = 40);
        enemy.resistance = 0;

        foreach (var share in shares)
            Mirror(enemy, guard, share, blows);

        Assert.That((enemy.health, enemy.myEffects.Count), Is.EqualTo((health, shares.Length < blows ? 1 : 0)));
    }

    [Test]
    public void Later_blows_give_a_mirror_mark_no_more_time()
    {
        var enemy = Enemy();
        var mark = Mirror(enemy, null, 1, blows: 3);
        Pass(1);

        var second = Mirror(enemy, null, 1, blows: 3);

        Assert.That(second.IsPushEffect);
        Assert.That(mark.StackCount, Is.EqualTo(2));
        Assert.That(SecondsLeft(mark), Is.EqualTo(2));
    }

    [TestCase(0.5f, false)]
    [TestCase(5, true)]
    public void The_burst_is_an_attack_of_who_struck_last_and_is_seen_for_two_seconds_unless_it_kills(float share, bool kills)
    {
        var last = Unit<Soldier>();
        var enemy = Unit<BaseEnemy>(it => it.maxResistance = 40);
        List<(DamageType, AttackType)> attacks = [];
        last.OnAttack += hit => attacks.Add((hit.DamageType, hit.AttackType));
        var mark = Mirror(enemy, Unit<Soldier>(), share, blows: 2);

        Mirror(enemy, last, share, blows: 2);

        Assert.That(attacks, Is.EqualTo([(DamageType.PHYSICS, AttackType.OTHER)]));
        Pass(1.9f);
        Assert.That(mark.IsPushEffect, Is.EqualTo(kills));
        Pass(0.1f);
        Assert.That(mark.IsPushEffect);
    }

    [Test]
    public void A_mirror_mark_that_never_burst_dwindles_for_two_seconds()
    {
        var mark = Mirror(Enemy(), null, 1, blows: 3);
        var full = mark.WornParts[0].Node.Scale.X;

        Pass(3 + 1.5f);
        Assert.That((mark.IsRunning, mark.IsPushEffect), Is.EqualTo((false, false)));
        Assert.That(mark.WornParts[0].Node.Scale.X, Is.InRange(.1f * full, .9f * full));

        Pass(.6f);
        Assert.That(mark.IsPushEffect);
    }

    [TestCase(MelaenaMark)]
    [TestCase(MAGE_STACK_MARK_EFFECT)]
    [TestCase(ALDRYCH_MARK)]
    public void A_mark_is_seen_to_go_when_its_time_is_over_and_comes_back_if_that_begins_anew(int id)
    {
        var mark = Sample(id, Enemy(), seconds: 1);
        Pass(0.7f);
        var full = Size();

        Pass(0.25f);
        Assert.That(mark.IsRunning);
        Assert.That(Size(), Is.LessThan(full / 2));

        mark.IncreaseTime();
        Pass(0.2f);
        Assert.That(Size(), Is.EqualTo(full));

        float Size() => mark.WornParts[0].Node.Scale.X;
    }

    // The mark bursts for 10 damage and a tenth of the victim's 200 health.
    [TestCase(3, new[] { 1f }, 199, 3)]
    [TestCase(3, new[] { 1f, 1 }, 168, 0.55f)]
    [TestCase(3, new[] { 1f, 1, 1, 1, 1 }, 165, 0.55f)]
    [TestCase(3, new[] { 1f, -1, 0 }, 200, 3)]
    [TestCase(1, new float[0], 170, 0.55f)]
    public void A_bell_mark_counts_the_hits_that_hurt_and_bursts_once(int count, float[] hits, float health, float secondsLeft)
    {
        var victim = Unit<Soldier>(it => it.maxHealth = 200);
        var mark = Put<MelaenaMarkEffect>(MelaenaMark, victim, 3, it => it.SetData(victim, Unit<BaseHero>(), 10, 0.1f, 3, count));

        foreach (var damage in hits)
            Hit(victim, damage);

        Assert.That((victim.health, SecondsLeft(mark)), Is.EqualTo((health, secondsLeft)));
    }

    [Test]
    public void The_bell_lands_late_and_hurts_stuns_and_marks_the_living_under_it()
    {
        var under = Enemy();
        var weak = Unit<BaseEnemy>(it => it.maxHealth = 20);
        var dead = Enemy();
        var far = Enemy();
        far.Node.Position = new(30, 0, 0);
        Kill(dead);
        dead.OnGetAttacked += _ => Assert.Fail("The bell has struck a dead enemy");
        var bell = Take<MelaenaSkillActiveEffect>(MelaenaSkillActive);
        bell.SetEffectData(20, timeStun: 1, stackMark: 3, timeMark: 2, 10, 0.1f, liveTime: 1.5f, Vector3.Zero, Unit<BaseHero>());
        bell.Init();

        Tick(38);
        Assert.That(under.health, Is.EqualTo(100));
        Tick();

        Assert.That(under.myEffects.Select(it => (it.id, it.liveTime)), Is.EqualTo([(STUN, 1f), (MelaenaMark, 2f)]));
        Assert.That((under.health, far.health), Is.EqualTo((80f, 100f)));
        Assert.That(weak.isDead);
        Assert.That(weak.myEffects, Is.Empty);
    }

    [Test]
    public void Thorns_root_and_hurt_the_hurt_more_each_time_they_are_used()
    {
        var enemy = Unit<BaseEnemy>(it => it.maxHealth = 300);
        enemy.health = 200;

        foreach (var health in new[] { 170, 137 })
        {
            Take<ImpactSkill0BlackwoodWardens>(BLACKWOOD_WARDEN_IMPACT_SKILL0).SetDataImpact(1, null, damage: 20, rootingTime: 0.5f, hpConvertPer: 0.1f);
            Pass(0.4f);
            Assert.That((enemy.health, enemy.isRooting), Is.EqualTo(((float)health, true)));
            Pass(1);
        }
    }

    [Test]
    public void A_counter_tells_of_each_step_and_its_time_can_begin_anew()
    {
        List<bool> full = [];
        var mark = Put<StackMarkEffect>(MAGE_STACK_MARK_EFFECT, Enemy(), 2, it => it.SetStackMarkData(0, 3, told => full.Add(told.IsMaxStack)));
        Pass(1);

        mark.SetIncreaseStack();
        mark.SetIncreaseStack();
        mark.SetIncreaseTimeExpire(3);

        Assert.That(full, Is.EqualTo([false, true]));
        Assert.That(SecondsLeft(mark), Is.EqualTo(3));
    }

    [TestCase(4, 6, 16, 14)]
    [TestCase(15, 0, 5, 25)]
    public void Aldrych_borrows_damage_and_all_of_it_goes_back(float amount, float victimLeast, float victimMost, float ownLeast)
    {
        var hero = Unit<BaseHero>();
        var enemy = Enemy();

        Take<AldrychMark>(ALDRYCH_MARK).InitMark(hero, enemy, amount, 2);
        Assert.That(DamageOf(enemy), Is.EqualTo([victimLeast, victimMost, 0, 0]));
        Assert.That((hero.minDamage, hero.minRangedDamage), Is.EqualTo((ownLeast, 0f)));

        Pass(2);
        Assert.That(new[] { DamageOf(enemy), DamageOf(hero) }, Is.All.EqualTo(new float[] { 10, 20, 0, 0 }));
    }

    [Test]
    public void What_Aldrych_borrowed_goes_back_only_with_the_mark_though_he_falls()
    {
        var hero = Unit<BaseHero>();
        var enemy = Enemy();
        Take<AldrychMark>(ALDRYCH_MARK).InitMark(hero, enemy, 4, 2);

        Kill(hero);
        Pass(1.9f);
        Assert.That(DamageOf(enemy), Is.EqualTo([6, 16, 0, 0]));

        Pass(.1f);
        Assert.That(new[] { DamageOf(enemy), DamageOf(hero) }, Is.All.EqualTo(new float[] { 10, 20, 0, 0 }));
    }

    [TestCase(1, false, 1, 54)]
    [TestCase(1, true, 1, 54)]
    [TestCase(2, false, 0, 50)]
    public void A_death_pays_the_marks_that_were_on_when_it_came(float diesAt, bool shedsEffectsInDying, int told, float heroHealth)
    {
        var hero = Unit<BaseHero>();
        var enemy = Enemy();
        var deaths = 0;
        hero.health = 50;
        if (shedsEffectsInDying)
            enemy.OnGetKilled += _ => enemy.RemoveAllEffect();
        Take<AldrychMark>(ALDRYCH_MARK).InitMark(hero, enemy, 4, 2);
        Put<ZanniaSkill3Mark>(ZANNIA_SKILL3_MARK, enemy, 2, it => it.SetData(enemy, 2, _ => deaths++));
        Pass(diesAt);

        Kill(enemy);
        Pass(3);

        Assert.That(deaths, Is.EqualTo(told));
        Assert.That(hero.health, Is.EqualTo(heroHealth));
        Assert.That(hero.minDamage, Is.EqualTo(10));
    }

    static WarriorMarkEffect Mirror(BaseUnit target, BaseUnit? attacker, float share, int blows)
    {
        var mark = Take<WarriorMarkEffect>(WARRIOR_MARK_EFFECT);
        mark.SetData(target, attacker, share, lifeTime: 3, blows);
        mark.Init(target.Position);
        return mark;
    }
}
