namespace Lampway;

/// <summary>Waits for the world outside, but not for ever. Its limits hold in a paused game, too.</summary>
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

    /// <summary>Keeps all taps away until the answer is there. What comes later isn't heard any more.</summary>
    /// <param name="none">The answer if there is none.</param>
    /// <param name="answered">Runs once.</param>
    public static void Ask<T>(Action<Action<T>> request, T none, Action<T> answered, float seconds = Seconds)
    {
        World.Current.Run(Asking(), nameof(Patience));

        IEnumerable<Wait> Asking()
        {
            var answer = none;
            var hasCome = false;
            SceneManager.Instance.ShowLoading(alpha: 0, seconds);
            request(it =>
            {
                answer = it;
                hasCome = true;
            });
            yield return Until(() => hasCome, seconds);
            SceneManager.Instance.HideLoading();
            answered(answer);
        }
    }
}
