namespace Lampway.Tests;

public class AimMarkTests : HeroTest
{
    const int Hornet = 13;

    static AimMark Mark => Hero.Node.Parent!.GetBelow<AimMark>(inactive: true)!;
    static bool IsSeen => Mark.Node.Active && Mark.look.alpha > 0;

    [TestCase(HeroType.Lucius)]
    [TestCase(HeroType.Daena)]
    public void It_names_those_whom_the_blast_hits_and_no_other(HeroType who)
    {
        BeginAt(East, who);
        var aim = Beside(East, 1.2f);
        var row = Enumerable.Range(-1, 11).Select(step => Post(Beside(aim, step * .55f))).ToList();
        var flyer = Spawn(Hornet);
        flyer.FindPoint(0, aim + new Vector3(0, .8f, 0));
        flyer.SetUnitDeteckAttackImmediately();
        flyer.moveSpeed = 0;
        flyer.health = 10_000;
        row.Add(flyer);

        Player.Screen.Tap("skill");
        PointAt(aim);
        var named = Mark.feet.Units.Select(it => it.Unit).ToHashSet();
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => !Mark.Node.Active, atMost: 3);

        Assert.That(named, Is.EquivalentTo(row.Where(enemy => enemy.HasEffect<SlowEffect>())));
        Assert.That(named, Has.Count.InRange(4, row.Count - 4).And.Contain(flyer));
    }

    [TestCase(2, 0)]
    [TestCase(5.5f, .4f)]
    public void For_shots_that_go_through_all_it_names_everyone_in_line(float x, float y)
    {
        BeginAt(East, HeroType.Elduin);
        var aim = East + new Vector3(x, y, 0);
        var crowd = Enumerable.Range(0, 10).Select(i => Post(aim + new Vector3(i * .7f - 1, i % 5 * .4f - .8f, 0))).ToList();
        Hero.attackModule.canAttack = false;

        Player.Screen.Tap("skill");
        PointAt(aim);
        var named = Mark.feet.Units.Select(it => it.Unit).ToHashSet();
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);
        Player.Step(2.1f);

        Assert.That(named, Is.EquivalentTo(crowd.Where(enemy => enemy.HealthPercent < 1)));
        Assert.That(named, Has.Count.InRange(3, crowd.Count - 3));
    }

    [TestCase(HeroType.Daena, 3)]
    [TestCase(HeroType.Lucius, 3)]
    [TestCase(HeroType.Lucius, 5.5f)]
    public void Of_those_who_walk_it_names_whom_the_blast_will_meet(HeroType who, float fromAfar)
    {
        BeginAt(Beside(East, 6), who);
        var column = Enumerable.Range(0, 16).Select(_ => Walker()).ToList();
        var held = column[6];
        var middle = column[8];
        StepUntil(() => middle.Position is { X: > 0, Y: < -.8f }, atMost: 40);
        held.Rooting(10);
        var aim = middle.Position;
        Hero.Node.WorldPosition = Beside(aim, -fromAfar);

        Player.Screen.Tap("skill");
        PointAt(aim);
        var named = Mark.feet.Units.Select(it => it.Unit).ToHashSet();
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => !Mark.Node.Active, atMost: 5);

        // Not exactly the same ones: in the last moment, an enemy may step into the area and another out of it.
        var struck = column.Where(enemy => enemy.HasEffect<SlowEffect>()).ToHashSet<BaseUnit>();
        Assert.That(named, Has.Count.GreaterThan(3).And.Contain(held));
        Assert.That(named.Except(struck).Concat(struck.Except(named)).Count(), Is.LessThan(3));
    }

    [Test]
    public void It_waits_at_its_point_for_a_hero_who_must_walk_and_goes_with_the_blow()
    {
        BeginAt(East, HeroType.Lucius);
        var aim = Beside(East, 5);
        var skill = Hero.skillModule.GetSkillCurrent()!;
        var victim = Post(aim);
        Player.Screen.Tap("skill");
        PointAt(aim);
        var stand = Mark.stand.Node.WorldPosition;

        Player.Map.Tap(aim.X, aim.Y);
        PointAt(West);
        StepUntil(() => !skill.IsReady, atMost: 5);
        Assert.That(IsSeen);
        Assert.That(Apart(Mark.Node.WorldPosition, aim), Is.LessThan(.01f));
        Assert.That(Apart(Hero.Position, stand), Is.LessThan(.1f));

        StepUntil(() => victim.HasEffect<SlowEffect>(), atMost: 1);
        Player.Step(.2f);
        Assert.That(Mark.Node.Active, Is.False);
    }

    [Test]
    public void A_blow_around_himself_is_announced_where_he_will_stand()
    {
        BeginAt(East, HeroType.Graldur);
        Teach<GraldurSkill0>(Hero, "cooldown,range,region,damage,armor_percent,stun_time,damage_bonus", "20,1,1.5,1,1,1,1");
        var aim = Beside(East, 3);
        var near = Post(Beside(aim, -1.8f));
        var far = Post(Beside(aim, 1.2f));
        Player.Screen.Tap("skill");

        PointAt(aim);
        Assert.That(Mark.feet.Units.Select(it => it.Unit), Is.EqualTo([near]));
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => near.isStun, atMost: 4);
        Assert.That((Apart(Mark.Node.WorldPosition, Hero.Position), far.isStun), Is.EqualTo((0, false)).Within(.01));
    }

    [Test]
    public void Its_ghost_does_not_jump_between_two_ways_while_the_hand_trembles()
    {
        Begin(map: 2, HeroType.Lucius);
        Hero.Node.WorldPosition = new(.6f, -2.6f, -.26f);
        Player.Screen.Tap("skill");
        var pixel = CameraController.Instance.myCamera.ToScreen(new(.6f, 2.8f, 0));
        var jumps = 0;

        // The pointer moves along the upper road until the way round the other side of the pond is shorter, and there to and fro.
        var ghost = GhostAt(pixel);
        while (jumps == 0 && pixel.X > 0)
            Watch(pixel -= Vector2.UnitX);
        for (var i = 0; i < 10; i++)
            Watch(pixel + new Vector2(i % 3, 0));

        Assert.That(jumps, Is.EqualTo(1));

        void Watch(Vector2 pointer)
        {
            var before = ghost;
            ghost = GhostAt(pointer);
            jumps += Apart(before, ghost) > 1 ? 1 : 0;
        }
    }

    [TestCase("the same button")]
    [TestCase("another hero")]
    [TestCase("the next wave")]
    [TestCase("his death")]
    [TestCase("a point in the water")]
    public void It_fades_as_soon_as_the_aiming_ends(string by)
    {
        BeginAt(East, HeroType.Lucius, HeroType.Daena);
        Player.Screen.Tap("skill");
        PointAt(Bend);
        Assert.That(IsSeen);

        switch (by)
        {
            case "the same button": Player.Screen.Tap("skill"); break;
            case "another hero": Player.Screen.Tap("hero[1]"); break;
            case "his death": Kill(Hero); break;
            case "a point in the water": Player.Map.Tap(Harbour.X, Harbour.Y); break;
            default: Player.Screen.Tap("callwave"); break;
        }
        Player.Step(.2f);

        Assert.That(Mark.Node.Active, Is.False);
    }

    [Test]
    public void Nothing_lies_on_the_ground_while_the_pointer_is_elsewhere_and_what_cannot_be_hit_is_refused()
    {
        BeginAt(East, HeroType.Lucius);
        Post(Bend);
        Player.Screen.Tap("skill");
        Player.Step(.2f);
        Assert.That(IsSeen, Is.False, "The mark should be hidden while the pointer is on the skill's button");

        PointAt(Bend);
        Assert.That((IsSeen, Mark.cross.Active), Is.EqualTo((true, false)));
        Hero.Stun(1);
        Player.Step(.1f);
        Assert.That((Mark.cross.Active, Mark.feet.enabled), Is.EqualTo((true, false)), "The mark should show that a stunned hero can't cast");

        PointAt(Harbour);
        Player.Step(1.5f);
        Assert.That(Mark.cross.Active, "The mark should show that water can't be hit");
        World.Input.MoveTo(new(-50, 300));
        Player.Step(.2f);
        Assert.That(IsSeen, Is.False, "The mark should be hidden while the pointer is outside the window");
    }

    /// <summary>Sends one more enemy, half a second behind the last.</summary>
    BaseEnemy Walker()
    {
        Player.Step(.5f);
        var enemy = Spawn(Hobgoblin);
        enemy.maxHealth = 10_000;
        enemy.health = 10_000;
        return enemy;
    }

    [Test]
    public void Aiming_about_among_walkers_makes_no_garbage()
    {
        BeginAt(East, HeroType.Lucius);
        for (var i = 0; i < 10; i++)
            Walker();
        Player.Screen.Tap("skill");
        var pixel = CameraController.Instance.myCamera.ToScreen(Bend);

        var least = LeastGarbageOf(() =>
        {
            for (var tick = 0; tick < 90; tick++)
            {
                World.Input.MoveTo(pixel + new Vector2(tick, 0));
                World.Tick(1 / 30f);
            }
        }, rounds: 8);   // in the first round, some list may still grow

        Assert.That(least, Is.Zero, "bytes of garbage");
        Assert.That(Mark.stand.Node.Active);
    }

    Vector3 GhostAt(Vector2 pointer)
    {
        World.Input.MoveTo(pointer);
        Player.Step(.02f);
        return Mark.stand.Node.WorldPosition;
    }

    void PointAt(Vector3 place)
    {
        World.Input.MoveTo(CameraController.Instance.myCamera.ToScreen(place));
        Player.Step(.1f);
    }
}
