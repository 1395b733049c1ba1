using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>What holds for every step in the menus.</summary>
public class MenuStepTests : FirstStepsTest
{
    static SceneManager Scenes => SceneManager.Instance;

    [SetUp]
    public void ComeFromThePrologue()
    {
        StartServices();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        Scenes.GoHome();
        Settle();
    }

    [Test]
    public void While_the_player_looks_at_what_he_has_done_no_press_leads_him_away()
    {
        FollowUntilStep(FOCUS_BUTTON_RUNE);
        Settle();
        Assert.That(Ui.FocusUi.IsShowing, Is.False);

        Click(AreaOf(((HeroScene)Scenes.GetController(SceneNameConstants.HERO_ROOM)!).close).Centre);
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), Ui.FocusUi.IsShowing), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));

        Player.StepUntil(() => Ui.FocusUi.IsShowing, atMost: 2);
    }

    [TestCase(DIALOG_DAENA_8, Description = "those are the first")]
    [TestCase(FOCUS_BUTTON_HERO)]
    [TestCase(DIALOG_DAENA_9, Description = "one was fused from three")]
    public void Told_again_to_who_has_her_runes_it_brings_no_more(int step)
    {
        FollowUntilStep(step);
        User.TutorialData.ClearData();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        Guide.ExecuteStepTutorial(DIALOG_DAENA_6);
        FollowUntil(() => User.TutorialData.CheckStepComplete(DIALOG_DAENA_8));

        Assert.That(User.Accessories.RuneData.Runes.Sum(rune => rune.Star == 0 ? 1 : 3), Is.EqualTo(3));
    }

    static Rect AreaOf(Node widget) => widget.Get<Box>()!.Area.Through(widget.ToWorld);
}
