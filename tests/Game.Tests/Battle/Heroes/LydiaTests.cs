namespace Lampway.Tests;

public class LydiaTests : HeroTest
{
    Lydia _lydia = null!;

    [SetUp]
    public void BringLydia()
    {
        StartServices();
        BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Lydia)!.Actives[0].level = 1;
        BeginAt(East, HeroType.Lydia);
        _lydia = (Lydia)Hero;
        _lydia.maxRangedDamage = 20;
        _lydia.resistance = 40;
    }

    [TestCase(2.49f, "run", "idle")]
    [TestCase(2.51f, "fly", "fly_to_idle")]
    public void Over_long_ways_she_flies_and_lands_on_her_feet(float far, string onTheWay, string there)
    {
        _lydia.HandleOnSelectPosition(Beside(East, far));
        Player.Step(.1f);
        Assert.That(Clip, Is.EqualTo(onTheWay));

        StepUntil(() => !_lydia.movementModule.IsMove, atMost: 3);
        Assert.That(Clip, Is.EqualTo(there));
        Player.Step(.6f);
        Assert.That((Clip, _lydia.myState), Is.EqualTo(("idle", StateUnit.IDLE)));
    }

    [Test]
    public void Whatever_ends_her_flight_she_lands_and_fights([Values("stun", "skill", "order")] string by)
    {
        var enemy = Post(Beside(East, 3.4f));
        _lydia.HandleOnSelectPosition(Beside(East, 3));
        Player.Step(.5f);

        switch (by)
        {
            case "stun": StunEffect.Put(_lydia, .5f); break;
            case "skill": _lydia.Skill(enemy.Position); break;
            default: _lydia.HandleOnSelectPosition(_lydia.Position); break;
        }

        StepUntil(() => Lost(enemy) > 0, atMost: 4);
        Assert.That(Clip, Does.Not.Contain("fly"));
    }

    [Test]
    public void She_casts_only_once_she_has_landed()
    {
        var aim = Beside(East, 6.2f);
        var skill = _lydia.skillModule.GetSkillCurrent()!;
        var at = World.Clock.Now + _lydia.skillModule.SecondsToBlow(aim);
        _lydia.Skill(aim);

        StepUntil(() => !_lydia.movementModule.IsMove, atMost: 4);
        Assert.That((Clip, skill.IsReady), Is.EqualTo(("fly_to_idle", true)));
        StepUntil(() => _lydia.myState == StateUnit.SKILL, atMost: .6f);
        Assert.That(skill.LandsAt, Is.EqualTo(at).Within(.1));
    }

    [TestCase(0, "skill_active"), TestCase(59, "skill_active"), TestCase(90, "skill_active_90"), TestCase(119, "skill_active_90"), TestCase(121, "skill_active")]
    [TestCase(-59, "skill_active"), TestCase(-61, "skill_active_270"), TestCase(-90, "skill_active_270"), TestCase(-121, "skill_active")]
    public void She_aims_her_bottle_where_it_is_to_strike(float angle, string clip)
    {
        _lydia.Skill(East + new Vector3(MathF.Cos(float.DegreesToRadians(angle)), MathF.Sin(float.DegreesToRadians(angle)), 0));

        Assert.That(Clip, Is.EqualTo(clip));
    }

    [TestCase(0, 50, 120)]
    [TestCase(100, 0, 60)]
    [TestCase(100, 50, 75)]
    public void The_thunder_ignores_a_share_of_what_resistance_would_stop(float resistance, int ignored, float lost)
    {
        Teach<LydiaSkill0>(_lydia, "cooldown,range,damage_magic,bonus_attack_percent,resistance_ignore_percent", $"30,3,100,100,{ignored}");
        var enemy = Post(Beside(East, 2));
        enemy.resistance = resistance;

        _lydia.Skill(enemy.Position);
        Player.Step(.6f);

        Assert.That(Lost(enemy), Is.EqualTo(lost).Within(.01));
    }

    [TestCase(2, 0), TestCase(1.5f, -1.2f), TestCase(5, 1)]
    public void The_mark_names_those_whom_the_thunder_strikes_and_no_other(float x, float y)
    {
        _lydia.SetDetectRange(false);
        List<BaseEnemy> crowd = [.. from column in Enumerable.Range(6, 7) from line in Enumerable.Range(-8, 17) select Post(East + new Vector3(column * .45f, line * .45f, 0))];
        crowd.ForEach(enemy => enemy.SetImportal(true));
        var aim = MapController.OnMap(new(East.X + x, East.Y + y));
        var struck = new HashSet<BaseUnit>();
        crowd.ForEach(enemy => enemy.OnGetAttacked += hit => struck.UnionWith(hit.AttackType == AttackType.AOE ? [hit.Target] : []));

        Player.Screen.Tap("skill");
        World.Input.MoveTo(CameraController.Instance.myCamera.ToScreen(aim));
        Player.Step(.1f);
        var named = Hero.Node.Parent!.GetBelow<AimMark>(inactive: true)!.feet.Units.Select(it => it.Unit).ToHashSet();
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => struck.Count > 0, atMost: 4);

        Assert.That(named, Is.EquivalentTo(struck).And.Count.InRange(5, 50));
    }

    [Test]
    public void Once_her_glass_is_thin_the_next_orb_that_luck_will_bursts_over_all_around()
    {
        var victim = Post(Beside(East, 2.4f));
        var near = Post(Beside(East, 3));
        var far = Post(Beside(East, 4.2f));
        StepUntil(() => _lydia.target == victim, atMost: 1);
        LearnThinGlass(percent: 100).PlaySkill();
        LearnThinGlass(percent: 0);
        StepUntil(() => Lost(victim) > 0, atMost: 2);
        Player.Step(.2f);
        Assert.That((_lydia.IsGlassThin, Lost(near)), Is.EqualTo((true, 0f)));

        LearnThinGlass(percent: 100);
        _lydia.Blow(victim);
        StepUntil(() => Lost(near) > 0, atMost: 1);
        Player.Step(.2f);

        Assert.That(Lost(near), Is.EqualTo(30 + 40 * .25f));
        Assert.That(SlowOf(near), Is.EqualTo((20f, 1.5f)));
        Assert.That(Lost(far), Is.Zero);
    }

    [Test]
    public void After_an_orb_of_thin_glass_she_blows_the_next_at_once()
    {
        var victim = Post(Beside(East, 2.4f));
        var orbs = 0;
        StepUntil(() => _lydia.target == victim, atMost: 1);
        _lydia.attackSpeed = 4;
        _lydia.ResetReadyAttack();
        _lydia.OnAttack += _ => orbs++;

        LearnThinGlass(percent: 0).PlaySkill();
        Player.Step(2.2f);

        Assert.That(orbs, Is.EqualTo(2));
    }

    [Test]
    public void In_haste_she_blows_thin_glass_faster_too()
    {
        var orbs = 0;
        Post(Beside(East, 2.4f));
        _lydia.attackSpeed = .4f;
        StepUntil(() => _lydia.attackModule.IsAttack, atMost: 1);
        _lydia.OnAttack += hit => orbs += hit.AttackType == AttackType.RANGED ? 1 : 0;

        LearnThinGlass(percent: 100);
        Player.Step(4.2f);

        Assert.That(orbs, Is.GreaterThan(7));
    }

    [TestCase(60, true, TestName = "A bell jar holds while it has something left")]
    [TestCase(200, true, TestName = "… and with nothing left, whatever hits her then")]
    [TestCase(201, false, TestName = "… but breaks after the hit that is too much")]
    public void A_bell_jar_counts_the_hit_for_which_it_closes(float next, bool holds)
    {
        var jar = LearnBellJar();
        Hit(550);
        Assert.That((jar.IsReady, _lydia.health), Is.EqualTo((true, 450f)), "The jar shouldn't close while she has more than 40 % of her health");

        Hit(100);
        Assert.That((jar.IsReady, _lydia.health), Is.EqualTo((false, 350f)));
        _lydia.EventGetAttacked(1, DamageType.KO, AttackType.MELEE, null, _lydia);
        Hit(next);
        Hit(1);
        Player.Step(.1f);
        Assert.That(_lydia.HasEffect<BellJarEffect>(), Is.EqualTo(holds));
        Assert.That(_lydia.isImportal, Is.EqualTo(holds));
        Assert.That(_lydia.health, Is.EqualTo(350));

        Player.Step(4);
        Assert.That(_lydia.HasEffect<BellJarEffect>(), Is.False);
        Assert.That(_lydia.isImportal, Is.False);
        Assert.That(_lydia.attackSpeed, Is.EqualTo(_lydia.maxAttackSpeed));
    }

    [Test]
    public void The_dead_close_no_jar_and_return_to_close_it_as_before()
    {
        var jar = LearnBellJar();
        Hit(2000);
        Assert.That((_lydia.isDead, jar.IsReady), Is.EqualTo((true, true)));

        _lydia.Revive();
        Hit(650);

        Assert.That((jar.IsReady, _lydia.health), Is.EqualTo((false, 350f)));
    }

    [Test]
    public void Every_third_hit_on_the_same_enemy_holds_and_burns_it()
    {
        Teach<LydiaSkill3>(_lydia, "stack,time,duration,ignite_percent", "3,1,1,2");
        var enemy = Post(West);
        var other = Post(East);
        foreach (var hit in new[] { AttackType.MELEE, AttackType.DAMAGE_OVER_TIME, AttackType.RANGED, AttackType.DAMAGE_BONUS })
            enemy.EventGetAttacked(10, DamageType.DIRECT, hit, _lydia, enemy);
        other.EventGetAttacked(10, DamageType.DIRECT, AttackType.AOE, _lydia, other);
        Assert.That((enemy.isStun, other.isStun), Is.EqualTo((false, false)));

        enemy.EventGetAttacked(10, DamageType.DIRECT, AttackType.AOE, _lydia, enemy);
        Assert.That(enemy.isStun);
        Player.Step(2);

        Assert.That((enemy.isStun, Lost(enemy)), Is.EqualTo((false, 50f + 2 * 200)), "The fire should have hurt the enemy twice, after half a second and after one and a half");
    }

    [Test]
    public void Whoever_returns_from_the_pool_still_owes_her_what_the_last_one_did()
    {
        Teach<LydiaSkill3>(_lydia, "stack,time,duration,ignite_percent", "3,1,1,2");
        var enemy = Post(West);
        Scratch();
        Scratch();
        Kill(enemy);
        StepUntil(() => enemy.IsPooled, atMost: 10);

        Assert.That(Post(West), Is.SameAs(enemy));
        Scratch();

        Assert.That(enemy.isStun);

        void Scratch() => enemy.EventGetAttacked(10, DamageType.DIRECT, AttackType.MELEE, _lydia, enemy);
    }

    string? Clip => _lydia.myAnimSkeleton!.Now()?.Clip;

    void Hit(float damage) => _lydia.EventGetAttacked(damage, DamageType.DIRECT, AttackType.MELEE, null, _lydia);

    LydiaSkill1 LearnThinGlass(int percent) =>
        Teach<LydiaSkill1>(_lydia, "enhance_percent,damage_magic,bonus_resistance_percent,region,slow_percent,slow_time", $"{percent},30,25,1,20,1.5");

    /// <summary>Gives her a bell jar that absorbs 300 damage, and 1000 health.</summary>
    LydiaSkill2 LearnBellJar()
    {
        _lydia.maxHealth = 1000;
        _lydia.health = 1000;
        return Teach<LydiaSkill2>(_lydia, "cooldown,hp_percent,damage,resistance_percent,time,attack_speed_percent", "50,40,280,50,3,30");
    }
}
