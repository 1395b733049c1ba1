namespace Lampway.Tests;

/// <summary>What a player does after asking for a video.</summary>
static class Videos
{
    public static bool IsOpen => SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.SPONSOR);

    /// <summary>Watches the video to its end, and waits for what comes after it.</summary>
    public static void Watch(Player player)
    {
        player.StepUntil(() => IsOpen, atMost: 1);
        player.StepUntil(() => !IsOpen, atMost: 12);
        player.Step(1);
    }

    public static void CloseEarly(Player player)
    {
        player.StepUntil(() => IsOpen, atMost: 1);
        player.Step(3);
        player.Press(Key.Escape);
        player.StepUntil(() => !IsOpen, atMost: 1);
        player.Step(1);
    }
}
