namespace Lampway.Tests;

public class ServerTimeTests : OnlineTest
{
    const int Day = 86400;

    double SecondsAheadOfDevice => (FirebaseFunc.Instance.TimeServer - DateTime.UnixEpoch).TotalSeconds - Host.Utc;

    [Test]
    public void Time_and_country_are_there_well_before_the_main_menu_reads_the_profile()
    {
        Host.Language = "vi-VN";
        WriteDataFile("backend.json", $$"""{ "clockOffsetSeconds": {{Day}}, "city": "Hue" }""");

        Startup.Start(World);
        Assert.That(SocialManager.Instance.countryCode, Is.EqualTo("us"), "The country should be the US until the server answers");
        Player.StepUntil(() => World.First<MainMenuScene>() != null, atMost: 5);
        Player.Step(.5f);

        Assert.That((TimeManager.IsSyncedTimeWithServer, BaseUser.Instance.IsDataLoaded), Is.EqualTo((true, false)));
        Assert.That(SecondsAheadOfDevice, Is.EqualTo(Day).Within(.01));
        Assert.That(SocialManager.Instance.countryCode, Is.EqualTo("vn"));
        Assert.That((FirebaseFunc.Instance.Country, FirebaseFunc.Instance.City), Is.EqualTo(("vn", "Hue")));
    }

    [Test]
    public void An_answer_that_came_too_late_sets_the_clock_before_it_counts_as_a_success()
    {
        Server.AnswerSeconds = 12;
        Backend.Get<LocalTimeAndRegion>().OffsetSeconds = Day;
        StartServices();
        Assert.That(AskForTime(), Is.Null);
        Player.Step(20);

        Server.IsOnline = false;

        Assert.That(AskForTime()?.result, Is.True);
        Assert.That(TimeManager.IsSyncedTimeWithServer);
        Assert.That(SecondsAheadOfDevice, Is.EqualTo(Day).Within(.01), "The time since the answer came should be added to it");
    }

    [TestCase(1, 1, Description = "else every turn to tomorrow and back would bring another day")]
    [TestCase(30, 0, Description = "it was wrong")]
    public void A_clock_that_is_put_back_takes_the_server_with_it_only_from_afar(int days, int daysAhead)
    {
        UseDataFolder();
        var today = Host.Utc;
        foreach (var time in new[] { today + days * Day, today, today })
        {
            Restart();
            Host.Utc = time;
            StartServices();
            Assert.That(AskForTime(), Is.Not.Null);
            AwaitDisk();
        }
        Assert.That(SecondsAheadOfDevice, Is.EqualTo(daysAhead * Day).Within(60));
    }

    [Test]
    public void A_day_that_began_while_the_game_was_open_does_not_begin_again_on_a_clock_that_is_put_back()
    {
        UseDataFolder();
        Restart();
        StartServices();
        var today = Host.Utc;
        AskForTime();
        Host.Utc = today + Day;
        Tick();
        AwaitDisk();

        Restart();
        Host.Utc = today;
        StartServices();
        AskForTime();
        Assert.That(SecondsAheadOfDevice, Is.EqualTo(Day).Within(60));
    }

    [Test]
    public void After_a_failure_the_server_is_asked_again()
    {
        Server.IsOnline = false;
        StartServices();
        Assert.That(AskForTime(atMost: 1), Is.Null);
        Assert.That(TimeManager.IsSyncedTimeWithServer, Is.False);

        Server.IsOnline = true;

        Assert.That(AskForTime(atMost: 1), Is.Not.Null);
        Assert.That((TimeManager.IsSyncedTimeWithServer, FirebaseFunc.Instance.Country), Is.EqualTo((true, "us")));
    }

    [Test]
    public void A_backend_that_never_gets_ready_is_asked_all_the_same()
    {
        WriteDataFile("backend.json", "{ \"available\": false }");
        StartServices();

        Assert.That(AskForTime(), Is.Not.Null);
        Assert.That(World.Clock.Now, Is.GreaterThan(10));
        ExpectReport("unavailable on this device");
    }

    [TestCase("2030-05-06T14:05:09Z", "Hue", "05/06/2030 02:05:09")]
    [TestCase("2030-05-06T21:05:09+07:00", "Hue", "05/06/2030 02:05:09")]
    [TestCase("05/06/2030 14:05:09", "", "05/06/2030 02:05:09")]
    [TestCase("soon", "Hue", null)]
    [TestCase("2030-05-06T14:05:09Z", null, null)]
    public void Only_a_whole_answer_counts_and_its_time_is_read_as_UTC(string time, string? city, string? shown)
    {
        var answer = new CloudMap { ["datetime"] = time, ["country"] = "VN" };
        if (city != null)
            answer["city"] = city;
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.TimeFunction, _ => new(answer));
        StartServices();

        Assert.That(AskForTime(), shown != null ? Is.Not.Null : Is.Null);
        Assert.That(TimeManager.IsSyncedTimeWithServer ? FirebaseFunc.Instance.TimeServerString : null, Is.EqualTo(shown));
    }

    FirebaseFunc.TimeAndRegion? AskForTime(float atMost = 11)
    {
        List<FirebaseFunc.TimeAndRegion?> answers = [];
        FirebaseFunc.Instance.GetCurrTimeServer(answers.Add);
        Player.StepUntil(() => answers.Count > 0, atMost);
        return answers.Single();
    }
}
