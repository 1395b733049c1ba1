namespace Lampway;

/// <summary>The rules of the tournament that neither a table nor the server changes.</summary>
public static class TournamentConstants
{
    public const int MAX_LEVEL_HEROES_BUFF = 6;
}
