namespace Lampway;

public static partial class StartGameData
{
    public static partial bool IsPlayed => GameController.IsRunning;

    public static partial void LeaveNight() => GamePlayUtils.CutShort();
}
