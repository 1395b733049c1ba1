namespace Lampway.Tests;

public class FriendRewardTests : CalendarTest
{
    const string Pay = "id,quantity,type,gift\nLIKE,1,Ruby,50\nINVITE,3,Topaz,20\nSHARE,3,Topaz,10@15@20\nJOIN,1,Ruby,70";

    protected override ContentFiles Files => base.Files.With(
        ("data/links.xml", "<OutsideLinks storePrefix=\"https://store.example/\" group=\"https://bench.example\" page=\"https://page.example\" />"));

    static (double Gems, double Crystals) Purse => (User.MoneyData.Ruby, User.MoneyData.Topaz);

    [SetUp]
    public void BeginDay()
    {
        Open();
        User.MoneyData.Ruby = 0;
        User.MoneyData.Topaz = 0;
    }

    [Test]
    public void Visits_are_paid_once_when_the_player_is_back()
    {
        Press("like/go");
        Press("like/go");   // a double click must not pay twice
        Press("join/go");
        Assert.That((Host.Requests.Count(it => it.StartsWith("OpenAddress")), Purse.Gems), Is.EqualTo((2, 0)));

        LeaveAndComeBack();
        Assert.That(Purse.Gems, Is.EqualTo(120));

        Press("ok");
        Press("like/go");
        LeaveAndComeBack();
        Assert.That((Purse.Gems, Front), Is.EqualTo((120, SceneNameConstants.FACEBOOK)));
    }

    [Test]
    public void A_second_visit_brings_nothing_where_the_table_names_one_amount()
    {
        UseTable(LocalDataType.Facebook, Pay.Replace("LIKE,1", "LIKE,2"), row => new FBItemData(row));
        Press("like/go");
        LeaveAndComeBack();
        Press("ok");
        Press("like/go");
        LeaveAndComeBack();

        Assert.That((Purse.Gems, Front), Is.EqualTo((50, SceneNameConstants.FACEBOOK)));
    }

    [Test]
    public void A_visit_from_which_he_came_back_only_after_a_new_start_is_paid_too()
    {
        Press("like/go");
        Player.Step(1);
        StartAgain();
        var before = Purse.Gems;
        Open();

        Assert.That(Purse.Gems - before, Is.EqualTo(50));
    }

    [Test]
    public void Each_letter_of_the_day_pays_its_step_and_a_new_day_begins_under_the_open_popup()
    {
        foreach (var crystals in new[] { 10, 25, 45 })
        {
            Share();
            Assert.That(Purse.Crystals, Is.EqualTo(crystals));
            Press("ok");
        }
        Share();
        Assert.That((Purse.Crystals, Front), Is.EqualTo((45, SceneNameConstants.FACEBOOK)));

        Sleep(Day);
        User.Daily.RefreshData();
        Share();
        Assert.That(Purse.Crystals, Is.EqualTo(55));
    }

    [TestCase(3, 60)]
    [TestCase(4, 0)]
    public void Each_invited_friend_pays_unless_they_are_more_than_the_day_pays(int friends, int crystals)
    {
        Press("invite/go");
        for (var more = 1; more < friends; more++)
            Press("more");
        Press("yes");
        Player.Step(1);

        Assert.That((Purse.Crystals, User.Daily.Facebook.invite), Is.EqualTo((crystals, friends)));
        Assert.That(Host.Requests.Exists(it => it.Contains("https://store.example/")));
    }

    [TestCase(false, true, .1f)]
    [TestCase(true, false, .1f)]
    [TestCase(true, true, 12)]
    public void A_letter_that_gets_no_answer_in_time_pays_nothing_and_can_be_sent_again(bool isOnline, bool answers, float answerSeconds)
    {
        var server = LocalBackend.Current;
        server.IsOnline = isOnline;
        server.Answers = answers;
        server.AnswerSeconds = answerSeconds;
        Press("share/go");
        Press("yes");
        Player.StepUntil(() => Front == SceneNameConstants.NOTIFY_POPUP, atMost: Patience.Seconds + 1);
        Player.Step(5);
        Assert.That((Purse.Crystals, User.Daily.Facebook.share), Is.EqualTo((0, 0)));

        server.IsOnline = true;
        server.Answers = true;
        server.AnswerSeconds = .1f;
        Share();
        Assert.That(Purse.Crystals, Is.EqualTo(10));
    }

    [Test]
    public void Who_would_rather_not_is_left_alone()
    {
        Press("share/go");
        Press("no");
        Press("invite/go");
        Press("no");
        Player.Step(1);

        Assert.That(Front, Is.EqualTo(SceneNameConstants.FACEBOOK));
        Assert.That(Purse.Crystals, Is.Zero);
        Assert.That(User.Daily.Facebook.share, Is.Zero);
        Assert.That(User.Daily.Facebook.invite, Is.Zero);
    }

    void Open()
    {
        SyncClock();
        UseTable(LocalDataType.Facebook, Pay, row => new FBItemData(row));
        Do(() => Scenes.PopUp(SceneNameConstants.FACEBOOK));
    }

    void Share()
    {
        Press("share/go");
        Press("yes");
        Player.Step(1);
    }

    void LeaveAndComeBack()
    {
        World.Suspend(true);
        Player.Step(5);
        World.Suspend(false);
        Player.Step(1);
    }
}
