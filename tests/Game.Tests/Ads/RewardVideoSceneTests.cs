namespace Lampway.Tests;

public class RewardVideoSceneTests : CalendarTest
{
    const string Rows = "id,gift\nWorldMapReward0,0@5@Ruby\nWorldMapReward1,0@10@Ruby\nWorldMapReward2,0@15@Ruby\nWorldMapReward2,0@7@Topaz";

    readonly List<object?> _told = [];

    static DailyAds Today => User.Daily.Ads;

    static (double Gems, double Crystals) Purse => (User.MoneyData.Ruby, User.MoneyData.Topaz);

    [SetUp]
    public void BeginDay()
    {
        Prepare();
        User.MoneyData.Ruby = 0;
        User.MoneyData.Topaz = 0;
    }

    [Test]
    public void Each_of_three_videos_brings_more_and_the_next_day_begins_anew()
    {
        Open();
        foreach (var gems in new[] { 5, 15, 30 })
        {
            WatchNext();
            Reload();
            Assert.That(Purse.Gems, Is.EqualTo(gems));
        }
        Assert.That(Purse.Crystals, Is.EqualTo(7));
        Assert.That(Today.NumberRewardVideo, Is.Zero);
        Assert.That(Player.Sees("rewardBtn"), Is.False);
        Assert.That(_told, Is.EqualTo([RewardVideoType.WorldMapReward0, RewardVideoType.WorldMapReward1, RewardVideoType.WorldMapReward2]));

        Player.Find<RewardVideoScene>().HandleOnClick(2);
        Player.Step(1);
        Assert.That(Videos.IsOpen, Is.False);

        Sleep(Day);
        User.Daily.RefreshData();
        WatchNext();
        Assert.That(Purse.Gems, Is.EqualTo(35), "The first video of the new day should pay in a popup that stayed open over midnight");
    }

    [Test]
    public void One_that_outlasts_the_day_takes_none_from_the_next()
    {
        Open();
        Player.Screen.Tap("rewardBtn");
        Player.Step(1);
        Sleep(Day);
        User.Daily.RefreshData();
        Videos.Watch(Player);

        Assert.That((Purse.Gems, Today.NumberRewardVideo), Is.EqualTo((5, 3)));
    }

    [Test]
    public void A_video_that_was_closed_early_can_be_watched_again_after_a_moment()
    {
        Open();
        Player.Screen.Tap("rewardBtn");
        Videos.CloseEarly(Player);
        Assert.That((Purse.Gems, Today.NumberRewardVideo), Is.EqualTo((0, 3)));

        Player.Step(3);
        WatchNext();
        Assert.That((Purse.Gems, Today.NumberRewardVideo), Is.EqualTo((5, 2)));
    }

    [Test]
    public void Members_get_the_gifts_without_watching_but_no_more_of_them()
    {
        User.ShopData.MemebershipData.currentDay = 1;
        Open();
        Player.Find<RewardVideoScene>().HandleOnClick(0);   // a click on the first gift's picture
        Player.Step(1);
        Assert.That(Player.Sees("play"), Is.False);
        Assert.That(Videos.IsOpen, Is.False);

        foreach (var gems in new[] { 5, 15, 30 })
        {
            Player.Screen.Tap("claimFreeBtn");
            TakeGifts();
            Assert.That((Purse.Gems, Videos.IsOpen), Is.EqualTo((gems, false)));
        }

        for (var place = 0; place < 3; place++)
            Player.Find<RewardVideoScene>().HandleFreeOnClick(place);
        Player.Step(1);
        Assert.That((Purse.Gems, Player.Sees("claimFreeBtn")), Is.EqualTo((30, false)));
    }

    [TestCase("rewardBtn", 0, ExpectedResult = false)]
    [TestCase("claimFreeBtn", 1, ExpectedResult = true)]
    public bool Without_a_connection_only_members_get_them(string button, int daysOfMembership)
    {
        StartAgain();
        LocalBackend.Current.IsOnline = false;
        Prepare(isOnline: false);
        User.ShopData.MemebershipData.currentDay = daysOfMembership;
        Open();
        Player.Screen.Tap(button);
        Player.Step(1);

        return Today.NumberRewardVideo < 3;
    }

    [TestCase("rewardBtn", 0)]
    [TestCase("claimFreeBtn", 1)]
    public void What_was_earned_just_before_the_game_ended_is_given_once_at_the_next_press(string button, int daysOfMembership)
    {
        User.AdsData.RewardVideo.SetCanReceive(true, (int)RewardVideoType.WorldMapReward1);
        User.AdsData.AddStackSaveData();
        Player.Step(1);
        StartAgain();
        Prepare();
        User.ShopData.MemebershipData.currentDay = daysOfMembership;
        var before = Purse.Gems;

        Open();
        Assert.That(Purse.Gems, Is.EqualTo(before));
        Player.Screen.Tap(button);
        TakeGifts();
        Assert.That(Purse.Gems - before, Is.EqualTo(10));
        Assert.That(Today.NumberRewardVideo, Is.EqualTo(3));
        Assert.That(Videos.IsOpen, Is.False);

        Player.Screen.Tap(button);
        if (daysOfMembership == 0)
            Videos.Watch(Player);
        Player.Step(1);
        Assert.That((Purse.Gems - before, Today.NumberRewardVideo), Is.EqualTo((15, 2)));
    }

    void Prepare(bool isOnline = true)
    {
        if (isOnline)
            SyncClock();
        new DailyGiftDataLoader { dailyGift = new TextFile("gifts.csv", "id"), rewardVideo = new TextFile("videos.csv", Rows) }.LoadData();
        EventDispatcher.Instance.RegisterListener(EventID.RewardVideo, (_, video) => _told.Add(video));
    }

    void Open()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.REWARD_VIDEO);
        Player.Step(1.5f);
    }

    void WatchNext()
    {
        Player.Screen.Tap($"rewardBtn[{(Today.IsCanReward ? 0 : 1)}]");
        Videos.Watch(Player);
        TakeGifts();
    }

    void TakeGifts()
    {
        Player.Step(1);
        Player.Screen.Tap("ok");
        Player.Step(1.5f);
    }
}
