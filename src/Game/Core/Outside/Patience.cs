namespace Lampway;

/// <summary>Waits for something, such as a server's answer, but not forever. The limits count real seconds, even in a paused game.</summary>
public static class Patience
{
    public const float Seconds = 10;

    public static Wait ForBackend(float seconds = Seconds) => Until(() => Backend.IsReady, seconds);

    public static Wait Until(Func<bool> done, float seconds = Seconds)
    {
        var clock = World.Current.Clock;
        var limit = clock.RealNow + seconds;
        return Wait.Until(() => done() || clock.RealNow > limit);
    }

    /// <summary>Sends a request, and blocks taps until the answer has come or time is up. A later answer is ignored.</summary>
    /// <param name="none">The result if no answer comes.</param>
    /// <param name="answered">Called once, with the result.</param>
    public static void Ask<T>(Action<Action<T>> request, T none, Action<T> answered, float seconds = Seconds)
    {
        SceneManager.Instance.ShowLoading(alpha: 0, seconds);
        request(new Request<T>().Begin(answer =>
        {
            SceneManager.Instance.HideLoading();
            answered(answer);
        }, none, seconds));
    }
}
