namespace Lampway;

public static partial class ConfigStatics
{
    public const int MapTutorialId = 0;
    public const int SKIP_TUT_ID = 1000;   // reported to analytics as the step if the player skips the prologue
}
