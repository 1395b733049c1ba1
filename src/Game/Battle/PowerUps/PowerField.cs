namespace Lampway;

/// <summary>An area that a power-up, or a frost flower on the map, puts on the ground. Its picture fades when its time is over.</summary>
public abstract class PowerField : AreaBullet
{
    const float FadeSeconds = .5f;

    public Group look = null!;
    public SoundClip? opens, ends;

    Action End => field ??= SoundEnd;

    protected void LastFor(float seconds)
    {
        World.Tweens.Stop(look);
        look.alpha = 1;
        look.FadeTo(0, FadeSeconds).Delay(seconds);
        SoundManager.Instance.PlaySound(opens);
        if (ends != null)
            After(seconds, End);
        PushBulletToPool(seconds + FadeSeconds);
    }

    void SoundEnd() => SoundManager.Instance.PlaySound(ends);
}
