namespace Lampway.Tests;

/// <summary>Commands Lucius only by taps, at double speed.</summary>
public class HeroTapTests : HeroTest
{
    /// <summary>A place on the road, well beyond the range of his skill.</summary>
    static Vector3 Far => Map.GetPaths()[0].wayPoint[0].points.First(point => Apart(point, Bend) is > 5 and < 6);
    static BaseSkillHero Active => Hero.skillModule.GetSkillCurrent()!;
    static SkillButton Button => UIManager.Instance.listBtnHero[0].mySkill;

    [SetUp]
    public void Hurry()
    {
        BeginAt(Bend, HeroType.Lucius);
        Player.Screen.Tap("speed");
    }

    [Test]
    public void Tapped_on_the_map_he_is_sent_and_called_back_on_his_way()
    {
        TapHim();
        Tap(Far);
        Player.Step(.3f);
        Assert.That(Hero.myState, Is.EqualTo(StateUnit.MOVE));

        TapHim();
        Tap(Bend);

        StepUntil(() => Hero.myState != StateUnit.MOVE, atMost: 2);
        Assert.That(Apart(Hero.Position, Bend), Is.LessThan(.05f));
        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(UI_STATE.FREE));
    }

    [Test]
    public void A_cast_that_he_walks_to_is_taken_back_for_nothing_and_can_be_ordered_again([Values("skill", "hero")] string by)
    {
        CastAt(Far);
        Player.Screen.Tap(by);
        if (by == "hero")
            Tap(Bend);
        Player.Step(2);
        Assert.That(Active.IsReady);
        Assert.That(Button.IsAvailable);
        Assert.That(Button.selectedGo.Active, Is.False);
        Assert.That(Hero.movementModule.IsMove, Is.False);

        CastAt(Far);
        StepUntil(() => !Button.IsAvailable, atMost: 2);
        StepUntil(() => Button.IsAvailable);
        Assert.That(Active.IsReady);
    }

    [Test]
    public void Fallen_before_his_cast_he_returns_without_it([Values] bool isPointGiven)
    {
        Player.Screen.Tap("skill");
        if (isPointGiven)
            Tap(Far);

        Kill(Hero);
        var grave = Hero.Position;
        Assert.That((UIManager.Instance.myUIState, Button.selectedGo.Active), Is.EqualTo((UI_STATE.FREE, false)));
        StepUntil(() => !Hero.isDead);
        Player.Step(2);

        Assert.That(Hero.Position, Is.EqualTo(grave));
        Assert.That(Active.IsReady);
        Assert.That(Button.IsAvailable);
    }

    void CastAt(Vector3 place)
    {
        Player.Screen.Tap("skill");
        Tap(place);
    }

    void TapHim() => Tap(Hero.EffectPoint);

    void Tap(Vector3 place) => Player.Map.Tap(place.X, place.Y);
}
