namespace Lampway;

/// <summary>The rules of the tournament that neither a table nor the server changes.</summary>
public static class TournamentConstants
{
    /// <summary>So many sessions make a grand season.</summary>
    public const int NUMBER_SEASON_PER_GRAND_SEASON = 4;

    // Ids count on from here.
    public const int GRAND_SEASON_START_ID = 1000000, SEASON_START_ID = 0;

    [Kept] public const int MAX_LEVEL_HEROES_BUFF = 6;
}
