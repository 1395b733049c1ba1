namespace Lampway;

// When days and weeks end, in UTC unless a name says Local. Here, methods named Get…Seconds… count in game days, which testers can shorten;
// everything else in real days. A day's end is its last second, and the day is over after it. A week ends when Monday begins.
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

    /// <summary>The last second of this game day, normally the UTC day, or of the one this many days later, in seconds since 1970.</summary>
    public static long GetEndTimeOfDaySeconds(int day = 0) => InGameDays(Now, LastMomentOf) + day * LockScene.Instance.TimeOfDaySeconds;

    public static long GetEndTimeOfDaySecondsRemain() => GetEndTimeOfDaySeconds() - NowInSeconds;

    public static long GetEndTimeOfWeekSeconds() => InGameDays(Now, static now => Next(DayOfWeek.Monday, now));

    /// <summary>The end of the week by the player's own clock, in seconds since 1970. Unlike other weeks, it ends when Sunday begins.</summary>
    [Kept] public static long GetEndTimeOfWeekSecondsLocal() => InGameDays(NowLocal, static _ => Next(DayOfWeek.Sunday, DeviceLocalNow));

    static DateTime LastMomentOf(DateTime day) => day.Date.AddDays(1).AddMilliseconds(-1);

    static DateTime Next(DayOfWeek weekday, DateTime after) => after.Date.AddDays(DaysOfWeek - (after.DayOfWeek - weekday + DaysOfWeek) % DaysOfWeek);

    /// <summary>
    /// When a moment such as the day's end comes, in seconds since 1970. If testers have shortened the day, the time until then is shorter by the
    /// same factor. Calculates with whole numbers, because a rounded fraction could end a day a second early.
    /// </summary>
    static long InGameDays(DateTime now, Func<DateTime, DateTime> momentFrom)
    {
        var realSeconds = ToSeconds(momentFrom(now)) - ToSeconds(now);
        return ToSeconds(now) + realSeconds * LockScene.Instance.TimeOfDaySeconds / TIME_SECONDS_OF_DAY;
    }
}
