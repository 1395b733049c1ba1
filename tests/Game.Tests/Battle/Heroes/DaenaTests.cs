namespace Lampway.Tests;

public class DaenaTests : HeroTest
{
    const string Marks = "stack,slow_percent,slow_time,reduce_armor_percent,reduce_resistance_percent,reduce_time";

    [SetUp]
    public void BringHer() => BeginAt(Bend, HeroType.Daena);

    [TestCase(1, "100 30 30 100 30 30")]
    [TestCase(3, "100 100 100 30 30 100 100 100 30 30")]
    public void Every_few_shots_she_looses_three_arrows(int stack, string expected)
    {
        LearnFork(stack);
        var enemy = Post(Beside(Bend, 3));
        var hits = new List<float>();
        enemy.OnTakeDamage += hit => hits.Add(MathF.Round(hit.Damage));

        var hitsExpected = expected.Split(' ').Select(float.Parse).ToArray();
        StepUntil(() => hits.Count >= hitsExpected.Length, atMost: 12);

        Assert.That(hits.Take(hitsExpected.Length), Is.EqualTo(hitsExpected));
    }

    [Test]
    public void Three_enemies_get_an_arrow_each()
    {
        LearnFork(stack: 1);
        BaseEnemy[] enemies = [Post(Beside(Bend, 2.6f)), Post(Beside(Bend, 2.9f)), Post(Beside(Bend, 3.2f))];

        StepUntil(() => enemies.All(enemy => enemy.HealthPercent < 1), atMost: 2);

        Assert.That(enemies.Select(enemy => enemy.maxHealth - enemy.health), Is.EqualTo([100, 30, 30]).Within(.1));
    }

    [Test]
    public void All_three_are_aimed_before_the_first_leaves()
    {
        LearnFork(stack: 1);
        BaseEnemy[] enemies = [Post(Beside(Bend, 2.6f)), Post(Beside(Bend, 2.9f)), Post(Beside(Bend, 3.2f)), Post(Beside(Bend, 3.3f))];
        Hero.onTriggerAnimation += happening =>
        {
            if (happening == AnimationConstants.SKILL_PASSIVE1_NAME)
                Kill(enemies[1]);
        };

        StepUntil(() => enemies[1].isDead, atMost: 2);
        Player.Step(.7f);

        Assert.That(enemies.Select(enemy => enemy.HealthPercent < 1), Is.EqualTo([true, true, true, false]));
    }

    [TestCase(.9f), TestCase(.3f)]
    public void While_she_looses_three_she_shoots_on_and_loses_none(float interval)
    {
        LearnFork(stack: 2);
        var enemy = Post(Beside(Bend, 3));
        var begun = new List<double>();
        var extra = 0;
        Hero.attackSpeed = interval;
        Hero.OnHeroBeginAttack += () => begun.Add(World.Clock.Now);
        enemy.OnTakeDamage += hit => extra += hit.Damage < 50 ? 1 : 0;

        StepUntil(() => begun.Count == 2, atMost: 4);
        Assert.That(begun[1] - begun[0], Is.EqualTo(2 * interval).Within(.05), "The three arrows should take the place of one shot");
        Player.Step(.7f);
        Assert.That(extra, Is.EqualTo(2));
    }

    [Test]
    public void A_stun_comes_too_late_for_the_three_that_she_has_begun()
    {
        LearnFork(stack: 1);
        var enemy = Post(Beside(Bend, 3));
        StepUntil(() => Hero.IsSkeletonName(AnimationConstants.SKILL_PASSIVE_NAME), atMost: 2);

        StunEffect.Put(Hero, 2);
        Player.Step(1.5f);

        Assert.That(Lost(enemy), Is.EqualTo(160).Within(.1));
    }

    // Seconds from the cast: she draws the bow for one second, and the arrow flies for 0.6 and strikes for another 0.1.
    [TestCase(1.5f, 1.65f, true)]
    [TestCase(0, 1.55f, false)]
    [TestCase(1.75f, 3, false)]
    public void Her_great_arrow_strikes_only_whoever_is_there_as_it_lands(float comes, float goes, bool isStruck)
    {
        Teach<DaenaSkill0>(Hero, "cooldown,region,damage,bonus_attack_percent,slow_percent,slow_time", "30,1.2,50,0,30,2");
        var enemy = Post(East);
        Hero.Skill(West);

        Player.Step(comes);
        enemy.Node.WorldPosition = West;
        Player.Step(goes - comes);
        enemy.Node.WorldPosition = East;
        Player.Step(1);

        Assert.That(Lost(enemy), Is.EqualTo(isStruck ? 50 : 0).Within(.01));
        Assert.That(SlowOf(enemy), Is.EqualTo(isStruck ? (30f, 2f) : default));
    }

    [TestCase(2)]
    [TestCase(3)]
    public void A_full_mark_slows_its_bearer_and_lays_it_open_and_again_while_it_is_seen(int stack)
    {
        Teach<DaenaSkill2>(Hero, Marks, $"{stack},25,2,20,50,1");
        var enemy = Post(East);
        enemy.armor = 100;
        enemy.resistance = 40;
        for (var arrow = 1; arrow < stack; arrow++)
            Strike(enemy);
        Assert.That((enemy.armor, enemy.HasEffect<SlowEffect>()), Is.EqualTo((100f, false)));

        Strike(enemy);
        Assert.That((enemy.armor, enemy.resistance), Is.EqualTo((80f, 20f)));
        Assert.That(SlowOf(enemy), Is.EqualTo((25f, 2f)));

        Player.Step(.5f);
        Strike(enemy);
        Player.Step(.3f);
        Assert.That((enemy.HasEffect<StackMarkEffect>(), enemy.armor), Is.EqualTo((false, 80f)), "The mark should be gone, but its effect on armour should last");
        Player.Step(.6f);
        Assert.That((enemy.armor, enemy.resistance), Is.EqualTo((80f, 20f)), "The effect should count its time from the last arrow");
        Player.Step(.2f);
        Assert.That((enemy.armor, enemy.resistance), Is.EqualTo((100f, 40f)));
    }

    [TestCase(AttackType.MELEE, false)]
    [TestCase(AttackType.AOE, false)]
    [TestCase(AttackType.RANGED, true)]
    public void No_mark_comes_of_blows_or_blasts_nor_of_anything_in_silence(AttackType attack, bool isSilenced)
    {
        Teach<DaenaSkill2>(Hero, Marks, "3,25,2,20,50,1");
        var enemy = Post(East);
        Hero.IsSilent = isSilenced;

        Strike(enemy, attack);

        Assert.That(enemy.HasEffect<StackMarkEffect>(), Is.False);
    }

    [Test]
    public void Each_outfit_has_its_own_mark([Values(0, 1, 2, 3)] int skin)
    {
        var daena = Bring<Daena>(West, row: 0, skin);
        var enemy = Post(East);

        daena.EventAttack(1, DamageType.PHYSICS, AttackType.RANGED, daena, enemy);

        Assert.That(enemy.GetEffects<StackMarkEffect>().Single().id, Is.EqualTo(new[] { 141, 291, 292, 293 }[skin]));
    }

    [Test]
    public void Each_attack_quickens_her_up_to_the_last_and_her_fall_ends_it()
    {
        Teach<DaenaSkill3>(Hero, "stack,increase_attack_speed_percent", "3,10");
        var times = new List<float>();
        for (var attack = 0; attack < 5; attack++)
        {
            Hero.IsSilent = attack == 1;
            Hero.OnHeroBeginAttack.Raise();
            times.Add(Hero.maxAttackSpeed / Hero.attackSpeed);
        }
        Assert.That(times, Is.EqualTo([1.1f, 1.1f, 1.2f, 1.3f, 1.3f]).Within(.001));

        Kill(Hero);
        Hero.Revive();
        Assert.That(Hero.attackSpeed, Is.EqualTo(Hero.maxAttackSpeed));
        Hero.OnHeroBeginAttack.Raise();
        Assert.That(Hero.maxAttackSpeed / Hero.attackSpeed, Is.EqualTo(1.1).Within(.001));
    }

    static void LearnFork(int stack)
    {
        Teach<DaenaSkill1>(Hero, "stack,arrow_number,attack_percent", $"{stack},3,30");
        (Hero.minRangedDamage, Hero.maxRangedDamage) = (100, 100);
    }

    static void Strike(BaseUnit enemy, AttackType attack = AttackType.RANGED) => Hero.EventAttack(1, DamageType.PHYSICS, attack, Hero, enemy);
}
