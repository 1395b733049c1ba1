/*
 * Tests how TimeManager tells the time and where it lets days and weeks end. Each test sets the
 * device's clock through Host.Utc or hands over a server time with TimeManager.Setup, then lets
 * time pass with Host.Sleep or Player.Step. Expected times are written as UTC text, which Utc and
 * Seconds convert, so results don't hang on the time zone of the machine that runs the tests.
 * Tests about the player's local time set Host.TimeZone themselves.
 */
namespace Lampway.Tests;

public class TimeManagerTests : GameTest
{
    [SetUp]
    public void ConfigureBuild() => World.Content.Template("Core/parts/buildconfiguration")!.Copy();

    /// <summary>
    /// Traces which source counts. A failed sync leaves the device's time in force, the first
    /// successful one sets 12:00, and a second one with another time changes nothing.
    /// </summary>
    [Test]
    public void Once_it_has_the_servers_time_it_follows_that_through_sleep_and_whatever_the_device_says()
    {
        SetDevice("2026-03-01 10:00:00");
        TimeManager.Setup(Utc("2020-01-01"), isSyncSuccess: false);
        Assert.That(TimeManager.Now, Is.EqualTo(Utc("2026-03-01 10:00:00")));

        TimeManager.Setup(Utc("2026-03-01 12:00:00"), isSyncSuccess: true);
        TimeManager.Setup(Utc("2020-01-01"), isSyncSuccess: true);
        Host.Sleep(TimeSpan.FromDays(3));
        // Only the device's clock jumps by this hour. NowInSeconds must not follow: 12:00:00 plus
        // 3 days and 2.5 seconds, cut to whole seconds, is 12:00:02, even with the time scale at
        // 0.
        Host.Utc += 3600;
        TimeManager.SetTimeScale(0);
        Player.Step(2.5f);

        Assert.That(TimeManager.NowInSeconds, Is.EqualTo(Seconds("2026-03-04 12:00:02")));
        Assert.That(TimeManager.NowInSecondsLocal, Is.EqualTo(Seconds("2026-03-04 13:00:02")));
    }

    [TestCase("2026-01-04 23:59:58", "2026-01-04 23:59:59", "2026-01-05", TestName = "Sunday night")]
    [TestCase("2026-01-05 00:00:00", "2026-01-05 23:59:59", "2026-01-12", TestName = "As Monday begins")]
    [TestCase("2026-12-31 12:00:00", "2026-12-31 23:59:59", "2027-01-04", TestName = "Across the year")]
    [TestCase("2028-02-28 06:00:00", "2028-02-28 23:59:59", "2028-03-06", TestName = "Across a leap day")]
    public void Days_end_before_midnight_and_weeks_on_Monday(string now, string dayEnd, string weekEnd)
    {
        // Nine hours ahead of UTC the player's date is often already the next one: Sunday 23:59:58
        // UTC is Monday 08:59:58 there. The expected ends are still those of the UTC day.
        Host.TimeZone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(9), null, null);
        SetDevice(now);

        // A day ends with its last second, 23:59:59, but a week with the first second of the next
        // Monday. A week that has just begun on a Monday ends 7 days later.
        Assert.That(TimeManager.GetEndTimeOfDaySeconds(), Is.EqualTo(Seconds(dayEnd)));
        Assert.That(TimeManager.GetEndTimeOfWeekSeconds(), Is.EqualTo(Seconds(weekEnd)));
        Assert.That(TimeManager.GetStartTimeOfDaySeconds(), Is.EqualTo(Seconds(now[..10])));
    }

    /// <summary>
    /// The sleep starts on a Thursday. After 40 days it is Tuesday 10 February, six Mondays later,
    /// and the week must end on the Monday after that day, not on the first one passed.
    /// </summary>
    [TestCase(1, "2026-01-02", "2026-01-05")]
    [TestCase(4, "2026-01-05", "2026-01-12")]
    [TestCase(40, "2026-02-10", "2026-02-16")]
    public void After_missed_days_the_ends_are_those_of_the_day_of_return(int days, string today, string weekEnd)
    {
        TimeManager.Setup(Utc("2026-01-01 12:00:00"), isSyncSuccess: true);

        Host.Sleep(TimeSpan.FromDays(days));

        // The end of the day still carries the date of that day, as it lies one second before
        // midnight.
        Assert.That(TimeManager.FormatSecondsToYYYYMMDD(TimeManager.GetEndTimeOfDaySeconds()), Is.EqualTo(today));
        Assert.That(TimeManager.GetEndTimeOfWeekSeconds(), Is.EqualTo(Seconds(weekEnd)));
    }

    /// <summary>
    /// At 17:59:59 a real day has 21600 seconds left until 23:59:59, a quarter of its 86400. A test
    /// day of 600 seconds likewise has a quarter left, 150, and the next one ends 600 later. A
    /// length of 0 or less means a real day.
    /// </summary>
    [TestCase(600, 150, 750)]
    [TestCase(0, 21600, 108000)]
    [TestCase(-5, 21600, 108000)]
    public void A_test_day_is_shorter_and_one_without_length_is_a_real_one(long length, long toToday, long toTomorrow)
    {
        SetDevice("2026-01-01 17:59:59");
        LockScene.Instance.SetTimeOfDay(length);

        Assert.That((TimeManager.GetEndTimeOfDaySecondsRemain(), TimeManager.GetEndTimeOfDaySeconds(1) - TimeManager.NowInSeconds), Is.EqualTo((toToday, toTomorrow)));
    }

    /// <summary>
    /// 23:00 UTC on 3 January is 06:00 on Sunday the 4th for this player. The local day ends at
    /// 23:59:59 there, 16:59:59 UTC. The local week ends as Sunday the 11th begins, not on a
    /// Monday.
    /// </summary>
    [Test]
    public void The_players_own_day_and_week_go_by_the_players_time_zone()
    {
        Host.TimeZone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(7), null, null);
        SetDevice("2026-01-03 23:00:00");

        Assert.That(TimeManager.ToSeconds(TimeManager.EndTimeOfDayLocal), Is.EqualTo(Seconds("2026-01-04 16:59:59")));
        Assert.That(TimeManager.GetEndTimeOfWeekSecondsLocal(), Is.EqualTo(Seconds("2026-01-10 17:00:00")));
    }

    /// <summary>
    /// The offset is the one in force at the time shown: 1 hour in January, 2 in July.
    /// </summary>
    [TestCase("2026-01-15 20:40:00", "21:40")]
    [TestCase("2026-07-15 20:40:00", "22:40")]
    public void A_time_is_shown_as_the_players_clock_showed_it_then(string time, string shown)
    {
        var (april, october) = (Begins(month: 4), Begins(month: 10));
        // The rule covers all years. CreateAdjustmentRule takes only dates without a time of day,
        // hence the Date of both bounds.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), april, october);
        Host.TimeZone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(1), null, null, null, [summer]);

        Assert.That(LocalizeUtils.TimeOfDay(Seconds(time)), Is.EqualTo(shown));

        static TimeZoneInfo.TransitionTime Begins(int month) => TimeZoneInfo.TransitionTime.CreateFixedDateRule(default, month, day: 1);
    }

    /// <summary>
    /// A negative duration reads as zero. Up to 3 hours, 10800 seconds included, count as short.
    /// Days appear once there is a whole one: 360061 is 4 days, 4 hours, 1 minute and 1 second.
    /// </summary>
    [TestCase(-3, "00:00:00", true)]
    [TestCase(10800, "03:00:00", true)]
    [TestCase(10801, "03:00:01", false)]
    [TestCase(86402, "1d 00:00:02", false)]
    [TestCase(360061, "4d 04:01:01", false)]
    public void A_duration_reads_as_a_countdown_that_is_the_same_in_all_languages(long seconds, string text, bool isShort)
    {
        BaseUser.Instance.SettingData.Language = LanguageType.de;
        Assert.That(TimeManager.FormatByAutoDetect(seconds), Is.EqualTo((text, isShort)));
    }

    [Test]
    public void A_stamp_that_is_none_counts_as_now()
    {
        Assert.That(TimeManager.ToDateTimeFromLongString("20260203040506"), Is.EqualTo(Utc("2026-02-03 04:05:06")));
        Assert.That(TimeManager.ToDateTimeFromLongString("soon"), Is.EqualTo(TimeManager.Now));
        ExpectReport("'soon'");
    }

    /// <summary>
    /// After 3.5 seconds 3 have been posted. Set back by 10, the clock needs 10 seconds to be at
    /// 3.5 again, and none is posted meanwhile. One more second brings the fourth.
    /// </summary>
    [Test]
    public void Seconds_are_posted_also_in_a_paused_game_and_not_while_a_clock_that_was_set_back_catches_up()
    {
        var seconds = 0;
        EventDispatcher.Instance.RegisterListener(EventID.NextOnlineSecond, (_, _) => seconds++);
        new Node("timer").Add<Timer>();
        TimeManager.SetTimeScale(0);

        Player.Step(3.5f);
        Host.Utc -= 10;
        Player.Step(10);
        Assert.That(seconds, Is.EqualTo(3));

        Player.Step(1);
        Assert.That(seconds, Is.EqualTo(4));
    }

    /// <summary>
    /// Parse leaves the kind unspecified, and DateTimeOffset would read that as the machine's local
    /// time. Marking it as UTC shifts nothing.
    /// </summary>
    static DateTime Utc(string time) => DateTime.SpecifyKind(DateTime.Parse(time), DateTimeKind.Utc);

    static long Seconds(string time) => new DateTimeOffset(Utc(time)).ToUnixTimeSeconds();

    void SetDevice(string time) => Host.Utc = Seconds(time);
}
