namespace Lampway.Tests;

public class SignInWayTests : AccountTest
{
    const string Popup = SceneNameConstants.REQUIRE_POPUP_LOGIN;

    static LocalSocialNetwork Network => Backend.Get<LocalSocialNetwork>();

    [Test]
    public void Who_comes_from_the_social_network_gets_the_same_account_until_he_deletes_it()
    {
        LockScene.Instance.IsTest = true;
        var mira = SignInWith("loginNetwork");
        Assert.That(SignInWith("loginNetwork"), Is.EqualTo(mira));
        Assert.That(SignInWith("loginAnonymous"), Is.Not.EqualTo(mira));
        Network.UserId = "Tom";
        Assert.That(SignInWith("loginNetwork"), Is.Not.EqualTo(mira));

        Network.UserId = World.Host.Device.Name;
        PutBackup(mira, "", mapsWon: 1);
        Backend.Get<LocalBackups>().Write(new(LocalBackups.Format, mira, 0, Data: "", [], [Backend.Get<LocalBackups>().All().Result.Single().Id!])).Wait();
        Assert.That(SignInWith("loginNetwork"), Is.Not.EqualTo(mira));
    }

    [Test]
    public void An_answer_that_comes_after_the_next_attempt_changes_nothing()
    {
        Server.AnswerSeconds = 32;
        Do(() => Auth.Instance.SignInFacebook());
        Player.Step(30);   // the game has given up
        Server.AnswerSeconds = .1f;
        Do(() => Auth.Instance.SignInAnoymous());
        Player.Step(1);
        var id = Auth.Instance.GetUserId();

        Player.Step(4);
        Assert.That(Auth.Instance.GetUserId(), Is.EqualTo(id).And.Not.Empty);
    }

    [TestCase(FacebookResultCode.Cancelled)]
    [TestCase(FacebookResultCode.Error)]
    public void Whom_the_network_does_not_let_in_stays_signed_out_and_is_answered_once(FacebookResultCode result)
    {
        List<ReplyStatus> answers = [];
        Network.LoginResult = result;
        Do(() => Auth.Instance.SignInFacebook(answers.Add));
        Player.Step(40);

        Assert.That(answers, Is.EqualTo([ReplyStatus.Cancelled]));
        Assert.That(Auth.IsUserLoggedIn, Is.False);
        Assert.That(Backend.Get<LocalDatabase>().Below("accounts/"), Is.Empty);
        Assert.That(Scenes.IsAwaiting, Is.False);
    }

    [Test]
    public void Of_two_attempts_only_the_second_signs_in_and_the_first_is_told()
    {
        List<string> answers = [];
        Do(() =>
        {
            Auth.Instance.SignInFacebook(how => answers.Add($"first {how}"));
            Auth.Instance.SignInFacebook(how => answers.Add($"second {how}"));
        });
        Player.Step(40);

        Assert.That(answers, Is.EqualTo(["first Cancelled", "second Ok"]));
        Assert.That(Auth.IsUserLoggedIn);
    }

    [TestCase("yes", true, true)]
    [TestCase("yes", false, false)]
    [TestCase("no", true, false)]
    public void Only_who_signs_in_with_the_platform_goes_on(string answer, bool isOnline, bool goesOn)
    {
        var times = 0;
        Server.IsOnline = isOnline;
        Do(() => LoginController.Instance.Login(() => times++));
        Press(answer);
        Player.Step(1);

        Assert.That(times, Is.EqualTo(goesOn ? 1 : 0));
        Assert.That(Front == SceneNameConstants.NOTIFY_POPUP, Is.EqualTo(!isOnline));
    }

    string SignInWith(string button)
    {
        Do(() => PopUpUtils.ShowRequirePopupLogin(null));
        Press($"{Popup}/{button}");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 2);
        var id = Auth.Instance.GetUserId();
        Player.Step(1);
        Do(Auth.Instance.LogOutUser);
        Player.StepUntil(() => !Auth.IsUserLoggedIn, atMost: 1);
        LeaveAll();
        return id;
    }
}
