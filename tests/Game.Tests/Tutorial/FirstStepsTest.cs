using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>A new player, who reads what he is told and does what the hand asks for.</summary>
public abstract class FirstStepsTest : GameTest
{
    const float ReadingSeconds = .4f, LongestWait = 180;

    protected static TutorialManager Guide => TutorialManager.Instance;
    protected static TutorialUi Ui => SceneManager.Instance.TutorialUi!;
    protected static BaseUser User => BaseUser.Instance;
    protected static int PriceOfDaena => User.InfoData.GetHeroItem((int)HeroType.Daena)!.JoiningPrice!.Quantity;

    protected static bool HasLearned(int group) => User.TutorialData.CheckCompleteGroupTutorial(group);

    /// <summary>The game begins with the very first start, or goes on with the profile that there is.</summary>
    protected void Open()
    {
        Startup.Start(World);
        Player.StepUntil(() => SceneManager.Instance.TutorialUi != null, atMost: 3);
        if (!User.TutorialData.IsCompletFirstTutorial() && World.Settings.Get(PlayerPrefsConstants.LASTEST_MAP_STARTED, -1) < 0)
            return;

        Player.StepUntil(() => Player.Sees("play"), atMost: 10);
        Player.Screen.Tap("play");
    }

    /// <summary>Does what he is asked, until it has come so far.</summary>
    protected void FollowUntil(Func<bool> done, float atMost = 400)
    {
        var waited = 0f;
        for (var left = atMost; !done(); left -= ReadingSeconds)
        {
            if (left < 0 || waited > LongestWait)
                throw new AssertionException($"Step {Guide.currentTutorialId} leads no further\n{Player.Describe()}");

            waited = Ui.IsInTutorial() ? 0 : waited + ReadingSeconds;
            FollowOnce();
            Player.Step(ReadingSeconds);
        }
    }

    protected void FollowUntilStep(int step) => FollowUntil(() => Guide.IsCurrentTutorial(step));

    /// <summary>Reads on, or presses what the hand points at.</summary>
    protected void FollowOnce()
    {
        if (Ui.DialogUi.IsShowing)
            Click(World.Screen.Size / 2);
        else if (Ui.FocusUi.IsShowing)
            Click(Ui.FocusUi.ring.Node);
    }

    protected void Click(Node widget) => Click(widget.Get<Box>()!.WorldArea.Centre);

    void Click(Vector2 place)
    {
        World.Input.Press(place);
        Player.Step(.05f);
        World.Input.Release(place);
        Player.Step(.05f);
    }
}

public class FirstStepsTests : FirstStepsTest
{
    [Test]
    public void A_new_player_who_follows_the_hand_comes_to_map_1_with_Daena_whom_a_rune_has_made_stronger()
    {
        Open();
        FollowUntil(() => HasLearned(GROUP_0));
        FollowUntilStep(FOCUS_ITEM_RUNE);
        var power = Power();
        FollowUntilStep(DIALOG_DAENA_9);
        Assert.That(Power(), Is.GreaterThan(power));

        FollowUntil(() => HasLearned(GROUP_2));
        Player.StepUntil(() => GameController.IsReady, atMost: 15);
        Assert.That((StartGameData.selectedMapId, StartGameData.selectedHeroes), Is.EqualTo((1, (List<int>)[(int)HeroType.Lucius, (int)HeroType.Daena])));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(LockScene.Instance.InitialGem - PriceOfDaena));

        static int Power() => DataUtils.GetCombatPowerHero((int)HeroType.Daena);
    }
}
