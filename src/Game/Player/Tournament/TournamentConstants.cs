namespace Lampway;

/// <summary>Rules of the tournament that are fixed in the code.</summary>
public static class TournamentConstants
{
    /// <summary>How many sessions make up a grand season.</summary>
    public const int NUMBER_SEASON_PER_GRAND_SEASON = 4;

    public const int GRAND_SEASON_START_ID = 1000000;   // the id of a player's first grand season; later ones count up from it
    public const int SEASON_START_ID = 0;               // the id of a player's first session; later ones count up from it

    [Kept] public const int MAX_LEVEL_HEROES_BUFF = 6;
}
