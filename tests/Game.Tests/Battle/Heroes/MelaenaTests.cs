namespace Lampway.Tests;

public class MelaenaTests : HeroTest
{
    Melaena _melaena = null!;

    /// <summary>All kinds of enemies except the dragon, who never leaves her place.</summary>
    static IEnumerable<int> Kinds => IdsIn("objects/Enemies").Except([29]);

    [SetUp]
    public void BringMelaena()
    {
        Begin();
        _melaena = Bring<Melaena>(Bend);
        foreach (var skill in _melaena.skillModule.SkillPassives)
            skill.SetData(-1);
    }

    [Test]
    public void The_great_bell_hurts_stuns_and_marks_a_crowd_and_the_marks_burst()
    {
        _melaena.maxHealth = 500;
        Teach<MelaenaSkill0>(_melaena, "cooldown,range,damage_magic,health_percent,damage_physic,stack,stun_time,duration,max_hp_percent", "30,5,50,10,20,3,2,5,1");
        var aim = Beside(Bend, 3);
        var under = Post(aim);
        var outside = Post(Beside(aim, 2));
        under.resistance = 0;

        _melaena.Skill(aim);
        Player.Step(.9f);
        Assert.That(under.HealthPercent, Is.EqualTo(1));
        Player.Step(.2f);
        Assert.That((under.maxHealth - under.health, under.isStun), Is.EqualTo((100f, true)));
        Assert.That(outside.HealthPercent, Is.EqualTo(1));

        for (var i = 0; i < 2; i++)
            under.EventGetAttacked(10, DamageType.DIRECT, AttackType.AOE, null, under);
        Assert.That(under.maxHealth - under.health, Is.EqualTo(100 + 20 + 20 + 100));
    }

    [TestCase(0, 1)]
    [TestCase(4, .4f)]
    [TestCase(8, 0)]
    public void The_more_come_when_she_calls_the_less_they_harm_her(int enemies, float share)
    {
        var skill = Teach<MelaenaSkill1>(_melaena, "cooldown,duration,reduce_take_damage_percent", "20,2,15");
        Assert.That(skill.CooldownLeft, Is.EqualTo(20).Within(.1), "Her first call should be ready only after a full cooldown");
        List<BaseEnemy> called = [.. Enumerable.Range(0, enemies).Select(i => Post(Bend + new Vector3(i % 2 == 0 ? 1.9f : -1.9f, .2f * i - .8f, 0)))];
        called.ForEach(enemy => enemy.attackSpeed = 1000);
        Player.Step(.1f);

        _melaena.OnCancelCombat();
        skill.PlaySkill();
        Player.Step(1);
        Assert.That(called, Has.All.Matches<BaseEnemy>(enemy => enemy!.target == _melaena && Apart(enemy.Position, _melaena.Position) < 1.5f));
        Assert.That(Harm(), Is.EqualTo(100 * share).Within(.01));

        Player.Step(2);
        Assert.That((called.Exists(enemy => enemy.isTaunt), Harm()), Is.EqualTo((false, 100f)));
    }

    [TestCaseSource(nameof(Kinds))]
    public void Whoever_was_called_goes_on_along_its_lane(int kind)
    {
        var skill = Teach<MelaenaSkill1>(_melaena, "cooldown,duration,reduce_take_damage_percent", "20,2,15");
        _melaena.SetImportal(true);
        var enemy = Spawn(kind);
        enemy.FindPoint(0, Beside(Bend, 1.8f));
        enemy.SetUnitDeteckAttackImmediately();
        enemy.maxHealth = enemy.health = 1e6f;
        Player.Step(.1f);

        _melaena.OnCancelCombat();
        skill.PlaySkill();
        Player.Step(1.5f);
        Assert.That(enemy.target, Is.SameAs(_melaena));
        Assert.That(Apart(enemy.Position, _melaena.Position), Is.LessThan(1.5f));

        _melaena.HandleOnSelectPosition(West);
        Player.Step(4);   // long enough for a boss to finish his skill

        var lane = enemy.path!;
        var apart = lane.points.Min(point => Apart(point, enemy.Position));
        Assert.That(enemy.isTaunt, Is.False);
        Assert.That(enemy.IsMove());
        Assert.That(apart, Is.LessThan(.5f));
    }

    [Test]
    public void Her_wave_hurts_and_slows_all_around_her()
    {
        _melaena.maxArmor = 40;
        var skill = Teach<MelaenaSkill2>(_melaena, "cooldown,damage_magic,percent_convert_armor,slow_percent,slow_time", "10,20,50,30,2");
        var near = Post(Beside(Bend, 1.5f));
        var far = Post(Beside(Bend, 3));
        near.resistance = 0;
        near.attackSpeed = 1000;
        Player.Step(.1f);

        _melaena.OnCancelCombat();
        skill.PlaySkill();
        Player.Step(.8f);

        Assert.That((Lost(near), SlowOf(near)), Is.EqualTo((40f, (30f, 2f))));
        Assert.That(far.HealthPercent, Is.EqualTo(1));
    }

    [Test]
    public void Every_few_hits_she_heals_and_shakes_off_what_ails_her_even_stunned()
    {
        Teach<MelaenaSkill3>(_melaena, "stack,health_regen,armor_percent", "3,20,50");
        _melaena.maxHealth = 1000;
        _melaena.health = 500;
        _melaena.maxArmor = 40;
        _melaena.armor = 10;
        StunEffect.Put(_melaena, 5);

        Hit();
        Hit();
        _melaena.Heal(1);
        _melaena.EventTakeDamage(-1, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, _melaena);
        Assert.That(_melaena.isStun);

        Hit();
        Assert.That(_melaena.isStun, Is.False);
        var before = _melaena.health;
        Player.Step(1.1f);
        Assert.That(_melaena.health - before, Is.EqualTo(40).Within(.01));

        void Hit() => _melaena.EventGetAttacked(10, DamageType.DIRECT, AttackType.MELEE, null, _melaena);
    }

    [Test]
    public void Her_bell_is_heard_from_when_it_sets_out()
    {
        var enemy = Post(Beside(Bend, 1));
        SoundClip[] swings = [World.Content.Load<SoundClip>("battle/melaena-downswing")!, World.Content.Load<SoundClip>("battle/melaena-upswing")!];

        StepUntil(() => Hears(swings), atMost: 5);

        Assert.That((enemy.HealthPercent, _melaena.IsAnimating("attack_melee_1", "attack_melee_2")), Is.EqualTo((1f, true)));
    }

    float Harm()
    {
        _melaena.maxHealth = 1000;
        _melaena.health = 1000;
        _melaena.EventGetAttacked(100, DamageType.DIRECT, AttackType.MELEE, null, _melaena);
        return 1000 - _melaena.health;
    }
}
