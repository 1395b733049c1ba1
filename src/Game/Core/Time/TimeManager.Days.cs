namespace Lampway;

// When days and weeks end. What is named Get… counts in game days, which a test build can shorten. A day's end is its last second, and the day is over after
// it. A week ends when Monday begins.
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

    /// <summary>The last second of today, or of the day that is this many days later.</summary>
    public static long GetEndTimeOfDaySeconds(int day = 0) => InGameDays(Now, LastMomentOf) + day * LockScene.Instance.TimeOfDaySeconds;

    public static long GetEndTimeOfDaySecondsRemain() => GetEndTimeOfDaySeconds() - NowInSeconds;

    public static long GetEndTimeOfWeekSeconds() => InGameDays(Now, static now => Next(DayOfWeek.Monday, now));

    /// <summary>The end of the week by the player's own calendar, in which weeks begin on Sunday.</summary>
    [Kept] public static long GetEndTimeOfWeekSecondsLocal() => InGameDays(NowLocal, static _ => Next(DayOfWeek.Sunday, DeviceLocalNow));

    static DateTime LastMomentOf(DateTime day) => day.Date.AddDays(1).AddMilliseconds(-1);

    static DateTime Next(DayOfWeek weekday, DateTime after) => after.Date.AddDays(DaysOfWeek - (after.DayOfWeek - weekday + DaysOfWeek) % DaysOfWeek);

    /// <summary>Converts a real moment to game days. Uses whole numbers, because a rounded fraction could end a day a second early.</summary>
    static long InGameDays(DateTime now, Func<DateTime, DateTime> momentFrom)
    {
        var realSeconds = ToSeconds(momentFrom(now)) - ToSeconds(now);
        return ToSeconds(now) + realSeconds * LockScene.Instance.TimeOfDaySeconds / TIME_SECONDS_OF_DAY;
    }
}
