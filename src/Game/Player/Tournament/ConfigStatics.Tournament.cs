namespace Lampway;

public static partial class ConfigStatics
{
    public const int TOURNAMENT_REQUIRED_MAP = 5, STAGE_UNLOCK_TOURNAMENT = 5;
    public const int TOURNAMENT_NAME_MIN_LENGTH = 4, TOURNAMENT_NAME_MAX_LENGTH = 20;
}
