using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>Tests the campaign's ending, which is shown on the world map after the last battle's result.</summary>
public class EndingTests : BattleTest
{
    const int Rock = 20;

    static bool IsTold => SceneManager.Instance.IsSceneActive(ENDING);

    /// <summary>The music of the ending, whichever scene plays it.</summary>
    Heard Tune
    {
        get
        {
            List<Heard> heard = [];
            World.Sound.Listen(heard);
            return heard.FindLast(it => it.Take.File.Contains("music/ending"));
        }
    }

    [Test]
    public void It_is_told_once_after_the_first_victory_on_the_rock()
    {
        TimeManager.SetTimeScale(60);
        Player.Step(1);   // as after a minute of battles at double speed
        ComeHomeFrom(Rock);
        StepUntil(() => IsTold, atMost: 10);
        var begun = World.Clock.RealNow;
        Player.Step(1);
        Assert.That(Tune.From, Is.Zero);
        StepUntil(() => !IsTold, atMost: 80);

        Assert.That(World.Clock.RealNow - begun, Is.InRange(45, 75));
        Assert.That(BaseUser.Instance.InfoData.HasSeenEnding);
        Assert.That(IsTold, Is.False);
        Assert.That(SoundManager.Instance.bgm.clip!.Name, Is.EqualTo("music/world-map"));
    }

    [TestCase(Rock, true, true, Description = "he has seen it")]
    [TestCase(Rock, false, false)]
    [TestCase(19, true, false)]
    public void Other_battles_lead_home_without_it(int map, bool isVictory, bool hasSeen)
    {
        ComeHomeFrom(map, isVictory, hasSeen);
        var isTold = false;
        for (var i = 0; i < 50; i++)
        {
            Player.Step(.1f);
            isTold |= IsTold;
        }

        Assert.That((isTold, SceneManager.Instance.StackScreenBottom()), Is.EqualTo((false, WORLD_MAP)));
    }

    [Test]
    public void Whoever_leaves_it_is_back_on_the_map_at_any_moment([Values(0, .3f, 5, 19, 28.2f, 40)] float seconds, [Values] bool byKey)
    {
        ComeHomeFrom(Rock);
        StepUntil(() => IsTold, atMost: 10);
        Player.Step(seconds);
        if (byKey)
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap("skip");
        Player.Step(2);

        Assert.That(IsTold, Is.False);
        Assert.That(SceneManager.Instance.TutorialUi!.DialogUi.IsShowing, Is.False);
        Assert.That(SceneManager.Instance.GetRoot(WORLD_MAP)!.Get<Group>()!.alpha, Is.EqualTo(1));
    }

    [Test]
    public void For_whoever_reads_fast_the_tune_goes_on_to_where_the_road_begins()
    {
        ComeHomeFrom(Rock);
        StepUntil(() => IsTold, atMost: 10);
        for (var presses = 0; Tune.From == 0 && presses < 30; presses++)
        {
            Player.Step(.6f);
            if (Player.Sees("dialogTxt"))
                Player.Screen.Tap("dialogElement");
        }

        Assert.That(Tune.From, Is.EqualTo(28.3).Within(.1));
    }

    void ComeHomeFrom(int map, bool isVictory = true, bool hasSeen = false)
    {
        Begin(map, HeroType.Lucius);
        BaseUser.Instance.InfoData.HasSeenEnding = hasSeen;
        Controller.UpdateUI(isVictory);
        StepUntil(() => SceneManager.Instance.IsSceneActive(REWARD_POPUP), atMost: 5);
        Player.Screen.Tap(isVictory ? "continue" : "quit");
    }
}
