namespace Lampway.Tests;

// Each test begins at noon on a Thursday, UTC.
public class NotificationTests : ProfileTest
{
    static GameNotificationManager Manager => GameNotificationManager.Instance;
    static IReadOnlyList<PendingNotification> Pending => Manager.manager.PendingNotifications;
    IEnumerable<string> Shown => Host.Requests.Where(it => it.StartsWith("Notify"));

    [Test]
    public void Leaving_plans_the_reminders_and_returning_cancels_them()
    {
        TimeManager.Setup(TimeManager.Now.AddHours(2), isSyncSuccess: true);
        TournamentService.Instance.Data.CanReceive = true;
        TournamentService.Instance.Data.SeasonEndTime = TimeManager.NowInSeconds + 2 * Day;

        Leave();
        Leave();

        Assert.That(SecondsTo("12h_unopen", "24h_unopen", "48h_unopen"), Is.EqualTo([12 * Hour, 24 * Hour, 48 * Hour]).Within(1));
        Assert.That(SecondsTo("tournament_reward"), Is.EqualTo([2 * Day + Hour, 2 * Day + 7 * Hour]).Within(2));
        World.Suspend(false);
        Assert.That(Pending, Is.Empty);
    }

    [TestCase(5.5, 14, 1.5)]
    [TestCase(6.5, 13, 24.5)]
    [TestCase(8, 14, 23)]
    [TestCase(23, 14, 8)]
    public void New_days_are_told_at_seven_by_the_players_clock(double localHour, int count, double firstInHours)
    {
        Host.TimeZone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(localHour - 12), null, null);

        Leave();

        Assert.That(SecondsTo("new_day"), Is.EqualTo(Enumerable.Range(0, count).Select(day => firstInHours * Hour + day * Day)).Within(1));
    }

    [TestCase(5, new[] { 5340, 8940 })]
    [TestCase(10, new[] { 7140 }, Description = "the first would come within the hour")]
    [TestCase(20, new int[0])]
    public void Full_energy_is_told_twice(int points, int[] seconds)
    {
        UseEnergyRules();
        LoadEnergy(points, TimeManager.NowInSeconds + 300);

        Leave();

        Assert.That(SecondsTo("energy"), Is.EqualTo(seconds).Within(1));
        Assert.That(World.Settings.Get("currentNotiStaminaCount", 0), Is.EqualTo(Math.Sign(seconds.Length)));
    }

    [Test]
    public void The_rune_chest_is_told_only_so_often_a_day([Values] bool rollsOverFirst)
    {
        SyncClock();
        User.RefreshData();
        Manager.maxFreeRune = 2;
        double[] PlannedWhenItOpensIn(int seconds)
        {
            User.ShopData.SetTimeFreeOpenRune(TimeManager.NowInSeconds + seconds);
            Leave();
            return SecondsTo("open_rune");
        }

        Assert.That(PlannedWhenItOpensIn(3), Is.Empty);
        Assert.That(PlannedWhenItOpensIn(2 * Hour), Is.EqualTo([2 * Hour]).Within(1));
        Assert.That(PlannedWhenItOpensIn(2 * Hour), Is.Not.Empty);
        Assert.That(PlannedWhenItOpensIn(2 * Hour), Is.Empty);

        Host.Sleep(TimeSpan.FromDays(1));
        if (rollsOverFirst)
            User.RefreshData();
        Assert.That(PlannedWhenItOpensIn(2 * Hour), Is.Not.Empty);
    }

    [TestCase(true, 1.9, false, 0)]
    [TestCase(true, 2.1, false, 1)]
    [TestCase(true, 5, false, 0, Description = "slept through")]
    [TestCase(false, 2.1, false, 0)]
    [TestCase(true, 5, true, 1)]
    public void A_notification_shows_once_if_the_player_is_away_at_its_time(bool isAway, double hoursLater, bool reschedule, int times)
    {
        World.Suspend(isAway);
        Manager.SendNotification("Soup", "It is ready.", TimeManager.DeviceLocalNow.AddHours(2), reschedule: reschedule);

        Host.Sleep(TimeSpan.FromHours(hoursLater));
        Tick(2);

        Assert.That(Shown.Count(), Is.EqualTo(times));
        Assert.That(Pending.Any(it => it.Notification.Title == "Soup"), Is.EqualTo(hoursLater < 2));
    }

    [Test]
    public void What_waits_is_kept_on_the_disk_but_not_for_a_glance_elsewhere()
    {
        var file = UseDataFolder();
        Leave();
        World.Step(1);
        Assert.That(File.Exists(file), Is.False);
        World.Suspend(false);
        World.Step(6);
        Assert.That(File.Exists(file), Is.False);

        Leave();
        World.Step(6);
        AwaitDisk();
        Assert.That(File.Exists(file));
        Manager.CancelPendingNotificationItem(Pending[0]);
        var waiting = Pending.Where(it => it.Notification.DeliveryUtc > Host.Utc + 13 * Hour).ToList();
        RestartUnloaded();
        Host.Sleep(TimeSpan.FromHours(13));
        Tick();

        Assert.That(Pending, Is.EqualTo(waiting).And.Count.EqualTo(15));
        Assert.That(Shown, Is.Empty);
    }

    [TestCase("[{\"Id\":1,\"Notifi")]
    [TestCase("[null,{\"Id\":1}]")]
    public void A_damaged_list_is_an_empty_one(string text)
    {
        File.WriteAllText(UseDataFolder(), text);

        Tick();

        Assert.That(Manager.manager.Initialized);
        Assert.That(Pending, Is.Empty);
    }

    [TearDown]
    public void RemoveDataFolder()
    {
        if (Host.DataFolder is not { } folder)
            return;

        World.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Leave()
    {
        World.Suspend(false);
        World.Suspend(true);
    }

    double[] SecondsTo(params string[] reminders) =>
    [
        .. from reminder in reminders
           from pending in Pending
           where pending.Notification.Body == World.Translate($"notification/noti_{reminder}")
           select pending.Notification.DeliveryUtc - Host.Utc,
    ];

    string UseDataFolder()
    {
        Host.DataFolder = Directory.CreateTempSubdirectory().FullName;
        RestartUnloaded();
        return Path.Combine(Host.DataFolder, "notifications.json");
    }
}
