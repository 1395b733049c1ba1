using System.Globalization;

namespace Lampway;

/// <summary>The tournament's current session, as the server publishes it. It lasts some days, and players know it as a season.</summary>
public class CurrSessionModel
{
    public const string Folder = "session-grands", Path = $"{Folder}/curr-gs";

    /// <summary>How many groups of players a session has. Each league has its own, except for the highest three, which share the last.</summary>
    public const int Groups = 6;

    public string sessionId { get; private set; } = "";

    /// <summary>The id of the session before this one.</summary>
    public string prevSessionId { get; private set; } = "";

    public string grandSessionId { get; private set; } = "";

    /// <summary>True until the session has ended. After that, it stays published until the player has collected their rewards.</summary>
    public bool isLiveSession { get; private set; }

    public DateTime startSession { get; private set; }
    public DateTime endSession { get; private set; }

    /// <summary>The earliest time, in UTC, at which the next session can begin.</summary>
    public DateTime startWaitNewSession { get; private set; }

    /// <summary>The session's number within the grand season, from 1.</summary>
    public int sessionCount { get; private set; }

    public int currentMapID { get; private set; }

    /// <summary>The highest id of a map of the tournament, plus one.</summary>
    public int totalMap { get; private set; }

    readonly string[] _groups = Enumerable.Repeat("", Groups).ToArray();

    /// <summary>Reads the session from the database. Values that are missing or can't be read stay unchanged.</summary>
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

    /// <summary>True if that session has ended, and is the current one or the one before it, so its rewards can still be calculated.</summary>
    public bool IsOver(string session) => session != "" && (session == prevSessionId || (session == sessionId && !isLiveSession));

    /// <summary>The id of the group in which players of that league compete.</summary>
    public string GroupByRank(int rank) => _groups[GroupOf(rank)];

    public static int GroupOf(int rank) => rank is > 0 and <= (int)RankType.King ? Math.Min(rank, Groups - 1) : 0;
}
