namespace Lampway;

/// <summary>Waits for the world outside, but not for ever. The limits count on scaled time.</summary>
public static class Patience
{
    public const float Seconds = 10;

    public static Wait ForBackend(float seconds = Seconds) => Until(() => SocialManager.Instance.analytics.FirebaseInitialized, seconds);

    public static Wait Until(Func<bool> done, float seconds = Seconds)
    {
        var clock = World.Current.Clock;
        var limit = clock.Now + seconds;
        return Wait.Until(() => done() || clock.Now > limit);
    }
}
