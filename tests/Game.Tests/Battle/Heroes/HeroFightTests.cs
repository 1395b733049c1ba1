namespace Lampway.Tests;

public class HeroFightTests : HeroTest
{
    [Test]
    public void He_stops_an_enemy_strikes_it_face_to_face_and_goes_back_to_his_place()
    {
        BeginAt(West, HeroType.Lucius);
        Hero.attackModule.myDetectRange!.SetActive(false);
        var enemy = Spawn(1);
        enemy.maxHealth = 1000;
        enemy.health = 1000;

        StepUntil(() => Hero.attackModule.IsAttack);
        var stood = enemy.Position;
        Assert.That(enemy.health, Is.EqualTo(1000), "The enemy should be unhurt until the clip of the blow strikes");
        Assert.That((Hero.Position.X - stood.X, Hero.IsFlip), Is.EqualTo((Hero.distanceAttack + enemy.distanceAttack, false)).Within(.01f));

        Player.Step(3);
        Assert.That(enemy.Position, Is.EqualTo(stood));
        Assert.That(enemy.health, Is.LessThan(1000));
        Assert.That(Hero.HealthPercent, Is.LessThan(1));

        Kill(enemy);
        StepUntil(() => Apart(Hero.Position, West) < .01f, atMost: 3);
    }

    [Test]
    public void No_mark_keeps_him_from_his_fight_or_from_his_place()
    {
        BeginAt(Bend, HeroType.Gale);
        var enemy = Post(Beside(Bend, .8f));
        StepUntil(() => Hero.attackModule.IsAttack);
        EffectSpawner.Take<ThreatMark>(EffectIdConstants.THREAT_MARK).Init(enemy.Position, radius: 1.2f, seconds: 9);

        Hero.HandleOnSelectPosition(Beside(enemy.Position, -1.5f));
        StepUntil(() => Hero.attackModule.IsAttack, atMost: 3);
        Assert.That(ThreatMark.Covers(Hero.Position));

        Hero.movementModule.RallyPoint = enemy.Position;
        Hero.Node.WorldPosition = Beside(Bend, -1.5f);
        enemy.PushEnemy();
        StepUntil(() => Apart(Hero.Position, Hero.movementModule.RallyPoint) < .01f, atMost: 4);
        Assert.That(ThreatMark.Covers(Hero.Position));
    }

    [Test]
    public void From_each_fight_he_takes_on_whom_he_sees_from_there_and_goes_back_a_second_after_the_last()
    {
        BeginAt(Bend, HeroType.Gale);
        var file = Enumerable.Range(1, 5).Select(place => Post(Beside(Bend, place), health: 1)).ToList();

        StepUntil(() => file.TrueForAll(enemy => enemy.isDead), atMost: 20);
        var last = Hero.Position;
        Player.Step(.9f);
        Assert.That(Apart(last, Bend), Is.GreaterThan(3));
        Assert.That(Apart(Hero.Position, last), Is.Zero);

        StepUntil(() => Apart(Hero.Position, Bend) < .01f, atMost: 4);
    }

    [Test]
    public void A_shooter_shoots_from_wherever_his_last_fight_has_left_him()
    {
        BeginAt(Bend, HeroType.Lucius);
        var near = Post(Beside(Bend, .7f));
        var far = Post(Beside(Bend, 2.8f));
        far.myType = [UnitType.FLY];
        StepUntil(() => Hero.attackModule.IsAttack);
        var place = Hero.Position;
        Assert.That(Apart(place, Bend), Is.GreaterThan(1));

        Kill(near);
        StepUntil(() => Lost(far) > 0, atMost: 3);

        Assert.That(Hero.Position, Is.EqualTo(place));
    }

    [Test]
    public void The_second_stands_at_its_back_and_takes_over_when_the_first_leaves()
    {
        BeginAt(Bend, HeroType.Lucius, HeroType.Daena);
        var enemy = Post(Beside(Bend, -1));
        var second = Controller.Heroes[1];
        Player.Step(2.5f);
        Assert.That(enemy.target, Is.SameAs(Hero));
        Assert.That(Hero.Position.X, Is.GreaterThan(enemy.Position.X));
        Assert.That(second.Position.X, Is.LessThan(enemy.Position.X));

        Hero.HandleOnSelectPosition(East);
        Player.Step(2);

        Assert.That(enemy.target, Is.SameAs(second));
        Assert.That(enemy.canAttack);
        Assert.That(second.Position.X, Is.GreaterThan(enemy.Position.X));
    }

    [Test]
    public void Stunned_he_ends_the_blow_or_shot_that_he_had_begun_and_begins_no_other([Values] bool isShot)
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(Beside(Bend, 1));
        if (isShot)
            enemy.myType = [UnitType.FLY];
        StepUntil(() => Hero.animationModule.IsBusy);

        StunEffect.Put(Hero, 3);
        Player.Step(1.5f);
        var lost = Lost(enemy);
        Assert.That(lost, Is.Positive);
        Player.Step(1.4f);
        Assert.That(Lost(enemy), Is.EqualTo(lost));

        StepUntil(() => Lost(enemy) > lost, atMost: 3);
    }

    [TestCase(HeroType.Lucius)]
    [TestCase(HeroType.Daena)]
    public void A_flyer_is_shot_at_until_a_walker_comes_near(HeroType who)
    {
        BeginAt(Bend, who);
        var flyer = Post(Beside(Bend, 1));
        flyer.myType = [UnitType.FLY];
        Player.Step(2.5f);
        Assert.That(flyer.HealthPercent, Is.LessThan(1));
        Assert.That(flyer.target, Is.Null);
        Assert.That(Hero.Position, Is.EqualTo(Bend));

        var walker = Post(Beside(Bend, -1));
        StepUntil(() => walker.target == Hero, atMost: 1.1f);
    }

    [Test]
    public void Daenas_swings_are_seen_with_every_blow()
    {
        BeginAt(Bend, HeroType.Daena);
        var swing = Hero.Node.GetBelow<FxSkeleton>()!.Node.Get<Puppet>()!;
        var body = Hero.myAnimSkeleton!;
        var seen = new HashSet<string>();
        Post(Beside(Bend, 1));

        StepUntil(() =>
        {
            if (body.Now() is { Loop: false } blow && blow.Clip.StartsWith("attack_melee"))
            {
                Assert.That((swing.Now()!.Clip, swing.Now()!.Time), Is.EqualTo((blow.Clip, blow.Time)).Within(0.02f));
                seen.Add(blow.Clip);
            }
            return seen.Count == 2;
        }, atMost: 30);
    }

    [Test]
    public void One_who_shoots_without_a_pause_still_stops_a_walker([Values(1, .5f)] float slowedTo)
    {
        BeginAt(Bend, HeroType.Daena);
        Hero.attackSpeed = .4f;
        Hero.SetAnimationSpeed(slowedTo);
        Post(Beside(Bend, 2.5f));
        Player.Step(1);

        var walker = Post(Beside(Bend, -1));

        StepUntil(() => walker.target == Hero, atMost: .6f);
    }

    [Test]
    public void Slowed_his_blows_still_land()
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(Beside(Bend, 1));
        var blows = 0;
        enemy.OnTakeDamage += _ => blows++;
        Hero.SetAnimationSpeed(.3f);

        StepUntil(() => blows == 3, atMost: 4 * Hero.attackSpeed);
    }

    [Test]
    public void Two_who_fight_an_enemy_at_the_waters_edge_both_stay_ashore()
    {
        BeginAt(West, HeroType.Lucius, HeroType.Daena);
        var shore = Harbour;
        while (!Map.IsTerrain(Beside(shore, .2f)))
            shore = Beside(shore, -.1f);
        foreach (var hero in Controller.Heroes)
            hero.Node.WorldPosition = hero.movementModule.RallyPoint = Beside(shore, -.5f);
        Post(shore);

        StepOnDryGroundUntil(() => Controller.Heroes.All(hero => hero.attackModule.IsAttack), atMost: 3);

        Assert.That(Controller.Heroes.Select(hero => Apart(hero.Position, shore)), Is.All.InRange(.6f, 1.2f));
    }

    [Test]
    public void He_holds_a_giant_whose_reach_is_longer_than_his_sight()
    {
        BeginAt(Bend, HeroType.Daena);
        var giant = Post(Beside(Bend, -1));
        giant.distanceAttack = 2;

        StepUntil(() => Hero.HealthPercent < 1, atMost: 4);
    }

    [Test]
    public void Shot_at_in_his_rest_only_one_who_cannot_shoot_goes_for_the_shooter([Values] bool canShoot, [Values] bool isFlyer)
    {
        BeginAt(East, HeroType.Lucius);
        if (!canShoot)
            (Hero.minRangedDamage, Hero.maxRangedDamage) = (0, 0);
        var shooter = Post(Beside(East, 4));
        shooter.myType = [isFlyer ? UnitType.FLY : UnitType.GROUND];
        StepUntil(() => Hero.myState == StateUnit.RALLY);

        Hero.EventGetAttacked(1, DamageType.PHYSICS, AttackType.RANGED, shooter, Hero);
        Player.Step(4);

        Assert.That(shooter.HealthPercent, !canShoot && !isFlyer ? Is.LessThan(1) : Is.AtLeast(1));
    }

    [Test]
    public void Blows_and_shots_make_no_garbage([Values(1, 2.2f)] float distance)
    {
        BeginAt(Bend, HeroType.Lucius);
        Post(Beside(Bend, distance));
        Player.Step(20);

        var garbage = LeastGarbageOf(() =>
        {
            for (var tick = 0; tick < 90; tick++)
                World.Tick(1 / 30f);
        }, rounds: 3);

        Assert.That(garbage, Is.Zero);
        Assert.That(Hero.myState, Is.EqualTo(StateUnit.ATTACK));
    }

    [Test]
    public void His_gauge_is_seen_once_he_has_learned_the_skill_that_fills_it(
        [Values(HeroType.Lucius, HeroType.Daena, HeroType.Gale, HeroType.Melaena, HeroType.Azarish)] HeroType who, [Values] bool isLearned)
    {
        Begin();
        BaseUser.Instance.InfoData.GetHeroItem((int)who)!.Passives.ToList().ForEach(skill => skill.level = isLearned ? 1 : 0);

        Assert.That(Bring(who, Bend).Node.GetBelow<StackBar>(inactive: true)!.Node.Active, Is.EqualTo(isLearned));
    }

    [TestCase(HeroType.Lucius)]
    [TestCase(HeroType.Azarish)]
    public void Signs_over_his_head_leave_his_gauge_free(HeroType who)
    {
        Begin();
        var hero = Bring(who, Bend);
        var might = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.GALE_SKILL_ATTACK);
        might.SetAffectData(1, isPercent: false, hero, hero, EFFECT_TYPE.BUFF, StatType.DAMAGE, isIncrease: true, time: 9).Init();
        Player.Step(.5f);

        var sign = might.Node.GetBelow<Sprite>()!;
        var gauge = hero.Node.GetBelow<StackBar>(inactive: true)!.Node.Get<Box>()!;
        var lowest = sign.Node.WorldPosition.Y + sign.picture!.Bounds.Min.Y / Screen.UnitsPerWorldUnit;

        Assert.That(lowest, Is.GreaterThan(gauge.Area.Through(gauge.Node.ToWorld).Max.Y));
    }

    [Test]
    public void He_strikes_as_often_at_any_frame_rate([Values(30, 144)] int framesASecond)
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Spawn(Hobgoblin);
        enemy.Node.WorldPosition = Beside(Bend, 1);
        enemy.health = enemy.maxHealth = 1e9f;
        Hero.attackSpeed = 1.01f;
        List<double> blows = [];
        Hero.OnHeroBeginAttack += () => blows.Add(World.Clock.Now);
        for (var frame = 0; frame < 15 * framesASecond; frame++)
            World.Tick(1f / framesASecond);

        Assert.That(blows[9] - blows[0], Is.EqualTo(9 * 1.01f).Within(.04f));
    }

    /// <summary>Starts a battle in which all heroes see at least one step far, whatever their tables say.</summary>
    new void BeginAt(Vector3 place, params HeroType[] heroes)
    {
        base.BeginAt(place, heroes);
        foreach (var hero in Controller.Heroes)
            hero.attackModule.myDetectAttack.SetRange(Math.Max(hero.attackModule.myDetectAttack.GetRange(), .9f));
    }
}
