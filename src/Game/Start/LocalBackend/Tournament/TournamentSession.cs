namespace Lampway;

/// <summary>
/// One session of the tournament, which players know as a season. The player's first has the number 0; only rivals played those before. Times are the
/// server's, in UTC.
/// </summary>
public readonly record struct TournamentSession(int Number, DateTime Began)
{
    /// <summary>How long the player has for a session.</summary>
    public const int Days = 3;

    /// <summary>How many days earlier than the player the rivals begin a session. So the player finds some who have already scored.</summary>
    public const int DaysBefore = 1;

    /// <summary>How many of the tournament's maps, from the first on, are for newcomers.</summary>
    const int MapsForNewcomers = 2;

    const int PerGrand = TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON;

    public string Id => $"{TournamentConstants.SEASON_START_ID + Number}";
    public string GrandId => $"{TournamentConstants.GRAND_SEASON_START_ID + GrandNumber}";

    /// <summary>The session's place in its grand season, which is a series of sessions, from 1.</summary>
    public int Count => Number - GrandNumber * PerGrand + 1;

    public DateTime PlayerCame => Began.AddDays(DaysBefore);
    public DateTime Ends => PlayerCame.AddDays(Days);

    /// <summary>The session's map. Those for newcomers only come in the player's first sessions; in all others, the harder ones take turns.</summary>
    public int Map
    {
        get
        {
            var maps = GamePlayUtils.TournamentMaps;
            if (Number >= 0 && Number < MapsForNewcomers)
                return maps[Number];

            // The remainder is negative for sessions that only rivals played.
            var harder = maps.Count - MapsForNewcomers;
            return maps[MapsForNewcomers + ((Number - MapsForNewcomers) % harder + harder) % harder];
        }
    }

    int GrandNumber => (int)Math.Floor((double)Number / PerGrand);

    public string GroupOf(int band) => $"{Id}-{band}";

    /// <summary>The session that many places before this one, as if each had begun when the one before it ended.</summary>
    public TournamentSession Earlier(int sessions) => new(Number - sessions, Began.AddDays(-sessions * (DaysBefore + Days)));
}
