using System.Text.Json;

namespace Lampway.Tests;

public class AnalyticsTests : OnlineTest
{
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    static string[] Lines => (Server.Files.Read(LocalAnalytics.LogFile) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    [Test]
    public void Parameters_keep_their_order_their_places_and_repeated_names()
    {
        StartServices();

        Analytics.LogEvent("built", 5, 2.5f, "oak", null, 1L << 40, new AnalyticsParameter("tower", 1), new AnalyticsParameter("tower", .5));
        Analytics.LogProperty("iap_revenue", 1234.5678f);

        Assert.That(Lines[^2..], Is.EqualTo(
        [
            """{"time":"2026-01-01T12:00:00Z","event":"built","parameters":[["Param0",5],["Param2","oak"],["Param4",1099511627776],["tower",1],["tower",0.5]]}""",
            """{"time":"2026-01-01T12:00:00Z","property":"iap_revenue","value":"1234.568"}""",
        ]));
    }

    [TestCase("a \"quoted\"\nline \\ 灯 🔥", "a \"quoted\"\nline \\ 灯 🔥")]
    [TestCase("game.lampway.daily_dungeon_topaz_pack_12", "game.lampway.daily_dungeon_topaz_pack_12")]
    [TestCase("write to ada@lampway.example", "[hidden]")]
    [TestCase("3f2504e0-4f89-11d3-9a0c-0305e82c3301", "[hidden]")]
    [TestCase("gift for keeper7", "[hidden]")]
    public void A_text_is_one_line_of_JSON_and_never_tells_who_plays(string text, string logged)
    {
        StartServices();
        Analytics.Login("keeper7");

        Analytics.LogEvent("said", text);

        using var line = JsonDocument.Parse(Lines[^1]);
        Assert.That(line.RootElement.GetProperty("parameters")[0][1].GetString(), Is.EqualTo(logged));
        Assert.That(Lines, Has.None.Contain("keeper7"));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void The_log_stays_small_and_keeps_its_newest_lines(bool isOnDisk)
    {
        if (isOnDisk)
            UseDataFolder();
        StartServices();
        var text = new string('x', 150);

        for (var i = 0; i < 1500; i++)
            Analytics.LogEvent("long", i, text, text, text);
        AwaitDisk();

        var kept = Server.Files.Read($"{LocalAnalytics.LogFile}.old") + Server.Files.Read(LocalAnalytics.LogFile);
        Assert.That(kept.Length, Is.InRange(LocalAnalytics.FullBytes, 2 * LocalAnalytics.FullBytes + 2000));
        Assert.That(Lines[^1], Does.Contain("1499"));
    }

    [Test]
    public void A_log_that_cannot_be_written_is_reported_once()
    {
        Directory.CreateDirectory(Path.Combine(UseDataFolder(), LocalAnalytics.LogFile));
        StartServices();

        Analytics.TapToPlay();
        Analytics.TapToPlay();
        AwaitDisk();
        Tick();

        ExpectReport(LocalAnalytics.LogFile, "can't be written");
    }

    [TestCase(true, false)]
    [TestCase(false, true)]
    public void Testers_and_blocked_regions_are_not_tracked_and_nobody_waits_for_them(bool isTest, bool isBlocked)
    {
        Startup.Start(World).FirstScreen = null;
        MainMenuController.Instance.Init();
        LockScene.Instance.IsTest = isTest;
        BaseUser.Instance.UserInfoData.SetChin(isBlocked);

        Analytics.Init();
        Assert.That(Analytics.FirebaseInitialized);
        Player.Step(1);
        var before = Lines;
        Analytics.FirstOpen();
        Analytics.Login("keeper7");
        Analytics.LogProperty("heroes_owned", 3);

        Assert.That(Lines, Is.EqualTo(before));
    }

    [Test]
    public void Tracking_that_is_switched_off_while_the_backend_starts_stays_off()
    {
        Startup.StartServices(World);

        LockScene.Instance.IsTest = true;
        Analytics.Init();
        Player.Step(1);

        Assert.That(Analytics.IsOpen, Is.False);
    }
}
