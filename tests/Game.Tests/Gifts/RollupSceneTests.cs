namespace Lampway.Tests;

/// <summary>Tests the calendar of daily gifts on the world map. Here, day n gives n gems.</summary>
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
        Assert.That(Gems, Is.EqualTo(claimed + 1));
        Assert.That(HasDot, Is.False);
        Assert.That(Player.Sees("claim"), Is.False);
        Assert.That(Player.Sees("comeBack"));

        Sleep(Day);
        ComeBackToMap();
        Assert.That(HasDot);
        Open();
        Claim();
        Assert.That(Gems, Is.EqualTo(claimed + 1 + tomorrow));
    }

    [TestCase(true, 2)]
    [TestCase(false, 1)]
    public void A_video_that_is_watched_to_its_end_doubles_the_gift(bool toItsEnd, int gems)
    {
        Open();
        Player.Screen.Tap("claim");
        Player.Screen.Tap("yes");
        Player.Find<Button>("yes").Click();
        if (toItsEnd)
            Videos.Watch(Player);
        else
            Videos.CloseEarly(Player);
        Player.Step(4);   // long enough for the message that a player gets who closes a video early

        Assert.That(Gems, Is.EqualTo(gems));
        Assert.That(Player.Sees("ok"));
        Assert.That(Videos.IsOpen, Is.False);
    }

    [Test]
    public void A_rune_of_chance_is_drawn_once_he_has_answered()
    {
        UseTable(LocalDataType.DailyGift, $"id,quantity,type\n{(int)SpecialItemType.RandomRune5Star},1,CustomItem", row => new DailyGiftLocalData(row));
        Open();
        Press("claim");
        Assert.That(Player.Find<ListItemViewUI>().ItemsUI[0].GetData(), Has.Property(nameof(BaseItem.ItemType)).EqualTo(ItemType.CustomItem));

        Press("no");
        Player.StepUntil(() => Front == SceneNameConstants.REWARD_GIFT_POPUP, atMost: 2);
        Assert.That(User.Accessories.RuneData.Runes.Select(rune => rune.Star), Is.EqualTo([4]));
    }

    [Test]
    public void Midnight_during_the_question_takes_no_gift_and_brings_none_twice()
    {
        Open();
        Press("claim");
        Assert.That((Front, Gems), Is.EqualTo((SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME, 0)), "The gift should come only after the player has answered");

        Sleep(Day);
        Player.Step(2);
        Press("no");
        Player.StepUntil(() => Front == SceneNameConstants.REWARD_GIFT_POPUP, atMost: 2);
        Assert.That((Gems, Calendar.CheckCanReceiveRollup()), Is.EqualTo((1, false)));

        ComeBackToMap();
        Open();
        Claim();
        Assert.That((Gems, Calendar.CheckCanReceiveRollup()), Is.EqualTo((3, false)));
    }

    [Test]
    public void Left_open_over_midnight_it_brings_the_next_gift([Values] bool isClaimedBefore)
    {
        Open();
        if (isClaimedBefore)
            Claim();
        Sleep(Day / 2);
        Player.Step(2);
        if (!isClaimedBefore)
            Claim();
        Assert.That(Player.Sees("comeBack"), Is.False);
        Claim();
        Assert.That(Gems, Is.EqualTo(3));
    }

    [Test]
    public void Who_ends_the_game_over_the_question_finds_the_gift_unclaimed()
    {
        Open();
        Press("claim");

        StartAgain();

        Assert.That(Calendar.CheckCanReceive(0));
    }

    [Test]
    public void Offline_it_waits_and_the_connection_brings_back_the_new_day()
    {
        Open();
        Claim();
        Press($"{SceneNameConstants.ROLLUP_POPUP}/close");
        LocalBackend.Current.IsOnline = false;
        Open();
        Assert.That(Player.Sees("checkWait"));
        Assert.That(Player.Sees("day"), Is.False);
        Assert.That(Player.Sees("week"), Is.False);

        Sleep(Day);
        LocalBackend.Current.IsOnline = true;
        Player.Step(1);
        Claim();
        Assert.That((Player.Sees("checkWait"), Gems), Is.EqualTo((false, 3)));
    }

    [Test]
    public void Two_presses_bring_one_gift()
    {
        Open();
        var due = Player.Find<RollupItemUI>("day");
        due.OnClickBtn();
        due.OnClickBtn();
        Settle();
        Press("no");
        Player.Step(2);
        Assert.That((Gems, Front), Is.EqualTo((1, SceneNameConstants.REWARD_GIFT_POPUP)));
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

    /// <summary>Takes the day's gift, without the video that would double it.</summary>
    void Claim()
    {
        Player.Screen.Tap("claim");
        Player.Screen.Tap("no");
        Player.StepUntil(() => Player.Sees("ok"), atMost: 2);
        Press("ok");
    }
}
