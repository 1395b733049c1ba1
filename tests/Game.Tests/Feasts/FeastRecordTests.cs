using Newtonsoft.Json;

namespace Lampway.Tests;

public class FeastRecordTests : CalendarTest
{
    static ImmutableArray<FeastKind> Feasts => FeastKind.All;

    static EventService Events => EventService.Instance;
    static EventScriptableObject Design => BaseData.Instance.EventData;
    static BattlePassEventData Pass => User.OfflineEventData.BattlePassEventData;
    static BundleWeekEventData Bundles => User.OfflineEventData.BundleWeekEventData;

    [Test]
    public void The_shipped_settings_open_the_events_that_run_all_year()
    {
        IEnumerable<EventType> Open(bool canOpenNotInternet) => Enum.GetValues<EventType>().Where(type => Events.CheckEventOnlineOpen(type, canOpenNotInternet));
        Assert.That(Open(true), Is.Empty);
        Assert.That(User.OfflineEventData.GetNumberCanReceive(), Is.Zero);

        FetchRemoteSettings();

        Assert.That(Open(false), Is.EqualTo([EventType.MemberShip, EventType.BattlePass, EventType.LimitedBundle, EventType.Tournament, EventType.DailyDungeon, EventType.NewYear]));
        Assert.That((Pass.IsOpenEvent, Pass.EventType, User.OfflineEventData.GetNumberCanReceive()), Is.EqualTo((true, EventType.BattlePass, 1)));
        LocalBackend.Current.IsOnline = false;
        Assert.That(Open(true), Does.Contain(EventType.ZizezHalloween));
        Assert.That(Open(false), Does.Not.Contain(EventType.ZizezHalloween));
    }

    [TestCase("2030-10-19", "", 2030)]
    [TestCase("2030-10-20", "halloween", 2030)]
    [TestCase("2030-11-02", "halloween", 2030)]
    [TestCase("2030-11-03", "", 2030)]
    [TestCase("2030-11-09", "", 2030, Description = "the last day for claiming what was won there")]
    [TestCase("2030-11-10", "", 2031)]
    [TestCase("2030-12-24", "christmas", 2031)]
    [TestCase("2030-12-31", "newyear", 2031)]
    [TestCase("2031-01-09", "newyear", 2031)]
    [TestCase("2031-01-10", "", 2031)]
    public void Feasts_come_by_themselves_on_their_days_of_every_year(string day, string open, int seasonOfLanternNight)
    {
        Host.Utc = (DateTime.Parse(day) - DateTime.UnixEpoch).TotalSeconds + 5;
        StartAgain();
        SyncClock();
        FetchRemoteSettings();

        Assert.That(FeastKind.All.Where(feast => feast.IsOpen).Select(feast => feast.Name), Is.EqualTo(open.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        Assert.That(Events.GetEventData(EventType.ZizezHalloween)!.seasionId, Is.EqualTo(seasonOfLanternNight));
    }

    [TestCase(-1, 1, true, true, true)]
    [TestCase(0, 1, true, true, false)]
    [TestCase(-1, 0, true, true, false)]
    [TestCase(-1, 1, false, true, false)]
    [TestCase(-1, 1, true, false, false)]
    public void An_event_is_open_strictly_between_its_times_by_the_servers_clock(int start, int end, bool isLive, bool isSynced, bool isOpen)
    {
        if (isSynced)
            SyncClock();
        Schedule(EventType.BlackFriday, new() { isLive = isLive, startTime = Now + start, endTime = Now + end });

        Assert.That(Events.CheckEventOnlineOpen(EventType.BlackFriday, false), Is.EqualTo(isOpen));
        Assert.That(User.EventData.BlackFridayEventData.IsOpenEvent, Is.EqualTo(isOpen));
    }

    [TestCase(1, 1, true, true)]
    [TestCase(2, 1, true, false)]
    [TestCase(1, -7, true, true)]
    [TestCase(1, -8, true, false)]
    [TestCase(1, -8, false, true)]
    [TestCase(1, -3650, true, true, Description = "a clock years ahead")]
    public void What_was_won_at_an_event_lasts_until_a_new_season_or_a_week_after_its_end(int season, int endInDays, bool isSynced, bool isKept)
    {
        const string Feast = "'6':1,'00':50,'02':{'bundle':{'0':1}},'03':{'bundle':{'0':1}},'04':{'bundle':{'0':1}},'05':{'bundle':{'0':1}},'06':true";
        const string Quests = "{'00':{'0':{'00':1}}}";
        Load(("game_event_data", $"{{'6':{{'6':1,'00':{{'bundle':{{'0':1}}}}}},'8':{{{Feast},'09':{Quests},'010':{Quests}}}}}"),
            ("game_event_offline_data", "{'04':{'6':1,'wave':9},'05':{'6':1,'bundle':{'0':1}}}"));
        if (isSynced)
            SyncClock();

        foreach (var type in new[] { EventType.NewYear, EventType.BlackFriday, EventType.BattlePass, EventType.LimitedBundle })
            Schedule(type, new() { seasionId = season, isLive = true, startTime = 1, endTime = Now + endInDays * Day });
        StartAgain();

        var feast = User.EventData.NewYearEventData;
        MapBundleData[] counters = [feast.MapExchangeData, feast.MapBundleData, feast.MapBattlePassFree, feast.MapBattlePassPremium, User.EventData.BlackFridayEventData.MapBundleData];
        bool[] kept = [feast.Currency > 0, feast.IsBattlePassPremium, feast.CanReveiveQuest(), .. counters.Select(counter => counter.GetNumberPuchased(0) > 0)];
        Assert.That(kept, Is.All.EqualTo(isKept));
        Assert.That((Pass.wave, Bundles.GetNumberPuchased(0)), Is.EqualTo((9, 1)), "Events that run all year should lose nothing");
    }

    [Test]
    public void The_records_still_follow_the_schedule_when_the_player_has_been_back_at_the_title()
    {
        FetchRemoteSettings();
        var end = Pass.TimeEnd;

        RootScene.Instance.Screen(SceneNameConstants.MAIN_MENU);
        Player.Step(2);

        Assert.That((Pass.IsOpenEvent, Pass.EventType, Pass.TimeEnd), Is.EqualTo((true, EventType.BattlePass, end)));
    }

    [Test]
    public void A_feast_fills_up_its_energy_and_its_daily_bundles_once_a_day([ValueSource(nameof(Feasts))] FeastKind held, [Values(2, 7)] int points)
    {
        var feast = held.Record;
        var design = held.Data;
        var energy = User.EnergyUserData;
        var kind = held.Energy;
        var daily = design.Bundles.Last(bundle => bundle.CanBuyFree());
        var lasting = design.Bundles.First(bundle => !bundle.IsLimitNumberInDay);
        design.maxEnergy = 5;
        energy.AddEnergy(kind, points);
        feast.MapBundleData.AddNumberPuchased(lasting.Id);
        for (var taken = 0; taken < daily.LimitNumberInDay; taken++)
            feast.MapBundleData.AddNumberPuchased(daily.Id);
        feast.CalculateData();
        Assert.That((energy.GetEnergy(kind), feast.CanReceiveBundle()), Is.EqualTo((points, false)), "before the server has told the time");

        SyncClock();
        feast.CalculateData();
        Reload();
        energy.AddEnergy(kind, -1);
        Sleep(11 * Hour);
        feast.CalculateData();

        Assert.That(energy.GetEnergy(kind), Is.EqualTo(Math.Max(points, 5) - 1));
        Assert.That(feast.CanReceiveBundle());
        Assert.That(feast.MapBundleData.GetNumberPuchased(lasting.Id), Is.EqualTo(1));
    }

    [Test]
    public void A_gift_is_there_only_while_its_place_has_a_video_to_offer_if_it_costs_one([ValueSource(nameof(Feasts))] FeastKind held)
    {
        SyncClock();
        Assert.That(held.Record.CanReceiveBundle());

        while (AdsManager.Instance.CanShowRewardAds(held.Video!.Value))
            User.AdsData.CountAdsInDay(held.Video.Value);
        Assert.That(held.Record.CanReceiveBundle(), Is.EqualTo(held.GiftWithoutVideo == held.Data.Gift!.Id));
    }

    [Test]
    public void The_exchange_calls_whoever_can_pay_for_its_first_item()
    {
        var feast = User.EventData.HalloweenEventData;
        var first = FeastKind.Halloween.Data.Tiers[0].items[0];
        feast.Currency = first.itemBuyQuantity - 1;
        Assert.That(feast.CanExchange(), Is.False);

        feast.Currency++;
        Assert.That(feast.CanExchange());
        for (var trade = 0; trade < first.LimitTotalNumber; trade++)
            feast.MapExchangeData.AddNumberPuchased(first.Id);
        Assert.That(feast.CanExchange());
    }

    [Test]
    public void The_lantern_pass_needs_its_hero_and_pays_each_reached_step_on_each_track()
    {
        var feast = User.EventData.HalloweenEventData;
        var hero = User.InfoData.GetHeroItem((int)HeroType.Zizez)!;
        hero.Level = Design.halloweenBattlePassItems[1].wave;
        Action[] deeds =
        [
            () => { }, () => hero.SetUnlock(true), () => feast.MapBattlePassFree.AddNumberPuchased(1), () => feast.MapBattlePassFree.AddNumberPuchased(0),
            () => feast.IsBattlePassPremium = true, () => feast.MapBattlePassPremium.AddNumberPuchased(0), () => feast.MapBattlePassPremium.AddNumberPuchased(1),
        ];
        bool HasBadgeAfter(Action deed)
        {
            deed();
            return feast.CanReceiveLevelPass();
        }

        Assert.That(deeds.Select(HasBadgeAfter).ToList(), Is.EqualTo([false, true, true, false, true, true, false]));
    }

    [TestCase(1, 0, false, false)]
    [TestCase(0, 1, false, true)]
    [TestCase(1, 0, true, true)]
    [TestCase(1, 1, true, false)]
    public void The_battle_pass_pays_up_to_the_step_that_was_reached(int freeStep, int premiumStep, bool isPremium, bool canReceive)
    {
        var steps = Design.battlePassItems;
        Pass.wave = steps[2].wave - 1;
        Pass.waveFree = steps[freeStep].wave;
        Pass.wavePremium = steps[premiumStep].wave;
        Pass.SetPremium(isPremium);

        Assert.That(Pass.CanReceive(), Is.EqualTo(canReceive));
    }

    [Test]
    public void A_battle_pass_that_begins_anew_keeps_its_bought_track()
    {
        Load(("game_event_offline_data", "{'04':{'wave':9,'wave_free':7,'wave_premium':5,'is_premium':1}}"));
        Pass.ResetData(season: 2);
        Reload();

        Assert.That(Pass.wave, Is.Zero);
        Assert.That(Pass.waveFree, Is.Zero);
        Assert.That(Pass.wavePremium, Is.Zero);
        Assert.That(Pass.IsPremium);
        Assert.That(Pass.IsInitied);
    }

    [TestCase(0, new[] { 9, 10, 19, 20 })]
    [TestCase(3, new[] { 10, 19, 20 }, Description = "Sunday")]
    [TestCase(4, new[] { 20 })]
    [TestCase(30, new[] { 20 }, Description = "31 January")]
    [TestCase(31, new int[0])]
    public void Limited_bundles_come_back_with_their_day_week_or_month(int daysLater, int[] stillTaken)
    {
        SyncClock();
        Bundles.CalculateData();
        Array.ForEach([9, 10, 19, 20], Bundles.AddNumberPuchased);
        Reload();

        Sleep(daysLater * Day + 11 * Hour);
        Bundles.CalculateData();
        Reload();

        Assert.That(Bundles.Map.Keys, Is.EquivalentTo(stillTaken));
    }

    [Test]
    public void A_player_who_has_rated_the_game_or_put_that_off_is_not_asked_again([Values] bool hasRated)
    {
        Assert.That(User.EventData.IsCanRate, Is.True);
        if (hasRated)
            User.EventData.SetRate();
        else
            User.EventData.SetTimeCanRating(Now + Day);
        StartAgain();

        Assert.That(User.EventData.IsCanRate, Is.False);
    }

    /// <summary>Uses a record in which no feast has a property of its own, as it is for a new feast.</summary>
    [Test]
    public void What_a_player_has_of_a_feast_without_a_member_of_its_own_survives_a_restart_and_comes_back_with_a_backup()
    {
        var record = new Section().Feasts.All.Last();
        record.Currency = 50;
        record.Note(2, PassTrack.Free);
        StartAgain();

        Section loaded = new();
        loaded.LoadAndInsertData();
        var restored = (Section)RecordJson.Read(Stored(loaded.Key), typeof(Section))!;   // replaces the present record

        foreach (var section in new[] { loaded, restored })
            Assert.That(section.Feasts.All.Select(it => (it.Kind, it.Currency, it.IsClaimed(2, PassTrack.Free))), Is.EqualTo([(FeastKind.NewYear, 0, false), (FeastKind.Christmas, 50, true)]));
    }

    /// <summary>This way, a device that starts once with a wrong clock loses nothing that was earned or paid for.</summary>
    [TestCase(2027, 5, true)]
    [TestCase(2027, -5, false)]
    [TestCase(3, -5, false, Description = "a server may number them as it likes")]
    public void A_new_season_takes_nothing_before_it_begins(int season, int startInDays, bool isKept)
    {
        SyncClock();
        Schedule(EventType.NewYear, new() { seasionId = 2026, isLive = true, startTime = Now - Day, endTime = Now + Day });
        var feast = User.EventData.NewYearEventData;
        feast.Currency = 50;
        feast.IsBattlePassPremium = true;

        EventOnlineData next = new() { seasionId = season, isLive = true, startTime = Now + startInDays * Day, endTime = Now + 15 * Day };
        Schedule(EventType.NewYear, next);
        Assert.That(feast.Currency, Is.EqualTo(isKept ? 50 : 0));
        Assert.That(feast.IsBattlePassPremium, Is.EqualTo(isKept));

        Sleep(6 * Day);
        Events.CatchUp();
        Assert.That(feast.Currency, Is.Zero, "The new season should begin without currency");
    }

    /// <summary>A device with an empty clock battery may have a wrong year at each start, until it has asked a time server.</summary>
    [TestCase(2010)]
    [TestCase(2025)]
    [TestCase(2035)]
    [TestCase(2035, 2010, 2025, Description = "one after the other")]
    [TestCase(2031, 2026, 2032, 2026, 2033, 2026, 2034, 2026, 2035, Description = "now and then, each time another")]
    public void A_start_with_a_wrong_year_takes_nothing_from_the_feast_that_is_held(params int[] wrongYears)
    {
        StartIn(2026);
        var feast = User.EventData.NewYearEventData;
        feast.Currency = 840;
        feast.IsBattlePassPremium = true;
        feast.Note(6, PassTrack.Free);
        QuestManager.Instance.CalculateQuests();
        feast.DailyQuestData.QuestMap[2].SetComplete(1);
        feast.AddStackSaveData();

        foreach (var year in wrongYears)
        {
            StartIn(year);
            ComeToQuietMap();
            Assert.That(FeastKind.NewYear.IsOpen, "The feast should be held on that wrong date, too");
        }
        StartIn(2026);

        feast = User.EventData.NewYearEventData;
        QuestManager.Instance.CalculateQuests();
        Assert.That(feast.Currency, Is.EqualTo(840));
        Assert.That(feast.IsBattlePassPremium);
        Assert.That(feast.IsClaimed(6, PassTrack.Free));
        Assert.That(feast.DailyQuestData.QuestMap[2].CanReceive);
        StartIn(2027);
        Assert.That(User.EventData.NewYearEventData.Currency, Is.Zero, "The next year's feast should begin without currency");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void What_is_paid_for_too_late_for_its_feast_comes_as_gems(bool isInTime)
    {
        SyncClock();
        Schedule(EventType.NewYear, new() { isLive = isInTime, startTime = -1 });
        var bundle = Design.newYearBundle[1];   // contains the feast's currency, and energy for the campaign
        Assert.That(IAPManager.CanBuy(bundle), "A screen that is still open should go on selling");

        var goods = IAPManager.Grant(bundle).Select(item => (item.ItemType, item.Quantity)).ToList();

        Assert.That(goods, Does.Contain(isInTime ? (ItemType.NewYearCurrency, 150) : (ItemType.Ruby, 99)).And.Contain((ItemType.CampaignEnergy, 30)));
        Assert.That(User.EventData.NewYearEventData.Currency, isInTime ? Is.Positive : Is.Zero);
    }

    sealed class Section() : IData("test")
    {
        [JsonProperty("0")] public readonly FeastRecords Feasts = new([FeastKind.NewYear, FeastKind.Christmas]);
    }

    /// <summary>Starts the game again on the last day of a year.</summary>
    void StartIn(int year)
    {
        Host.Utc = (new DateTime(year, 12, 31) - DateTime.UnixEpoch).TotalSeconds + 5;
        StartAgain();
        SyncClock();
        FetchRemoteSettings();
    }

    static void Schedule(EventType type, EventOnlineData data) => Events.SetData(new() { eventConfig = { [(int)type] = data } });
}
