namespace Lampway;

/// <summary>Waits for the world outside, but not for ever. Its limits hold in a paused game, too.</summary>
public static class Patience
{
    public const float Seconds = 10;

    public static Wait ForBackend(float seconds = Seconds) => Until(() => SocialManager.Instance.analytics.FirebaseInitialized, seconds);

    public static Wait Until(Func<bool> done, float seconds = Seconds)
    {
        var clock = World.Current.Clock;
        var limit = clock.RealNow + seconds;
        return Wait.Until(() => done() || clock.RealNow > limit);
    }
}
