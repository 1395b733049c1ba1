namespace Lampway;

/// <summary>The game modes. `CHALLENGE` is the campaign on hell, its hardest difficulty.</summary>
public enum GameMode
{
    CAMPAIGN = 0,
    TOURNAMENT = 1,
    HERO_TRIAL = 3,
    DAILY_DUNGEON_TOPAZ = 4,
    CHALLENGE = 5,
    HALLOWEEN = 6,
    CHRISTMAS = 7,
    NEWYEAR = 8,
    NONE = 9,
}
