namespace Lampway.Tests;

public class AdsManagerTests : CalendarTest
{
    const AdsPlacementType Place = AdsPlacementType.CHECK_IN;
    const int Limit = 2;

    readonly List<bool> _answers = [];

    static AdsManager Ads => AdsManager.Instance;
    static LocalAds Service => Backend.Get<LocalAds>();

    [SetUp]
    public void LimitVideos() => UseLimits();

    static IEnumerable<TestCaseData> Requests()
    {
        yield return Request("It was watched to its end", null, _ => { }, Videos.Watch);
        yield return Request("It was closed early", LocalizeKey.SKIP_VIDEO, _ => { }, Videos.CloseEarly);
        yield return Request("There is no connection", LocalizeKey.REQUIRE_INTERNET, _ => LocalBackend.Current.IsOnline = false);
        yield return Request("There is no video", LocalizeKey.NO_VIDEO, _ => Service.HasVideos = false);
        yield return Request("It doesn't begin", LocalizeKey.NO_VIDEO, _ => Service.BeginsVideos = false);
        yield return Request("Today's are used up", LocalizeKey.MAX_ADS_PER_DAY, _ => CountVideos(Limit));

        static TestCaseData Request(string name, string? notice, Action<AdsManager> prepare, Action<Player>? watch = null) =>
            new TestCaseData(notice, prepare, watch).SetArgDisplayNames(name);
    }

    [TestCaseSource(nameof(Requests))]
    public void A_request_is_answered_once_and_pays_only_for_a_whole_video(string? notice, Action<AdsManager> prepare, Action<Player>? watch)
    {
        prepare(Ads);
        var counted = User.AdsData.GetNumberAdsShowed(Place);

        Ask();
        watch?.Invoke(Player);
        Player.Step(.5f);
        Reload();

        var isWatched = notice == null;
        Assert.That(_answers, Is.EqualTo([isWatched]));
        Assert.That(Player.Sees(SceneNameConstants.NOTIFY_POPUP) ? Player.Find<NotifyPopupScene>().Node.GetBelow<Text>()!.text : null,
            Is.EqualTo(notice == null ? null : LocalizeUtils.GetText(notice)));
        Assert.That((User.AdsData.GetNumberAdsShowed(Place) - counted, World.Settings.Get(PlayerPrefsConstants.REWARD_VIDEO_COUNT, 0)),
            Is.EqualTo(isWatched ? (1, 1) : (0, 0)));
        Assert.That(SceneManager.Instance.IsShowLoading(), Is.False);
        Assert.That(SceneManager.Instance.canKeyBack);
    }

    [Test]
    public void A_service_that_fails_keeps_nobody_waiting()
    {
        BrokenAds service = new();
        LocalBackend.Current.Replace(service);
        Ask();
        Player.Step(.5f);
        Assert.That(_answers, Is.EqualTo([false]));
        Assert.That(SceneManager.Instance.IsShowLoading(), Is.False);
        Assert.That(SceneManager.Instance.canKeyBack);
        ExpectReport("The film is torn");

        service.Ended!(ShowAdsResult.FINISHED);   // the video's end is reported after its failure
        Assert.That(_answers, Has.Count.EqualTo(1));

        service.KnowsWhatItHas = false;
        Assert.That(Ads.IsCanShowAds(Place), Is.False);
        ExpectReport("The shelf is locked");
    }

    [Test]
    public void A_second_request_doesnt_disturb_the_first()
    {
        Ask();
        Ask();
        Assert.That(_answers, Is.EqualTo([false]));

        Videos.Watch(Player);
        Assert.That(_answers, Is.EqualTo([false, true]));
    }

    /// <summary>The device's clock is changed while the game isn't running. The server tells its own time a little after the start.</summary>
    [TestCase(0)]
    [TestCase(Day)]
    [TestCase(-3 * Day)]
    public void Only_the_servers_new_day_brings_new_videos(int deviceMoved)
    {
        SyncClock();
        User.Daily.RefreshData();
        CountVideos(Limit);
        Player.Step(1);

        Host.Utc += deviceMoved;
        StartAgain();
        UseLimits();
        User.Daily.RefreshData();
        TimeManager.Setup(TimeManager.Now.AddSeconds(-deviceMoved), isSyncSuccess: true);
        User.Daily.RefreshData();
        Assert.That(Ads.CanShowRewardAds(Place), Is.False);

        Sleep(Day);
        User.Daily.RefreshData();
        Assert.That(Ads.CanShowRewardAds(Place));
    }

    [Test]
    public void Whoever_earns_credits_from_sponsors_gets_them_once()
    {
        var crystals = User.MoneyData.Topaz;
        OfferwallManager.Instance.ShowOfferwall();
        Player.Step(1);
        Assert.That((User.MoneyData.Topaz - crystals, Player.Sees(SceneNameConstants.REWARD_GIFT_POPUP)), Is.EqualTo((0, false)), "There should be no reward without sponsors");

        Backend.Get<LocalOfferwall>().IsAvailable = true;
        OfferwallManager.Instance.ShowOfferwall();
        Player.Step(2);
        Assert.That((User.MoneyData.Topaz - crystals, Player.Sees(SceneNameConstants.REWARD_GIFT_POPUP)), Is.EqualTo((25, true)));
        Assert.That(Player.Find<RewardGiftPopupScene>().textTitle.text, Is.EqualTo(LocalizeUtils.GetText(LocalizeKey.GET_REWARD_OFFERWALL_DESC)));

        Player.Screen.Tap("ok");
        OfferwallManager.Instance.ShowOfferwall();
        Player.Step(1);
        Assert.That((User.MoneyData.Topaz - crystals, Player.Sees(SceneNameConstants.REWARD_GIFT_POPUP)), Is.EqualTo((25, false)));
    }

    [Test]
    public void Credits_that_are_booked_later_come_with_the_world_map()
    {
        var crystals = User.MoneyData.Topaz;
        var offers = Backend.Get<LocalOfferwall>();
        offers.IsAvailable = true;
        offers.Credits = 7;
        SceneManager.Instance.Screen(SceneNameConstants.WORLD_MAP);
        Player.Step(2);

        Assert.That((User.MoneyData.Topaz - crystals, offers.Credits), Is.EqualTo((7, 0)));
    }

    static void UseLimits() => UseTable(LocalDataType.DAILY_ADS_LIMIT_DATA, $"placement_id,limit\n{Place},{Limit}", row => new AdsLimitData(row));

    static void CountVideos(int count)
    {
        for (var i = 0; i < count; i++)
            User.AdsData.CountAdsInDay(Place);
        User.AdsData.AddStackSaveData();
    }

    void Ask() => Ads.ShowRewardAds(Place, _answers.Add);

    sealed class BrokenAds : IAdsService
    {
        public bool KnowsWhatItHas = true;
        public Action<ShowAdsResult>? Ended;

        public bool CanShowAds(AdsPlacementType placement) => KnowsWhatItHas ? true : throw new InvalidOperationException("The shelf is locked");

        public void ShowAds(AdsPlacementType placement, Action<ShowAdsResult> ended)
        {
            Ended = ended;
            throw new InvalidOperationException("The film is torn");
        }

        public bool IsInterstitialReady => false;

        public void LoadInterstitial() { }

        public void ShowInterstitial(Action closed) { }
    }
}
