using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lampway;

/// <summary>Opens events that return every year. The schedule gives their first and last day; this class adds season and exact times.</summary>
public sealed class LocalEventCalendar(LocalBackend backend)
{
    const int DaysOfTrial = 14;       // in how many days an event ends that is open for a trial, not by the schedule
    const int DaysKeptAfterEnd = 7;   // how long the schedule still has an event that has ended, before it has that of the next year

    /// <summary>The numbers of events that are open now, whatever the schedule says, separated by spaces.</summary>
    public string OpenToday { get; set; } = backend.Settings.Text("openEvents") ?? "";

    DateTime Today => backend.Get<LocalTimeAndRegion>().Now.Date;

    /// <summary>Adds to events in the schedule when they start and end, and the number of their season, which is a year.</summary>
    /// <param name="schedule">The JSON text from the remote settings. If invalid, it is returned unchanged; its reader reports the mistake.</param>
    public string Fill(string schedule)
    {
        try
        {
            if (JsonNode.Parse(schedule, documentOptions: JsonSettings.Lenient)?["eventConfig"] is not JsonObject events)
                return schedule;

            foreach (var (_, entry) in events)
            {
                if (entry is JsonObject yearly && DayOf(yearly, "from") is { } from && DayOf(yearly, "until") is { } until)
                    Open(yearly, WindowOf(from, until));
            }
            foreach (var number in OpenToday.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                Open((JsonObject)(events[number] = new JsonObject { ["isLive"] = true }), (Today, Today.AddDays(DaysOfTrial)));
            return events.Root.ToJsonString();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return schedule;
        }
    }

    /// <summary>The event's dates: current ones, those that have just ended, or the next.</summary>
    (DateTime Start, DateTime End) WindowOf(DateTime from, DateTime until)
    {
        var days = (until < from ? until.AddYears(1) : until) - from;
        var start = from.AddYears(Today.Year - 1 - from.Year);
        while (start + days + TimeSpan.FromDays(1 + DaysKeptAfterEnd) <= Today)
            start = start.AddYears(1);
        return (start, start + days + TimeSpan.FromDays(1));
    }

    /// <summary>Sets an event's season and times. The season is the year in which it begins.</summary>
    static void Open(JsonObject entry, (DateTime Start, DateTime End) window)
    {
        entry["seasionId"] = window.Start.Year;
        entry["startTime"] = SecondsOf(window.Start);
        entry["endTime"] = SecondsOf(window.End);
    }

    static long SecondsOf(DateTime day) => (long)(day - DateTime.UnixEpoch).TotalSeconds;

    static DateTime? DayOf(JsonObject entry, string name) =>
        DateTime.TryParseExact((string?)entry[name], "MM-dd", null, DateTimeStyles.None, out var day) ? day : null;
}
