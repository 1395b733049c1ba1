namespace Lampway;

/// <summary>The rules of the tournament that are fixed in the code.</summary>
public static class TournamentConstants
{
    /// <summary>How many sessions make up a grand season.</summary>
    public const int NUMBER_SEASON_PER_GRAND_SEASON = 4;

    // Ids are counted from these numbers.
    public const int GRAND_SEASON_START_ID = 1000000, SEASON_START_ID = 0;

    [Kept] public const int MAX_LEVEL_HEROES_BUFF = 6;
}
