namespace Lampway.Tests;

public class UnitAnimationTests : UnitTest
{
    const string Clips = """
        anim idle 1 loop
        anim idle_90 1 loop
        anim attack_range_1 .8
        anim attack_range_2 1.2
        anim attack_range_3 1
        """;

    const string Jointed = """
        <object>
          <BaseUnit myAnimSkeleton="#figure" />
          <object name="figure"><Puppet rig="shots" /><SkeletonAnimatorAdapter /></object>
        </object>
        """;

    const string Flat = """
        <object>
          <BaseUnit myAnim="#picture" />
          <object name="picture">
            <StateAnimator clips="shots">
              <states name="idle" loop="true" />
              <states name="attack_range_3" speed="attack_speed" />
              <transitions to="attack_range_3" when="attack_range_3" />
              <transitions from="attack_range_3" to="idle" atEnd="true" />
            </StateAnimator>
            <FrameAnimatorAdapter />
          </object>
        </object>
        """;

    static readonly ContentFiles WithSamples = Startup.Files.With(("art/rigs/shots.rig", Clips), ("objects/jointed.xml", Jointed), ("objects/flat.xml", Flat));

    protected override ContentFiles Files => WithSamples;

    [TestCase(-1)]
    [TestCase(1)]
    public void A_blow_throws_a_head_away_from_whoever_strikes(int side)
    {
        var victim = Dummy("goblin");
        var attacker = Unit<Soldier>();
        var list = new DrawList();
        attacker.Node.Position = new(side, 0, 0);
        new Node("camera").Add<Camera>();
        Tick();
        World.Draw(list);
        var head = list.Quads.ToArray().Index().MaxBy(quad => quad.Item.Bounds.Max.Y);

        Hit(victim, victim.maxHealth / 2, by: attacker);
        Tick(4);
        World.Draw(list);

        Assert.That(side * (list.Quads[head.Index].Bounds.Centre.X - head.Item.Bounds.Centre.X), Is.LessThan(-2));
    }

    [TestCase("goblin")]
    [TestCase("boss")]
    [TestCase("flyer")]
    [TestCase("hero")]
    public void Whichever_blow_is_played_it_lands_once_and_not_before_its_moment(string dummy)
    {
        var unit = Dummy(dummy);
        var blows = 0;
        HashSet<string> played = [];
        unit.Init();
        unit.target = Unit<Soldier>(it => it.maxHealth = 1000);
        unit.OnAttack += _ => blows++;

        for (var i = 0; i < 12; i++)
        {
            unit.PlayMeleeAttackAnim();
            Tick(3);
            Assert.That(blows, Is.EqualTo(i));
            played.Add(Clip(unit));
            Player.Step(2);
            Assert.That(blows, Is.EqualTo(i + 1));
        }
        Assert.That(played, Is.EquivalentTo(["attack_melee_1", "attack_melee_2"]));
    }

    [TestCase("idle", false, "idle")]
    [TestCase("idle", true, "idle_90")]
    [TestCase("attack_range_1", true, "attack_range_1")]
    public void Who_has_his_back_to_the_player_plays_a_clips_twin_if_there_is_one(string clip, bool isDown, string played)
    {
        var unit = Sample("jointed");
        unit.clips.idle = clip;
        unit.isDown = isDown;

        unit.PlayIdleAnim();

        Assert.That((Clip(unit), unit.GetAnimationLength("dance")), Is.EqualTo((played, 0)));
    }

    [TestCase(2, "attack_melee_1", 2, 2.5f)]
    [TestCase(2, "attack_range_1_90", 2, 2.5f)]
    [TestCase(2, "attack_range", 1, 2.5f)]
    [TestCase(2, "run", 1, 2.5f)]
    [TestCase(.5f, "attack_melee_1", 1.25f, .625f)]
    [TestCase(0, "attack_melee_1", 1.25f, 1.25f)]
    public void Only_attacks_are_hastened_and_none_is_slower_than_usual(float ratio, string clip, float speed, float timeScale)
    {
        var unit = Dummy("goblin");
        unit.AttackAnimationSpeed = 1.25f;

        unit.SetAttackAnimationSpeed(ratio);
        unit.SetAnimation(clip, loop: false);

        Assert.That((unit.myAnimSkeleton!.Now()!.Speed, unit.AttackAnimationSpeedTimeScale), Is.EqualTo((speed, timeScale)));
    }

    [Test]
    public void A_clip_calls_back_at_its_first_end_unless_it_is_replaced()
    {
        var unit = Sample("jointed");
        var heard = "";
        unit.SetAnimationCallback("attack_range_1", loop: false, () => heard += "replaced ");
        unit.SetAnimation("attack_range_1", loop: false);
        Player.Step(2);

        unit.SetAnimationCallback("attack_range_3", loop: false, () =>
        {
            heard += "shot ";
            unit.SetAnimationCallback("idle", loop: true, () => heard += "rested ");
        });
        Player.Step(1.5f);
        Assert.That(heard, Is.EqualTo("shot "));

        Player.Step(4);
        Assert.That(heard, Is.EqualTo("shot rested "));
    }

    [Test]
    public void On_another_track_the_unit_waits_its_turn_and_its_animator_does_not()
    {
        var unit = Sample("jointed");
        var figure = unit.myAnimSkeleton!;
        unit.SetMixAnimation("attack_range_1", loop: false, trackIndex: 1);
        unit.SetMixAnimation("attack_range_2", loop: false, trackIndex: 1);
        Assert.That(figure.Now(1)!.Clip, Is.EqualTo("attack_range_1"));

        unit.Animator!.SetMixAnimation("attack_range_3", loop: false, trackIndex: 1);
        Assert.That(figure.Now(1)!.Clip, Is.EqualTo("attack_range_3"));

        unit.ClearMixAnimation(1);
        Assert.That(figure.Now(1)?.Clip, Is.Null);
        Assert.That(unit.IsAnimating("run", "idle"));
    }

    [Test]
    public void Flat_pictures_tell_of_a_clip_at_once_and_play_it_once_at_the_attacks_pace()
    {
        var unit = Sample("flat");
        var heard = 0;
        Action listener = () => heard++;
        unit.SubscribeAnimationEvent(listener, "attack_range_3");
        unit.SubscribeAnimationEvent(listener, "attack_range_3");   // subscribing twice must not call the listener twice
        unit.SetAttackAnimationSpeed(2);

        unit.SetAnimation("attack_range_3", loop: false);
        Assert.That(heard, Is.EqualTo(1));
        Player.Step(.4f);
        Assert.That(unit.IsAnimating("attack_range_3"));

        Player.Step(.3f);
        Assert.That(unit.IsAnimating("idle"));

        unit.UnsubscribeAnimationEvent(listener, "attack_range_3");
        unit.SetAnimation("attack_range_3", loop: false);
        Assert.That(heard, Is.EqualTo(1));
    }

    [Test]
    public void A_unit_without_an_animator_plays_nothing_and_finds_one_that_comes_later()
    {
        var unit = Unit<BaseTower>();
        List<string> begun = [];
        unit.onStartAnimation += begun.Add;
        unit.PlayIdleAnim();
        unit.SetAnimation("run", loop: true);
        Assert.That((unit.IsAnimating("run"), unit.GetAnimationLength("run")), Is.EqualTo((false, 0)));

        Sample("jointed").myAnimSkeleton!.Node.MoveTo(unit.Node);
        unit.SetAnimation("idle", loop: true);
        Assert.That(begun, Is.EqualTo(["idle"]));
    }

    [TestCase(false, 5, -2)]
    [TestCase(false, 1, -2)]
    [TestCase(false, .5f, 2)]
    [TestCase(true, 5, 2)]
    [TestCase(true, .5f, -2)]
    public void Turning_to_a_place_mirrors_the_unit_whichever_way_it_stood(bool isDown, float x, float scale)
    {
        foreach (var before in new[] { 2, -2 })
        {
            var unit = Unit<BaseTower>(it =>
            {
                it.isDown = isDown;
                it.Node.Position = new(1, 0, 0);
                it.Node.Scale = new(before, 3);
            });

            unit.Flip(x);

            Assert.That(unit.Node.Scale, Is.EqualTo(new Vector2(scale, 3)));
        }
    }

    [Test]
    public void Flipping_mirrors_only_the_figure_and_keeps_its_size()
    {
        var unit = Dummy("boss");
        unit.myAnimSkeleton!.Node.Scale = new Vector2(1.3f);

        foreach (var (isFlip, x) in new[] { (false, -1.3f), (false, -1.3f), (true, 1.3f) })
        {
            unit.SetFlip(isFlip);
            Assert.That((unit.myAnimSkeleton!.Node.Scale, unit.Node.Scale), Is.EqualTo((new Vector2(x, 1.3f), Vector2.One)));
        }
    }

    [Test]
    public void A_unit_that_comes_to_rest_unseen_rests_when_it_is_shown_again()
    {
        var unit = Dummy("goblin");

        unit.SetVisible(false);
        unit.PlayIdleAnim();
        Assert.That(unit.myAnimSkeleton!.IsActive, Is.False);

        unit.SetVisible(true);
        Assert.That((unit.myAnimSkeleton.IsActive, Clip(unit)), Is.EqualTo((true, "idle")));
    }

    static string Clip(BaseUnit unit) => unit.myAnimSkeleton!.Now()!.Clip;

    BaseUnit Sample(string name) => World.Content.Template(name)!.Copy().Get<BaseUnit>()!;
}
