using System.Globalization;

namespace Lampway;

// Converting times to numbers and texts
public static partial class TimeManager
{
    // A time's format with hours from 1 to 12, so 1 at night looks like 1 in the afternoon. Don't use such a time as a key.
    const string LongStamp = "yyyyMMddhhmmss";
    const int ShortHours = 3;

    public static long ToSeconds(DateTime dateTime) => DateTimeToSeconds(ToUtc(dateTime));

    public static long ToMiliseconds(DateTime dateTime) => (ToUtc(dateTime) - Jan1st1970).Ticks / TimeSpan.TicksPerMillisecond;

    [Kept] public static int ToDays(DateTime dateTime) => (ToUtc(dateTime) - Jan1st1970).Days;

    [Kept] public static int ToDays(long seconds) => DayFromTime(seconds);

    /// <summary>The seconds since 1970. Ignores the time zone.</summary>
    public static long DateTimeToSeconds(DateTime dateTime) => (dateTime - Jan1st1970).Ticks / TimeSpan.TicksPerSecond;

    public static DateTime ToDateTimeFromSeconds(long seconds) => Jan1st1970.AddSeconds(seconds);

    [Kept] public static DateTime ToDateTimeFromMiliseconds(long miliseconds) => Jan1st1970.AddMilliseconds(miliseconds);

    public static int DayFromTime(long seconds) => (int)(seconds / TIME_SECONDS_OF_DAY);

    [Kept] public static long FormatTimeToDays(DateTime dateTime) => long.Parse(dateTime.ToString("yyyyMMdd"));

    [Kept] public static long FormatTimeToSeconds(DateTime dateTime) => long.Parse(dateTime.ToString(LongStamp));

    /// <summary>Reads a time in the format of <see cref="LongStamp"/>. If that fails, logs an error and returns the current time.</summary>
    [Kept]
    public static DateTime ToDateTimeFromLongString(string? text)
    {
        if (DateTime.TryParseExact(text, LongStamp, null, DateTimeStyles.None, out var dateTime))
            return dateTime;

        Log.Error($"[Time] '{text}' is no time like {LongStamp}; it counts as now");
        return Now;
    }

    [Kept] public static string FormatSecondsToYYYYMMDD(long seconds) => ToDateTimeFromSeconds(seconds).ToString("yyyy-MM-dd");

    public static string FormatSecondsToHHMMSS(long duration) =>
        duration <= 0 ? "00:00:00" : $"{duration / 3600:00}:{duration / 60 % 60:00}:{duration % 60:00}";

    /// <summary>A duration in seconds as text, with days if there are any. <c>IsShort</c> is true for three hours or less.</summary>
    public static (string Text, bool IsShort) FormatByAutoDetect(long duration) => duration < TIME_SECONDS_OF_DAY
        ? (FormatSecondsToHHMMSS(duration), duration <= ShortHours * 3600)
        : ($"{DayFromTime(duration)}d {FormatSecondsToHHMMSS(duration % TIME_SECONDS_OF_DAY)}", false);

    /// <summary>A duration as text, with each number followed by the word given for it.</summary>
    public static string FormatSecondsToDDHHMMSS(long duration, string day, string hour, string minute, string second)
    {
        var format = State.Value.DurationFormat ??= LocalizeUtils.GetText(LocalizeKey.FIX_FORMAT_DD_HH_MM_SS);
        try
        {
            var time = TimeSpan.FromSeconds(duration);
            return string.Format(format, time.Days + day, time.Hours + hour, time.Minutes + minute, time.Seconds + second);
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException)
        {
            Log.Exception(error);
            return GlobalFunction.Format(format, 0, 0, 0, 0);
        }
    }

    static DateTime ToUtc(DateTime dateTime) =>
        DateTime.SpecifyKind(dateTime.Kind == DateTimeKind.Local ? dateTime - UtcOffset : dateTime, DateTimeKind.Utc);
}
