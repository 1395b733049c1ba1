using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests that blind clicks never lead to a dead end: as soon as the player looks at the screen, the guide can be followed to its end.</summary>
public class RandomClickerTests : FirstStepsTest
{
    const float BlindSeconds = 15, AttentiveSeconds = 25, LongestWay = 600;

    static bool IsThrough => User.IsDataLoaded && HasLearned(GROUP_2);

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void From_wherever_blind_clicks_lead_an_attentive_player_comes_to_map_1(int seed)
    {
        Startup.Start(World);
        var blind = new RandomClicker(seed, Host, BeginAgain);
        var dice = new Random(seed);
        for (var round = 0; round < 12 && !IsThrough; round++)
        {
            blind.Play(dice.NextSingle() * BlindSeconds);
            LookUp(dice.NextSingle() * AttentiveSeconds, dice);
        }
        LookUp(LongestWay, dice);

        Assert.That(IsThrough, $"Step {Guide.currentTutorialId} leads no further\n{Player.Describe()}");
        Assert.That((User.InfoData.CheckUnlockHero((int)HeroType.Daena), User.MoneyData.Ruby), Is.EqualTo((true, LockScene.Instance.InitialGem - PriceOfDaena)).Or.EqualTo((false, LockScene.Instance.InitialGem)));
    }

    void BeginAgain()
    {
        Restart();
        Startup.Start(World);
    }

    /// <summary>Follows the guide, and closes whatever is in its way.</summary>
    void LookUp(float seconds, Random dice)
    {
        for (; seconds > 0 && !IsThrough; seconds -= .5f)
        {
            if (SceneManager.Instance is { IsBusy: false, TutorialUi: not null })
                GoOn(dice);
            Player.Step(.5f);
            if (Host.Requests.Remove("Quit"))
                BeginAgain();
        }
    }

    void GoOn(Random dice)
    {
        var scenes = SceneManager.Instance;
        var front = scenes.GetRoot(scenes.GetCurrentScreen());
        if (Ui.IsInTutorial() && !(front?.GetBelow<Canvas>()?.order > Ui.canvas.order))
            FollowOnce();
        else if (Player.Sees("readyGo/play") && scenes.GetCurrentScreen() == SceneNameConstants.MAIN_MENU)
            Player.Screen.Tap("play");
        else if (scenes.GetCurrentScreen() != scenes.StackScreenBottom())
            Answer(front!, dice);
    }

    /// <summary>Closes a popup with the back key or one of its buttons. While the guide speaks, the back key would only ask whether to quit.</summary>
    void Answer(Node scene, Random dice)
    {
        List<Button> buttons = [];
        scene.GetAll(buttons);
        buttons.RemoveAll(button => !button.IsActive || !button.interactable || button.Node.Get<Box>() == null);
        if (buttons is [] || (!Ui.IsInTutorial() && dice.Next(3) > 0))
            Player.Press(Key.Escape);
        else
            Click(buttons[dice.Next(buttons.Count)].Node);
    }
}
