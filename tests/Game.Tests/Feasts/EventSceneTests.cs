namespace Lampway.Tests;

/// <summary>Tests the membership, the tournament's pass and the limited bundles on their screen.</summary>
public class EventSceneTests : CalendarTest
{
    const int ToMidnight = 12 * Hour;

    static MemebershipData Membership => User.ShopData.MemebershipData;
    static BattlePassEventData Pass => User.OfflineEventData.BattlePassEventData;
    static int Energy => User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN);

    string Tabs => string.Join(' ', World.First<EventScene>()!.ShopTabbar.Tabs.Select(tab => tab.Node.Name));

    [SetUp]
    public void ComeHome()
    {
        UsualPlayer.GrowUpTo(map: 10);
        FetchRemoteSettings();
        ComeToQuietMap();
    }

    [TestCase(true, false, "membershipTab passTab bundlesTab", 4)]
    [TestCase(false, false, "passTab bundlesTab", 3)]
    [TestCase(false, true, "membershipTab passTab bundlesTab", 3)]
    public void Without_a_store_only_what_costs_no_money_is_shown(bool hasStore, bool isMember, string tabs, int bundles)
    {
        ((LocalStore)Backend.Get<IStore>()).IsOpen = hasStore;
        if (isMember)
            Membership.Begin();

        Press("events");
        Assert.That(Tabs, Is.EqualTo(tabs));
        Press("bundlesTab");
        Assert.That(Cards.Count, Is.EqualTo(bundles));
    }

    [Test]
    public void A_member_claims_energy_once_a_day_until_his_last_day_is_over()
    {
        Press("events");
        Press("membershipTab");
        Press("price");
        Press("yes");
        Player.Step(1);
        Assert.That((Membership.currentDay, Player.Sees("price")), Is.EqualTo((1, false)));
        ClaimTwice(paid: 0);

        Sleep(ToMidnight);
        ComeBackTo("membershipTab");
        ClaimTwice(paid: 30);

        Membership.currentDay = 30;
        Sleep(Day);
        ComeBackTo("membershipTab");
        Assert.That(Player.Sees("price"));
        Assert.That(Player.Sees("claim"), Is.False);
    }

    [Test]
    public void The_offline_events_stay_locked_even_if_one_is_asked_for()
    {
        EventService.Instance.SetNotifyOpenEventScene(true);
        Do(() => Scenes.PopUp(nameof(OfflineEventScene)));

        Scenes.PostEvent(EventID.SelectTabEvent, EventType.BattlePass);

        Assert.That(Player.Sees("lockGo"));
        Assert.That(Player.Find<OfflineEventScene>().Items.Where(tab => tab.IsActive), Is.Empty);
        Assert.That(EventService.Instance.IsNotifyOpenEventScene, Is.False);
    }

    [Test]
    public void A_free_bundle_is_had_once_for_a_video_and_is_back_the_next_day()
    {
        User.OfflineEventData.BundleWeekEventData.CalculateData();
        User.OfflineEventData.BundleWeekEventData.AddNumberPuchased(10);
        User.OfflineEventData.BundleWeekEventData.AddNumberPuchased(20);
        Press("events");
        Press("bundlesTab");
        var crystals = User.MoneyData.Topaz;

        Cards[0].OnClickBtnBuy();
        Cards[0].OnClickBtnBuy();
        Videos.Watch(Player);
        Do(Scenes.CloseAllPopUp);
        Assert.That(User.MoneyData.Topaz - crystals, Is.EqualTo(50));
        Assert.That(Cards[0].price.IsActive, Is.False);
        Assert.That(HasDot("bundlesTab"), Is.False);
        Reload();
        Assert.That(User.OfflineEventData.BundleWeekEventData.GetNumberPuchased(0), Is.EqualTo(1), "It should be saved that the player has had this bundle today");

        Sleep(ToMidnight);
        ComeBackTo("bundlesTab");
        Assert.That(Cards[0].price.IsActive);
        Assert.That(HasDot("bundlesTab"));
        Assert.That(HasDot("dailyTab"));
        Assert.That(HasDot("weeklyTab"), Is.False);
    }

    /// <summary>The first of these nights follows a Thursday.</summary>
    [TestCase("day", 0, true)]
    [TestCase("week", 0, false)]
    [TestCase("week", 3, true)]
    [TestCase("month", 3, false)]
    [TestCase("month", 30, true)]
    public void A_free_bundle_whose_video_outlasts_the_night_is_that_of_the_last_day_week_or_month(string period, int nights, bool isBack)
    {
        Press("events");
        Press("bundlesTab");
        Sleep(TimeManager.GetEndTimeOfDaySecondsRemain() + nights * Day - 2);
        Player.Step(1);
        var design = BaseData.Instance.EventData;
        var offer = (period == "day" ? design.GetBundleDaily() : period == "week" ? design.GetBundleWeekly() : design.GetBundleMonthly())[0];
        var paid = 0;

        FreeOffer.Take(offer, _ => paid++);
        Videos.Watch(Player);
        Player.Step(1);
        ComeBackTo("bundlesTab");

        Assert.That(paid, Is.EqualTo(1), "How often the player got the bundle");
        Assert.That(FreeOffer.IsDue(offer), Is.EqualTo(isBack));
        Assert.That(User.AdsData.CurrAdsInDay, Is.Empty);
    }

    [Test]
    public void Each_tab_of_bundles_counts_down_to_the_end_of_its_own_day_week_or_month()
    {
        Press("events");
        Press("bundlesTab");
        var times = new[] { "dailyTab", "weeklyTab", "monthlyTab" }.Select(tab =>
        {
            Press(tab);
            return World.First<BundleWeekController>()!.timeReset.TimeLb!.text.Split('\n', ':')[1];
        });

        Assert.That(times, Is.EqualTo(["11", "3d 11", "30d 11"]));
    }

    [Test]
    public void A_bundle_for_money_is_looked_at_before_it_is_bought()
    {
        Press("events");
        Press("bundlesTab");
        Press("weeklyTab");
        Do(Cards[3].OnClickBtnBuy);
        Assert.That((Front, User.ShopData.NumberBuyIAP), Is.EqualTo((SceneNameConstants.SHOP_PACKAGE_BUNDLE, 0)));
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile), Does.Contain("""["category","event"],["name","weekly_3"],["id",3]"""));

        Do(World.First<ShopPackageScene>()!.offer.OnClickBtnBuy);
        Press("yes");
        Player.Step(1);
        Do(Scenes.CloseAllPopUp);
        Assert.That((User.ShopData.NumberBuyIAP, Cards[3].soldOut!.IsActive), Is.EqualTo((1, true)));
    }

    [Test]
    public void A_bundle_whose_payment_outlasts_the_night_takes_none_from_the_next_day()
    {
        var offer = BaseData.Instance.EventData.GetBundleDaily().First(bundle => bundle.CanBuyIAP());
        Press("events");
        Press("bundlesTab");
        Backend.Get<LocalStore>().PaymentSeconds = 5;
        ShopService.Instance.Buy(offer);
        Press("yes");
        Sleep(ToMidnight);
        Player.Step(6);
        ComeBackTo("bundlesTab");

        Assert.That((User.ShopData.NumberBuyIAP, new PurchaseLimit(offer, User.OfflineEventData.BundleWeekEventData).Left), Is.EqualTo((1, offer.LimitTotalNumber)));
    }

    [Test]
    public void It_opens_on_the_first_tab_and_then_where_the_player_left_it_even_before_a_battle()
    {
        Press("events");
        Assert.That((Player.Sees("membership"), HasDot("bundlesTab")), Is.EqualTo((true, true)));

        Press("passTab");
        Press("close");
        Do(() => Scenes.DestroyInactiveScenes(SceneNameConstants.WORLD_MAP));
        Press("events");

        Assert.That(Player.Sees("pass"));
    }

    [TestCase(EventType.BattlePass, "passTab", "pass")]
    [TestCase(EventType.NONE, "", "")]
    public void Only_what_runs_has_a_tab_and_a_page(EventType running, string tabs, string page)
    {
        EventService.Instance.SetData(new() { eventConfig = { [(int)running] = new() { isLive = true, startTime = -1 } } });
        Press("events");

        Assert.That(Front, Is.EqualTo(SceneNameConstants.EventScene));
        Assert.That(Tabs, Is.EqualTo(tabs));
        Assert.That(string.Join(' ', new[] { "membership", "pass", "bundles" }.Where(Player.Sees)), Is.EqualTo(page));
    }

    [Test]
    public void Another_profile_is_not_shown_on_pages_of_this_one()
    {
        Press("events");
        Do(EventManager.RestoreData);

        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void A_press_on_the_tournaments_pass_claims_one_step_of_one_row_and_the_earlier_ones_come_first()
    {
        Pass.wave = Pass.Pass.Steps[2].wave;
        Pass.SetPremium(true);
        Press("events");
        Press("passTab");
        Assert.That((HasDot("passTab"), Player.Find<BattlePassItemUI>().uiWave.text), Is.EqualTo((true, "Wave 2")));

        Player.Find<PassUI>().Claim(step: 1, PassTrack.Free);
        Player.Step(1);
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Claim the earlier rewards first."));

        Do(Scenes.CloseAllPopUp);
        Player.Find<PassUI>().Claim(step: 0, PassTrack.Free);
        Reload();
        Assert.That((Pass.waveFree, Pass.wavePremium), Is.EqualTo((Pass.Pass.Steps[0].wave, 0)));
        Settle();
    }

    [Test]
    public void The_tournaments_pass_opens_where_the_next_reward_waits()
    {
        Pass.wave = Pass.Pass.Steps[^1].wave;
        Pass.waveFree = Pass.Pass.Steps[^2].wave;
        Press("events");
        Press("passTab");

        Assert.That(SeesRewardOfPass());
    }

    [TestCase(GameMode.TOURNAMENT, 7)]
    [TestCase(GameMode.CAMPAIGN, 0)]
    public void The_pass_keeps_the_best_wave_of_all_tournament_battles(GameMode mode, int best)
    {
        StartGameData.ChooseMode(mode);
        foreach (var wave in new[] { 5, 7, 3 })
        {
            EventManager.ResetDelegate();   // every battle does this at its end
            EventManager.OnStartGame();
            EventManager.OnNewWaveStarted(wave);
        }
        Reload();

        Assert.That(Pass.wave, Is.EqualTo(best));
    }

    List<ShopItemUI> Cards
    {
        get
        {
            List<ShopItemUI> cards = [];
            World.First<EventOffers>()!.Node.GetAll(cards);
            return cards;
        }
    }

    void ComeBackTo(string tab)
    {
        ComeBackToMap();
        Press("events");
        Press(tab);
    }

    bool HasDot(string tab) => Player.Find<ShopTabbarTabWidget>(tab).Node.GetBelow<BadgeUI>(inactive: true)!.IsShown;

    void ClaimTwice(int paid)
    {
        var page = Player.Find<MembershipContainer>();
        var before = Energy;
        page.OnClickClaim();
        page.OnClickClaim();
        Settle();
        Do(Scenes.CloseAllPopUp);
        Assert.That((Energy - before, HasDot("membershipTab")), Is.EqualTo((paid, false)));
    }
}
