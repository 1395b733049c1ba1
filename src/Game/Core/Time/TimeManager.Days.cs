namespace Lampway;

// Where days and weeks end. Those named Get… are game days, which a test build may shorten. The end of a day is its last second, and
// it is over when that has passed; a week ends as Monday begins.
public static partial class TimeManager
{
    const int DaysOfWeek = 7;

    [Kept] public static DateTime StartTimeOfDay => Now.Date.AddMilliseconds(999);
    [Kept] public static long StartTimeOfDaySeconds => ToSeconds(StartTimeOfDay);
    public static DateTime EndTimeOfDay => LastMomentOf(Now);
    public static long EndTimeOfDaySeconds => ToSeconds(EndTimeOfDay);
    public static DateTime EndTimeOfDayLocal => LastMomentOf(DeviceLocalNow);

    [Kept] public static DateTime GetMidnightTime() => DateTime.SpecifyKind(Now.Date, DateTimeKind.Unspecified);

    [Kept] public static long GetStartTimeOfDaySeconds() => InGameDays(Now, static now => now.Date);

    /// <summary>The last second of today, or of the day that many later.</summary>
    public static long GetEndTimeOfDaySeconds(int day = 0) => InGameDays(Now, LastMomentOf) + day * LockScene.Instance.TimeOfDaySeconds;

    public static long GetEndTimeOfDaySecondsRemain() => GetEndTimeOfDaySeconds() - NowInSeconds;

    public static long GetEndTimeOfWeekSeconds() => InGameDays(Now, static now => Next(DayOfWeek.Monday, now));

    /// <summary>By the player's own calendar, whose weeks begin on Sunday.</summary>
    [Kept] public static long GetEndTimeOfWeekSecondsLocal() => InGameDays(NowLocal, static _ => Next(DayOfWeek.Sunday, DeviceLocalNow));

    static DateTime LastMomentOf(DateTime day) => day.Date.AddDays(1).AddMilliseconds(-1);

    static DateTime Next(DayOfWeek weekday, DateTime after) => after.Date.AddDays(DaysOfWeek - (after.DayOfWeek - weekday + DaysOfWeek) % DaysOfWeek);

    /// <summary>In whole numbers: a fraction that is rounded may end a day a second early.</summary>
    static long InGameDays(DateTime now, Func<DateTime, DateTime> momentFrom)
    {
        var realSeconds = ToSeconds(momentFrom(now)) - ToSeconds(now);
        return ToSeconds(now) + realSeconds * LockScene.Instance.TimeOfDaySeconds / TIME_SECONDS_OF_DAY;
    }
}
