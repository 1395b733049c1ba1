namespace Lampway;

public static partial class ConfigStatics
{
    public const int REWARD_VIDEO_MAX_VIEW = 3;
    public const int REWARD_VIDEO_CRYSTAL_MINE_DECREASE_TIME = 7200;   // seconds that a video takes off an upgrade of the mine
}
