namespace Lampway.Tests;

public class LuciusTests : HeroTest
{
    const string Stances = "hp_percent,attack_speed_percent,attack_per_attack_speed,lifesteal_percent,hp_per_lifesteal";
    const string Rally = "stack,range,attack_increase,armor_increase,resistance_increase";

    [SetUp]
    public void BringHim() => BeginAt(Bend, HeroType.Lucius);

    [TestCase(.29f, 2)]
    [TestCase(.3f, 1)]
    public void His_hook_strikes_twice_as_hard_only_below_the_share(float health, int times)
    {
        Teach<LuciusSkill0>(Hero, "cooldown,range,region,attack_damage,bonus_attack_percent,slow_percent,slow_time,hp_double_damage_percent", "30,3,1.4,50,0,30,2,30");
        var enemy = Post(Beside(Bend, 2));
        enemy.health *= health;
        var before = enemy.health;

        Hero.Skill(enemy.Position);
        StepUntil(() => enemy.health < before, atMost: 2);

        Assert.That(before - enemy.health, Is.EqualTo(50 * times).Within(.1));
    }

    [Test]
    public void A_sweep_takes_the_place_of_a_blow_and_strikes_all_around_its_victim()
    {
        Teach<LuciusSkill1>(Hero, "ratio,damage,bonus_attack_percent,region", "100,100,50,.9");
        var victim = Post(Beside(Bend, 1));
        var near = Post(Beside(victim.Position, .7f));
        var far = Post(Beside(victim.Position, 1.5f));

        List<BaseUnit?> swept = [];
        near.OnTakeDamage += hit => swept.Add(hit.Attacker);
        StepUntil(() => victim.HealthPercent < 1, atMost: 3);

        var damage = 100 + Hero.maxDamage / 2;
        Assert.That(swept, Is.All.Null, "The sweep should name no attacker");
        Assert.That(victim.health, Is.EqualTo(10_000 - damage).Within(.1f));
        Assert.That(near.health, Is.EqualTo(10_000 - damage).Within(.1f));
        Assert.That(far.health, Is.EqualTo(10_000).Within(.1f));
    }

    [Test]
    public void He_never_sweeps_at_those_he_can_only_shoot_at()
    {
        var sweep = Teach<LuciusSkill1>(Hero, "ratio,damage,bonus_attack_percent,region", "100,100,50,.9");
        var sweeps = 0;
        var flyer = Post(Beside(Bend, 1));
        flyer.myType = [UnitType.FLY];
        Hero.onTriggerAnimation += happening => sweeps += happening == AnimationConstants.SKILL2_NAME ? 1 : 0;

        StepUntil(() => flyer.HealthPercent < 1, atMost: 3);

        Assert.That((sweep.CheckCondition(), sweeps), Is.EqualTo((false, 0)));
    }

    [TestCase(.5f, 10, 100, 1 / 1.3f, 0, TestName = "At_just_the_share_he_is_still_quick")]
    [TestCase(.49f, 10, 100, 1, .18f, TestName = "Below_it_he_steals_life")]
    [TestCase(1, 0, 0, 1 / 1.1f, 0, TestName = "No_points_a_percent_add_nothing_to_his_speed")]
    [TestCase(.2f, 0, 0, 1, .08f, TestName = "Nor_to_what_he_steals")]
    public void His_health_decides_his_stance(float health, int attackEach, int healthEach, float interval, float lifeSteal)
    {
        Hero.maxDamage = 200;
        Hero.maxHealth = 1000;
        Hero.health = 1000 * health;
        Teach<LuciusSkill2>(Hero, Stances, $"50,10,{attackEach},8,{healthEach}");

        Player.Step(.55f);

        Assert.That((Hero.attackSpeed / Hero.maxAttackSpeed, Hero.lifeSteal), Is.EqualTo((interval, lifeSteal)).Within(.001f));
    }

    [Test]
    public void He_changes_over_only_as_he_begins_an_attack_and_returns_plain_until_he_does_so_again()
    {
        Teach<LuciusSkill2>(Hero, Stances, "50,10,10,8,100");
        Player.Step(.6f);
        var quick = Hero.attackSpeed;

        Hero.health = 1;
        Player.Step(1);
        Assert.That((Hero.attackSpeed, Hero.lifeSteal), Is.EqualTo((quick, 0f)));
        Hero.OnHeroBeginAttack.Raise();
        Assert.That(Hero.attackSpeed, Is.EqualTo(Hero.maxAttackSpeed));
        Assert.That(Hero.lifeSteal, Is.Positive);

        Hero.health = Hero.maxHealth;
        Hero.OnHeroBeginAttack.Raise();
        Kill(Hero);
        Hero.Revive();
        Hero.OnHeroBeginAttack.Raise();
        Assert.That((Hero.attackSpeed, Hero.lifeSteal), Is.EqualTo((Hero.maxAttackSpeed, 0f)));
        Hero.health = 1;
        Hero.OnHeroBeginAttack.Raise();
        Assert.That(Hero.lifeSteal, Is.Positive);
    }

    [Test]
    public void Once_enough_have_fallen_near_him_all_allies_are_stronger_until_he_falls()
    {
        Teach<LuciusSkill3>(Hero, Rally, "2,2.5,6,20,10");
        var friend = Bring(HeroType.Daena, new(-9, -2, -.2f));
        var cornered = Bring(HeroType.Daena, new(-9.5f, -5, -.5f));
        var own = StatsOf(Hero);
        var hers = StatsOf(friend);

        Fell(Beside(Bend, 1));
        Fell(Beside(Bend, 5));
        Assert.That(StatsOf(friend), Is.EqualTo(hers), "A death too far away shouldn't count");

        Fell(Beside(Bend, -1));
        Fell(Beside(Bend, 1));
        Assert.That(StatsOf(Hero), Is.EqualTo(Stronger(own)));
        Assert.That(StatsOf(friend), Is.EqualTo(Stronger(hers)));
        Assert.That(StatsOf(cornered), Is.EqualTo(hers));
        var late = Bring(HeroType.Daena, East);
        Player.Step(.1f);
        Assert.That(late.HasEffect<LuciusSkill3Buff>());

        Kill(Hero);
        Assert.That(StatsOf(friend), Is.EqualTo(hers));
        Assert.That(late.HasEffect<LuciusSkill3Buff>(), Is.False);

        Hero.Revive();
        Fell(Beside(Bend, 1));
        Assert.That(StatsOf(Hero), Is.EqualTo(own), "After his own death he should begin to count anew");
        Fell(Beside(Bend, 1));
        Assert.That(StatsOf(Hero), Is.EqualTo(Stronger(own)));
        Assert.That(StatsOf(friend), Is.EqualTo(Stronger(hers)));
    }

    [Test]
    public void Silenced_he_rallies_nobody_until_the_next_falls()
    {
        Teach<LuciusSkill3>(Hero, Rally, "1,2.5,6,20,10");
        Hero.IsSilent = true;
        Fell(Beside(Bend, 1));
        Hero.IsSilent = false;
        Player.Step(1);
        Assert.That(Hero.HasEffect<LuciusSkill3Buff>(), Is.False);

        Fell(Beside(Bend, 1));

        Assert.That(Hero.HasEffect<LuciusSkill3Buff>());
    }

    [Test]
    public void Who_reaches_the_gate_beside_him_has_not_fallen()
    {
        Teach<LuciusSkill3>(Hero, Rally, "1,3,6,20,10");
        var enemy = Spawn(Hobgoblin);
        var road = enemy.path!.points;
        Hero.SetDetectRange(false);
        Hero.Node.WorldPosition = road[^1];

        enemy.FindPoint(road.Count - 2, Vector3.Lerp(road[^1], road[^2], .1f));
        enemy.SetUnitDeteckAttackImmediately();
        StepUntil(() => enemy.IsPassGate, atMost: 5);
        Player.Step(.1f);

        Assert.That(Hero.HasEffect<LuciusSkill3Buff>(), Is.False);
    }

    void Fell(Vector3 place)
    {
        var enemy = Post(place);
        Player.Step(.05f);
        Kill(enemy);
        Player.Step(.05f);
    }

    static Stats StatsOf(BaseUnit unit) => new(unit.minDamage, unit.armor, unit.resistance);

    static Stats Stronger(Stats than) => new(than.Damage + 6, than.Armor + 20, than.Resistance + 10);

    sealed record Stats(float Damage, float Armor, float Resistance);
}
