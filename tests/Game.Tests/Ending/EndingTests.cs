using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>How the road ends, between the winners' cheers and the result.</summary>
public class EndingTests : BattleTest
{
    const int Rock = 20;

    static bool IsTold => SceneManager.Instance.IsSceneActive(ENDING);
    static bool IsResultShown => SceneManager.Instance.IsSceneActive(REWARD_POPUP);

    /// <summary>The tune of the ending, wherever it is heard from.</summary>
    Heard Tune
    {
        get
        {
            List<Heard> heard = [];
            World.Sound.Listen(heard);
            return heard.FindLast(it => it.Take.File.Contains("music/ending"));
        }
    }

    void Win(int map = Rock)
    {
        Begin(map, HeroType.Lucius);
        Controller.UpdateUI(isVictory: true);
    }

    [Test]
    public void The_first_victory_on_the_rock_is_followed_by_it_and_its_tune_plays_on_under_the_result()
    {
        Win();
        StepUntil(() => IsTold, atMost: 5);
        Player.Step(1);
        var (begun, tune) = (World.Clock.RealNow, Tune);
        StepUntil(() => IsResultShown, atMost: 80);

        Assert.That(World.Clock.RealNow - begun, Is.InRange(45, 75));
        Assert.That(tune.From, Is.Zero);
        Player.Step(5);
        Assert.That(Tune.Id, Is.EqualTo(tune.Id));
        Assert.That((BaseUser.Instance.InfoData.HasSeenEnding, Hero.Node.GetAbove<Group>()!.alpha, CameraController.Instance.IsActive), Is.EqualTo((true, 1, true)));
    }

    [TestCase(Rock, true, true, Description = "he has seen it")]
    [TestCase(Rock, false, false)]
    [TestCase(19, true, false)]
    public void Other_battles_lead_straight_to_their_result(int map, bool isVictory, bool hasSeen)
    {
        Begin(map, HeroType.Lucius);
        BaseUser.Instance.InfoData.HasSeenEnding = hasSeen;
        Controller.UpdateUI(isVictory);
        StepUntil(() => IsTold || IsResultShown, atMost: 5);

        Assert.That(IsTold, Is.False);
    }

    [Test]
    public void Whoever_leaves_it_comes_to_the_result_at_any_moment([Values(0, .3f, 5, 19, 28.2f, 40, 69)] float seconds, [Values] bool byKey)
    {
        Win();
        StepUntil(() => IsTold, atMost: 5);
        Player.Step(seconds);
        if (byKey)
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap("skip");
        StepUntil(() => IsResultShown, atMost: 2);
        Player.Step(2);

        Assert.That((IsTold, SceneManager.Instance.TutorialUi!.DialogUi.IsShowing, CameraController.Instance.IsActive), Is.EqualTo((false, false, true)));
    }

    [Test]
    public void For_whoever_reads_fast_the_tune_goes_on_to_where_the_road_begins()
    {
        Win();
        StepUntil(() => IsTold, atMost: 5);
        for (var presses = 0; Tune.From == 0 && presses < 30; presses++)
        {
            Player.Step(.6f);
            if (Player.Sees("dialogTxt"))
                Player.Screen.Tap("dialogElement");
        }

        Assert.That(Tune.From, Is.EqualTo(28.3).Within(.1));
    }
}
