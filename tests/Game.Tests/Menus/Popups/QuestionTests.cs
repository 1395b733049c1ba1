/*
 * Checks the yes-or-no questions and their relatives: the one with a single button and those for
 * quitting, updating and signing in. Each test begins with the news popup open, so a question that
 * closes too much or too little shows in the current screen. Ask opens one of two kinds of
 * question, Use works a control, and both then let things settle. The callbacks add to _answers,
 * where a missing, doubled or outdated answer changes the list.
 */
namespace Lampway.Tests;

public class QuestionTests : GameTest
{
    const string Question = SceneNameConstants.REQUIRE_POPUP, OneButton = SceneNameConstants.NotifyButtonPopupScene, Below = SceneNameConstants.NEWS_FEED_POPUP;
    const string BackKey = "back key";

    List<bool> _answers = [];

    static SceneManager Manager => SceneManager.Instance;

    [SetUp]
    public void BeginOverAnotherPopup()
    {
        _answers = [];
        StartServices();
        Manager.PopUp(Below);
    }

    [TestCase(Question, "yes", true)]
    [TestCase(Question, "no", false)]
    [TestCase(Question, "close", false)]
    [TestCase(Question, BackKey, false)]
    [TestCase(OneButton, "ok", true)]
    [TestCase(OneButton, "close", false)]
    [TestCase(OneButton, BackKey, false)]
    public void Each_opening_is_answered_once_and_forgets_the_yes_before_it(string scene, string control, bool answer)
    {
        Ask(scene);
        // The first opening is answered with yes in each case, so that a yes kept by the popup
        // would turn a later "no" or "close" into true.
        Use(scene, scene == Question ? "yes" : "ok");
        Ask(scene);
        // Opening the question again must not give an answer by itself.
        Assert.That(_answers, Is.EqualTo([true]));

        Use(scene, control);

        Assert.That(_answers, Is.EqualTo([true, answer]));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Below));
    }

    [Test]
    public void Quick_presses_give_the_first_answer_and_leave_the_next_question_open()
    {
        Ask(Question);
        // This uses the same scene as the question before it, so it has to wait until that one is
        // answered.
        PopUpUtils.ShowRequirePopup("Next?", _answers.Add);

        // No time passes between these clicks. Only "no" may count; the two after it must neither
        // answer again nor reach the question that waits.
        foreach (var button in new[] { "no", "yes", "close" })
            Player.Find<Button>($"{Question}/{button}").Click();
        Player.Step(2);

        Assert.That(_answers, Is.EqualTo([false]));
        Assert.That(Player.Find<RequirePopupScene>().lbContent.text, Is.EqualTo("Next?"));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Question));
    }

    [Test]
    public void A_press_together_with_the_back_key_closes_one_popup()
    {
        Ask(Question);

        Player.Find<Button>("yes").Click();
        // The key follows the click at once, while the question is still closing. It must neither
        // add a false nor close the news below.
        Player.Press(Key.Escape);
        Settle();

        Assert.That(_answers, Is.EqualTo([true]));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Below));
    }

    [Test]
    public void The_end_of_the_game_is_no_answer([Values(Question, OneButton)] string scene)
    {
        Ask(scene);

        // This tears the world down with the question still open, and the callback must not take
        // that for a "no".
        World.Dispose();

        Assert.That(_answers, Is.Empty);
    }

    [Test]
    public void Texts_that_the_opener_leaves_out_are_the_usual_ones_not_those_of_the_last_question()
    {
        PopUpUtils.ShowRequirePopup("Sell it?", _answers.Add, "Market", "Keep", "Sell", isRed: true);
        Settle();
        var popup = Player.Find<RequirePopupScene>();
        // Taken while the red question is open, to compare it with the button of the plain one
        // later.
        var red = popup.yes.hoverPicture;
        Assert.That(Texts(), Is.EqualTo(["Market", "Sell it?", "Keep", "Sell"]));
        Use(Question, "no");

        // Opened without any data, so the texts, the colour and the callback all have to go back
        // to their defaults.
        Manager.PopUp(Question);
        Settle();
        Assert.That(Texts(), Is.EqualTo(new[] { "popup/title_require", "common_popup/are_you_sure", "button/btnno", "button/btnyes" }.Select(World.Translate)));
        Assert.That(popup.yes.hoverPicture, Is.Not.EqualTo(red));
        // If the callback of the first question were still held, this press would add true to the
        // list.
        Use(Question, "yes");

        Assert.That(_answers, Is.EqualTo([false]));

        string[] Texts() => [popup.lbTitle.text, popup.lbContent.text, popup.lbBtnExit.text, popup.lbBtnOk.text];
    }

    [TestCase("yes", true)]
    [TestCase("no", false)]
    public void Only_a_yes_quits_the_game(string button, bool quits)
    {
        Manager.PopUp(SceneNameConstants.REQUIRE_QUIT_POPUP, RequirePopupData.Quit());

        Use(SceneNameConstants.REQUIRE_QUIT_POPUP, button);

        // Quitting is a request noted by the host, so the test can look it up and go on running.
        Assert.That(Host.Requests.Contains("Quit"), Is.EqualTo(quits));
    }

    [Test]
    public void The_forced_update_tells_every_press_and_never_closes()
    {
        PopUpUtils.ShowForceUpdatePopup("Too old.", null, null, _answers.Add);

        // Three inputs give two answers: each "ok" is told and leaves the popup open, while the
        // back key does nothing.
        foreach (var control in new[] { "ok", BackKey, "ok" })
            Use(SceneNameConstants.ForceUpdatePopupScene, control);

        Assert.That(_answers, Is.EqualTo([true, true]));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.ForceUpdatePopupScene));
        Assert.That(Player.Sees($"{SceneNameConstants.ForceUpdatePopupScene}/close"), Is.False);
    }

    [Test]
    public void A_request_to_sign_in_waits_until_the_player_can_and_closes_when_he_has()
    {
        PopUpUtils.ShowRequirePopupLogin(_answers.Add);
        Settle();

        LocalBackend.Current.IsOnline = false;
        // Offline, the press brings up a message instead of an answer. The three seconds below
        // outlast it, so that the request is on top again.
        Use(SceneNameConstants.REQUIRE_POPUP_LOGIN, "signIn");
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.NOTIFY_POPUP));
        Player.Step(3);

        LocalBackend.Current.IsOnline = true;
        Use(SceneNameConstants.REQUIRE_POPUP_LOGIN, "signIn");
        Player.Step(2);
        // Single throws if the press made offline had given an answer too.
        Assert.That(_answers.Single());
        Assert.That(Auth.IsUserLoggedIn);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Below));
    }

    void Ask(string scene)
    {
        if (scene == Question)
            PopUpUtils.ShowRequirePopup("Really?", _answers.Add);
        else
            PopUpUtils.ShowNotifyButtonPopup("A gift.", null, "Take", _answers.Add);
        Settle();
    }

    void Use(string scene, string control)
    {
        // The back key goes to whatever is on top, while a tap names the scene and so can't hit a
        // button of the same name in another one.
        if (control == BackKey)
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap($"{scene}/{control}");
        Settle();
    }
}
