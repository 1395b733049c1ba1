namespace Lampway;

public static partial class ConfigStatics
{
    public const int CAMPAIGN_MAX_NUMBER_STAR = 3;   // for each difficulty of a map
    [Kept] public const int REQUIRE_OPEN_WORLD_MAP_2 = 19;
    public const string MAP_POS_X = "map_pos_x", MAP_POS_Y = "map_pos_y";   // the settings keys of the world map's position when the player left it
    [Kept] public const int TRIALHERO_MAXDAY = 14, TRIALHERO_MAXNUMBERPLAY = 2;
    [Kept] public const int SELECT_HERO_TRIAL_GALE = (int)HeroType.Gale, SELECT_HERO_TRIAL_LEVEL5 = 5;
}
