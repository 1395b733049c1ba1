/*
 * Sends events through the game's analytics and reads them back from the log that LocalAnalytics
 * writes, one JSON object to a line. The tests cover the form of a line, the hiding of whoever
 * plays, the size of the log, a log that can't be written and the cases in which nothing may be
 * sent. Most start everything with StartServices. The last two start the game step by step,
 * because tracking has to be switched off before Analytics.Init is called.
 */
using System.Text.Json;

namespace Lampway.Tests;

public class AnalyticsTests : OnlineTest
{
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    static IAnalytics Service => Backend.Get<IAnalytics>();
    /// <summary>
    /// Reads the file anew at each use, so a test that compares before and after must keep the
    /// earlier result. A missing file counts as no lines.
    /// </summary>
    static string[] Lines => (Server.Files.Read(LocalAnalytics.LogFile) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    [Test]
    public void Parameters_keep_their_order_and_repeated_names()
    {
        StartServices();

        // The gold is 1099511627776, more than an int holds. "tower" comes twice, which is why
        // parameters are logged as a list of pairs: an object with names as keys could not keep
        // both reliably.
        Service.LogEvent("built", [new("of", "oak"), new("gold", 1L << 40), new("tower", 1), new("tower", .5)]);
        BaseUser.Instance.ShopData.AddNumberBuyIAP(1, 1234.5678f);

        Assert.That(Lines[^3..], Is.EqualTo(
        [
            """{"time":"2026-01-01T12:00:00Z","event":"built","parameters":[["of","oak"],["gold",1099511627776],["tower",1],["tower",0.5]]}""",
            """{"time":"2026-01-01T12:00:00Z","property":"iap_count","value":"1"}""",
            """{"time":"2026-01-01T12:00:00Z","property":"iap_revenue","value":"1234.568"}""",
        ]));
    }

    /// <summary>
    /// The first two texts must come back unchanged. The other three are replaced as a whole: a
    /// mail address, an id in the form of a GUID, and a text that contains the id of the login.
    /// </summary>
    [TestCase("a \"quoted\"\nline \\ 灯 🔥", "a \"quoted\"\nline \\ 灯 🔥")]
    [TestCase("game.lampway.daily_dungeon_topaz_pack_12", "game.lampway.daily_dungeon_topaz_pack_12")]
    [TestCase("write to ada@lampway.example", "[hidden]")]
    [TestCase("3f2504e0-4f89-11d3-9a0c-0305e82c3301", "[hidden]")]
    [TestCase("gift for keeper7", "[hidden]")]
    public void A_text_is_one_line_of_JSON_and_never_tells_who_plays(string text, string logged)
    {
        StartServices();
        Analytics.Login("keeper7");

        Service.LogEvent("said", [new("text", text)]);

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

        // Each event carries 450 letters of text, so all together exceed 675,000. Only the current
        // file and one older file are counted below. The lower bound makes sure that starting a
        // new file doesn't throw away the previous one.
        for (var i = 0; i < 1500; i++)
            Service.LogEvent("long", [new("number", i), new("text", text), new("text", text), new("text", text)]);
        AwaitDisk();

        var kept = Server.Files.Read($"{LocalAnalytics.LogFile}.old") + Server.Files.Read(LocalAnalytics.LogFile);
        Assert.That(kept.Length, Is.InRange(LocalAnalytics.FullBytes, 2 * LocalAnalytics.FullBytes + 2000));
        Assert.That(Lines[^1], Does.Contain("1499"));
    }

    [Test]
    public void A_log_that_cannot_be_written_is_reported_once()
    {
        // A folder with the name of the log makes every attempt to write the file fail. Two events
        // must still lead to a single report.
        Directory.CreateDirectory(Path.Combine(UseDataFolder(), LocalAnalytics.LogFile));
        StartServices();

        Analytics.TapToPlay();
        Analytics.TapToPlay();
        AwaitDisk();
        Tick();

        ExpectReport(LocalAnalytics.LogFile, "can't be written");
    }

    /// <summary>
    /// Going from no star to one is the first win, and from 2 to 4 the first on a higher
    /// difficulty. From 1 to 2 only improves a win, so nothing is told. Map 11 changes the property
    /// but has no event of its own.
    /// </summary>
    [TestCase(4, 0, 1, "max_normal_stage af_complete_stage_4")]
    [TestCase(11, 0, 1, "max_normal_stage")]
    [TestCase(4, 1, 2, "")]
    [TestCase(4, 2, 4, "max_normal_stage af_complete_stage_4")]
    public void Progress_is_told_when_a_map_or_a_difficulty_is_won_first(int map, int starsBefore, int stars, string told)
    {
        StartServices();
        var before = Lines.Length;

        Analytics.CheckAndSendStageUnlock(map, world: 0, starsBefore, stars);

        // Cut at the quotation marks, a line has its time in part 3 and the name of its event or
        // property in part 7.
        Assert.That(string.Join(' ', Lines.Skip(before).Select(line => line.Split('"')[7])), Is.EqualTo(told));
    }

    [Test]
    public void Without_a_backend_the_attribution_service_still_hears_who_ended_the_guide_but_the_log_does_not_name_him()
    {
        WriteDataFile("backend.json", """{ "available": false }""");
        StartServices();
        ExpectReport("unavailable on this device");
        BaseUser.Instance.UserInfoData.token_id = "keeper7";

        Analytics.TapToPlay();
        Analytics.TutorialEnd();

        // Single also demands that nothing else is logged apart from the lines about "social".
        Assert.That(Lines.Where(line => !line.Contains("social")).Single(), Does.EndWith("""
            "attribution":"af_complete_tut","parameters":[["player_id","[hidden]"]]}
            """.Trim()));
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
        // Init has to count as finished at once, although nothing will be tracked, or those who
        // wait for it would wait in vain.
        Assert.That(Analytics.FirebaseInitialized);
        Player.Step(1);
        // Taken after a second, so that lines from the start itself don't count as sent by the
        // calls below.
        var before = Lines;
        Analytics.FirstOpen();
        Analytics.Login("keeper7");
        Analytics.TutorialEnd();
        Analytics.HeroesOwned();

        Assert.That(Lines, Is.EqualTo(before));
        Assert.That(GarbageOf(() => Analytics.AdsReward(AdsPlacementType.END_GAME, 0)), Is.Zero, "An event that isn't sent shouldn't even be put together");
    }

    [Test]
    public void Tracking_that_is_switched_off_while_the_backend_starts_stays_off()
    {
        Startup.StartServices(World);

        LockScene.Instance.IsTest = true;
        Analytics.Init();
        // Gives the backend time to finish starting, which must not open the tracking after all.
        Player.Step(1);

        Assert.That(Analytics.IsOpen, Is.False);
    }
}
