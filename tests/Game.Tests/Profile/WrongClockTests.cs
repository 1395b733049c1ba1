namespace Lampway.Tests;

/// <summary>Tests that everything with a waiting time comes back in time, even after the clock was set back or was years ahead.</summary>
public class WrongClockTests : CalendarTest
{
    static ShopData Shop => User.ShopData;
    static MineData Mine => User.CrystalMine;
    static EnergyUserData Energy => User.EnergyUserData;
    static NewYearEventData Feast => User.EventData.NewYearEventData;
    static BundleWeekEventData Bundles => User.OfflineEventData.BundleWeekEventData;
    static CrystalMineData SecondLevel => BaseData.Instance.GetLocalData<CrystalMineData>(LocalDataType.CrystalMine, 1)!;

    static Dictionary<string, Timed> Things => new()
    {
        ["day"] = new(() => User.Daily.RefreshData(), () => User.Daily.Rollup.Claim(User.Daily.Rollup.day_rollup), () => User.Daily.Rollup.CheckCanReceiveRollup(), () => Day),
        ["tickets"] = Refill(() => User.Daily.RefreshData(), EnergyType.DAILY_DUNGEON_TOPAZ, () => Day),
        ["energy"] = Refill(() => Energy.CalculateEnergy(), EnergyType.CAMPAIGN,
            () => BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0)!.TimeIncreaseEnergy),
        ["feast"] = Refill(() => Feast.CalculateData(), EnergyType.NEWYEAR, () => Day),
        ["mine"] = new(null, () => Mine.CollectCrystal(), () => Mine.GetCrystalToCollect() > 0, () => Hour / Mine.GetDataByLevel().productionRate + 1),
        ["mine upgrade"] = new(() => Mine.CheckUpgradeDone(), () => Mine.Upgrade(SecondLevel), () => Mine.level == 2, () => SecondLevel.time),
        ["daily quests"] = Quests(QuestType.Daily, Day),
        ["weekly quests"] = Quests(QuestType.Weekly, 7 * Day),
        ["feast quests"] = Quests(QuestType.NewYearDailyQuest, Day),
        ["daily bundle"] = Bundle(0, Day),
        ["weekly bundle"] = Bundle(10, 7 * Day),
        ["monthly bundle"] = Bundle(20, 31 * Day),
        ["offer's end"] = new(null, () => Shop.TowerBundleData.SetTimeOpenPackage(Day), () => !Shop.TowerBundleData.CheckOpenPackage(Day), () => Day),
        ["offer's rest"] = new(null, () => Shop.Promotion1.SetTimeOpenPackage(0), () => Shop.Promotion1.CheckOpenPackage(0), () => 7 * Day),
        ["snooze"] = new(null, () => Shop.SkinBundleData.SetNotShowAgainToDay(), () => Shop.SkinBundleData.CheckCanShowPromotion(), () => Day),
        ["free summon"] = new(null, () => Shop.SetTimeFreeOpenRune(Now + 4 * Hour), () => Shop.CheckCanFreeOpenRune(), () => 4 * Hour),
        ["rating"] = new(null, () => User.EventData.SetTimeCanRating(Now + 3 * Day), () => User.EventData.IsCanRate, () => 3 * Day),
        ["days played"] = new(() => User.AnalyticData.CheckAndSetDailyDay(), () => User.AnalyticData.NumberDayPlay = 0, () => User.AnalyticData.NumberDayPlay > 0, () => Day),
    };

    static IEnumerable<string> Names => Things.Keys;

    [Test]
    public void What_was_used_under_a_wrong_clock_is_back_within_its_period([ValueSource(nameof(Names))] string name, [Values(10, -10)] int years)
    {
        var thing = Things[name];
        var rightTime = Host.Utc;
        WinMaps();
        StartAt(rightTime + years * 365.0 * Day);
        thing.Upkeep?.Invoke();
        thing.Use?.Invoke();
        Assert.That(thing.Check(), Is.False, "just used");
        Array.ForEach(User.Sections, section => section.AddStackSaveData());

        // The first check after the clock is right must also save the corrected time, because the player may leave at once.
        StartAt(rightTime);
        var isBackAtOnce = thing.Check();
        StartAt(rightTime + thing.Period() + 5);

        Assert.That(isBackAtOnce, Is.EqualTo(years < 0 || name.StartsWith("feast", StringComparison.Ordinal)), "It should be back at once only if the clock was behind, or for a feast, because another year's is another feast");
        Assert.That(thing.Check() || isBackAtOnce, Is.True, "after its period");
    }

    [TestCase("day")]
    [TestCase("tickets")]
    [TestCase("feast")]
    [TestCase("daily quests")]
    [TestCase("feast quests")]
    [TestCase("daily bundle")]
    [TestCase("snooze")]
    [TestCase("days played")]
    [TestCase("weekly quests", 3)]
    [TestCase("weekly bundle", 3)]
    [TestCase("monthly bundle", 30)]
    public void Periods_end_at_midnight_neither_a_second_early_nor_twice(string name, int daysLeft = 0)
    {
        var thing = Things[name];
        StartAt(Host.Utc);
        var midnight = TimeManager.ToSeconds(TimeManager.GetMidnightTime()) + (daysLeft + 1) * Day;
        thing.Upkeep?.Invoke();
        thing.Use?.Invoke();

        Sleep(midnight - 1 - Now);
        Assert.That(thing.Check(), Is.False, "a second before");
        Sleep(1);
        Assert.That(thing.Check(), Is.True, "at midnight");

        thing.Use?.Invoke();
        Sleep(1);
        Assert.That(thing.Check(), Is.False, "a second later");
    }

    [Test]
    public void A_run_in_a_year_before_the_game_uses_up_no_day_of_a_membership()
    {
        var rightTime = Host.Utc;
        StartAt(rightTime);
        User.Daily.RefreshData();
        Shop.MemebershipData.Begin();

        StartAt(rightTime - 10 * 365.0 * Day);
        User.Daily.RefreshData();
        StartAt(rightTime);
        User.Daily.RefreshData();

        Assert.That(Shop.MemebershipData.currentDay, Is.EqualTo(1));
    }

    [Test]
    public void A_device_clock_that_is_set_back_shortens_no_wait()
    {
        var rightTime = Host.Utc;
        string[] names = ["day", "tickets", "feast", "mine upgrade", "daily quests", "weekly bundle", "snooze", "free summon", "rating"];
        var things = names.Select(name => Things[name]).ToList();
        StartAt(rightTime);
        things.ForEach(thing => thing.Upkeep?.Invoke());
        things.ForEach(thing => thing.Use?.Invoke());
        Array.ForEach(User.Sections, section => section.AddStackSaveData());

        Host.Utc = rightTime - 30 * Day;
        StartAgain();
        things.ForEach(thing => thing.Check());
        StartAt(rightTime);

        Assert.That(names.Where(name => Things[name].Check()), Is.Empty);
    }

    void StartAt(double utc)
    {
        Host.Utc = utc;
        StartAgain();
        SyncClock();
        FetchRemoteSettings();
    }

    static Timed Refill(Action upkeep, EnergyType kind, Func<long> period) => new(upkeep, () => Energy.AddEnergy(kind, -Energy.GetEnergy(kind)), () => Energy.GetEnergy(kind) > 0, period);

    static Timed Quests(QuestType type, int period) => new(
        () => QuestManager.Instance.GetQuest(type).CalculateQuest(), () => QuestsOf(type)[0].SetReceived(1), () => !QuestsOf(type)[0].IsReceived, () => period);

    static QuestMap QuestsOf(QuestType type) => QuestManager.Instance.GetQuest(type).Record.QuestMap;

    static Timed Bundle(int id, int period) => new(() => Bundles.CalculateData(), () => Bundles.AddNumberPuchased(id), () => Bundles.GetNumberPuchased(id) == 0, () => period);

    /// <summary>Something that the player can use once, and again after a while.</summary>
    /// <param name="Upkeep">What a screen does before it shows the thing. Null for nothing.</param>
    sealed record Timed(Action? Upkeep, Action? Use, Func<bool> IsBack, Func<long> Period)
    {
        public bool Check()
        {
            Upkeep?.Invoke();
            return IsBack();
        }
    }
}
