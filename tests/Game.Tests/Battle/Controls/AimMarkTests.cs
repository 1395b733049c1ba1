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
        (flyer.moveSpeed, flyer.health) = (0, 10_000);
        row.Add(flyer);

        Player.Screen.Tap("skill");
        PointAt(aim);
        var named = Mark.feet.Units.ToHashSet();
        Player.Map.Tap(aim.X, aim.Y);
        StepUntil(() => !Mark.Node.Active, atMost: 3);

        Assert.That(named, Is.EquivalentTo(row.Where(enemy => enemy.HasEffect<SlowEffect>())));
        Assert.That(named, Has.Count.InRange(4, row.Count - 4).And.Contain(flyer));
    }

    [Test]
    public void It_waits_at_its_point_for_a_hero_who_must_walk_and_goes_with_the_blow()
    {
        BeginAt(East, HeroType.Lucius);
        var (aim, skill) = (Beside(East, 5), Hero.skillModule.GetSkillCurrent()!);
        var victim = Post(aim);
        Player.Screen.Tap("skill");
        PointAt(aim);
        var stand = Mark.stand.Node.WorldPosition;

        Player.Map.Tap(aim.X, aim.Y);
        PointAt(West);
        StepUntil(() => !skill.IsReady, atMost: 5);
        Assert.That((IsSeen, Apart(Mark.Node.WorldPosition, aim) < .01f, Apart(Hero.Position, stand) < .1f), Is.EqualTo((true, true, true)));

        StepUntil(() => victim.HasEffect<SlowEffect>(), atMost: 1);
        Player.Step(.2f);
        Assert.That(Mark.Node.Active, Is.False);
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
        Assert.That(IsSeen, Is.False, "on the button");

        PointAt(Bend);
        Assert.That((IsSeen, Mark.cross.Active), Is.EqualTo((true, false)));
        Hero.Stun(1);
        Player.Step(.1f);
        Assert.That((Mark.cross.Active, Mark.feet.enabled), Is.EqualTo((true, false)), "stunned");

        PointAt(Harbour);
        Player.Step(1.5f);
        Assert.That(Mark.cross.Active, "over water");
        World.Input.MoveTo(new(-50, 300));
        Player.Step(.2f);
        Assert.That(IsSeen, Is.False, "outside the window");
    }

    void PointAt(Vector3 place)
    {
        World.Input.MoveTo(CameraController.Instance.myCamera.ToScreen(place));
        Player.Step(.1f);
    }
}
