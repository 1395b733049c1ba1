using System.Globalization;

namespace Lampway;

/// <summary>The tournament's session, as the server publishes it.</summary>
public class CurrSessionModel
{
    public const string Folder = "session-grands", Path = $"{Folder}/curr-gs";

    /// <summary>A league each, but for the last, in which the highest three meet.</summary>
    public const int Groups = 6;

    public string sessionId { get; private set; } = "";

    /// <summary>The one before it.</summary>
    public string prevSessionId { get; private set; } = "";

    public string grandSessionId { get; private set; } = "";

    /// <summary>Results are accepted. One that has ended stays published until the player has his rewards.</summary>
    public bool isLiveSession { get; private set; }

    public DateTime startSession { get; private set; }
    public DateTime endSession { get; private set; }

    /// <summary>When the next one begins.</summary>
    public DateTime startWaitNewSession { get; private set; }

    /// <summary>Its number in the grand season, from 1.</summary>
    public int sessionCount { get; private set; }

    public int currentMapID { get; private set; }

    /// <summary>One more than the highest number of a map.</summary>
    public int totalMap { get; private set; }

    readonly string[] _groups = Enumerable.Repeat("", Groups).ToArray();

    /// <summary>What isn't there, or can't be read, stays as it was.</summary>
    public void SetData(DataSnapshot data)
    {
        sessionId = data.Text("sessionid") ?? sessionId;
        prevSessionId = data.Text("prevsessionid") ?? prevSessionId;
        grandSessionId = data.Text("gsid") ?? grandSessionId;
        isLiveSession = bool.TryParse(data.Text("live-session"), out var isLive) ? isLive : isLiveSession;
        startSession = Time("start-session", startSession);
        endSession = Time("end-session", endSession);
        startWaitNewSession = Time("time-wait", startWaitNewSession);
        sessionCount = data.Int("sessionCount", sessionCount);
        currentMapID = data.Int("map-id", currentMapID);
        totalMap = data.Int("total-map", totalMap);
        for (var group = 0; group < Groups; group++)
            _groups[group] = data.Text($"curr-group-{group}") ?? _groups[group];

        DateTime Time(string name, DateTime or) =>
            DateTime.TryParse(data.Text(name), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time) ? time : or;
    }

    /// <summary>That session has ended, and its rewards can still be reckoned.</summary>
    public bool IsOver(string session) => session != "" && (session == prevSessionId || (session == sessionId && !isLiveSession));

    /// <summary>The group in which that league fights.</summary>
    public string GroupByRank(int rank) => _groups[GroupOf(rank)];

    public static int GroupOf(int rank) => rank is > 0 and <= (int)RankType.King ? Math.Min(rank, Groups - 1) : 0;
}
