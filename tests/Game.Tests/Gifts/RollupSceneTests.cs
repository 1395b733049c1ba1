namespace Lampway.Tests;

/// <summary>The calendar of gifts behind its door on the world map. Here its nth day gives n gems.</summary>
public class RollupSceneTests : CalendarTest
{
    static RollupData Calendar => User.Daily.Rollup;
    static double Gems => User.MoneyData.Ruby;

    bool HasDot => Player.Find<BadgeUI>("gift/badge").IsShown;

    [SetUp]
    public void ComeHome()
    {
        ComeToQuietMap();
        UseGifts();
    }

    [TestCase(0, 2)]
    [TestCase(6, 8)]
    [TestCase(27, 1)]
    public void Each_day_brings_the_next_gift(int claimed, int tomorrow)
    {
        Calendar.day_rollup = claimed;
        Open();
        Claim();
        Assert.That((Gems, HasDot, Player.Sees("claim"), Player.Sees("comeBack")), Is.EqualTo((claimed + 1, false, false, true)));

        Sleep(Day);
        ComeBackToMap();
        Assert.That(HasDot);
        Open();
        Claim();
        Assert.That(Gems, Is.EqualTo(claimed + 1 + tomorrow));
    }

    [TestCase(true, 2)]
    [TestCase(false, 1)]
    public void A_video_that_is_watched_to_its_end_brings_the_gift_again(bool toItsEnd, int gems)
    {
        Open();
        Player.Screen.Tap("claim");
        Player.Screen.Tap("again");
        Player.Find<Button>("again").Click();
        if (toItsEnd)
            Videos.Watch(Player);
        else
            Videos.CloseEarly(Player);
        Player.Step(4);   // who closed it early is told why there is no more

        Assert.That((Gems, Player.Sees("ok"), Videos.IsOpen), Is.EqualTo((gems, toItsEnd, false)));
    }

    [Test]
    public void Midnight_during_the_offer_takes_no_gift_and_brings_none_twice()
    {
        Open();
        Player.Screen.Tap("claim");
        Player.StepUntil(() => Front == SceneNameConstants.REWARD_GIFT_POPUP, atMost: 2);
        Assert.That(Gems, Is.EqualTo(1), "He has it whatever comes");

        Sleep(Day);
        Player.Step(2);
        Player.Screen.Tap("again");
        Videos.Watch(Player);
        Press("ok");
        Assert.That((Gems, Calendar.CheckCanReceiveRollup()), Is.EqualTo((2, false)));

        ComeBackToMap();
        Open();
        Player.Screen.Tap("claim");
        Assert.That((Gems, Calendar.CheckCanReceiveRollup()), Is.EqualTo((4, false)));

        Player.Screen.Tap("again");
        Videos.Watch(Player);
        Assert.That(Gems, Is.EqualTo(6), "The first video was yesterday's");
    }

    [Test]
    public void Offline_it_waits_and_the_connection_brings_back_the_new_day()
    {
        Open();
        Claim();
        Press($"{SceneNameConstants.ROLLUP_POPUP}/close");
        LocalBackend.Current.IsOnline = false;
        Open();
        Assert.That((Player.Sees("checkWait"), Player.Sees("day"), Player.Sees("week")), Is.EqualTo((true, false, false)));

        Sleep(Day);
        LocalBackend.Current.IsOnline = true;
        Player.Step(1);
        Claim();
        Assert.That((Player.Sees("checkWait"), Gems), Is.EqualTo((false, 3)));
    }

    [Test]
    public void Two_presses_before_the_server_has_told_its_time_bring_one_gift_although_yesterdays_waits_too()
    {
        Player.Step(1);
        Sleep(Day);
        Restart();
        LocalBackend.Current.Answers = false;
        StartServices();
        UseGifts();
        Do(() => Scenes.PopUp(SceneNameConstants.ROLLUP_POPUP));

        LocalBackend.Current.Answers = true;
        var due = Player.Find<RollupItemUI>("day");
        due.OnClickBtn();
        due.OnClickBtn();
        Player.Step(2);
        User.Daily.RefreshData();
        Assert.That((Gems, Calendar.CheckCanReceiveRollup()), Is.EqualTo((1, false)));
    }

    static void UseGifts()
    {
        UseTable(LocalDataType.DailyGift, "id,quantity,type\n" + string.Join('\n', Enumerable.Range(1, 28).Select(day => $"0,{day},Ruby")), row => new DailyGiftLocalData(row));
        User.MoneyData.Ruby = 0;
    }

    void Open()
    {
        Press("gift");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.ROLLUP_POPUP));
    }

    /// <summary>Without a video.</summary>
    void Claim()
    {
        Player.Screen.Tap("claim");
        Press("ok");
    }
}
