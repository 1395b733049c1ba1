namespace Lampway;

public static partial class ConfigStatics
{
    public const int CAMPAIGN_MAX_NUMBER_STAR = 3;   // the most stars that a player can win on each difficulty of a map
    [Kept] public const int REQUIRE_OPEN_WORLD_MAP_2 = 19;

    /// <summary>The settings keys of the place on the world map that was last in the middle of the window.</summary>
    public const string MAP_POS_X = "map_pos_x", MAP_POS_Y = "map_pos_y";

    [Kept] public const int TRIALHERO_MAXDAY = 14, TRIALHERO_MAXNUMBERPLAY = 2;
    [Kept] public const int SELECT_HERO_TRIAL_GALE = (int)HeroType.Gale, SELECT_HERO_TRIAL_LEVEL5 = 5;
}
