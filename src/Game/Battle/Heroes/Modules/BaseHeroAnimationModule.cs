namespace Lampway;

/// <summary>Plays the clips of a hero's figure. Their events arrive through <see cref="BaseUnit.onTriggerAnimation"/>.</summary>
public sealed class BaseHeroAnimationModule(BaseHero hero)
{
    /// <summary>The lowest speed used to work out how long clips take. Ice stops them completely, but only for a while.</summary>
    const float SlowestSpeed = 0.25f;

    /// <summary>True while the hero plays a clip that ends, such as an attack or a skill.</summary>
    public bool IsBusy => Figure?.Now() is { Loop: false } playing && playing.Time < playing.Length;

    public bool IsIdle => Figure?.Now()?.Clip == IdleClip;

    /// <summary>The hero's figure. Null if he has none with clips.</summary>
    Puppet? Figure => hero.myAnimSkeleton is { Clips.Count: > 0 } figure ? figure : null;

    float Pace => Math.Clamp(hero.GetAnimationSpeed(), SlowestSpeed, 1);

    string IdleClip => hero.GetAnimationName(AnimationType.IDLE);

    /// <summary>How many seconds a clip takes. Longer while the hero is slowed.</summary>
    public float SecondsFor(string clip) => hero.GetDurationAnim(clip) / Pace;

    /// <summary>How many seconds after its beginning a clip raises that event; 0 if it never does. Longer while the hero is slowed.</summary>
    public float SecondsTo(string happening, string clip) => (Figure?.SecondsTo(happening, clip) ?? 0) / Pace;

    /// <summary>Plays a clip again and again. If it is playing already, it goes on, so that a second order doesn't restart it.</summary>
    public void Loop(string clip)
    {
        if (Figure is { } figure && figure.Now()?.Clip != clip)
            figure.Play(clip, loop: true);
    }

    /// <summary>Plays a clip once, at that many times its usual speed, and then the idle clip.</summary>
    public void PlayOnce(string clip, float speed = 1)
    {
        Figure?.Play(clip).Speed = speed;
        Figure?.Queue(IdleClip, loop: true);
    }

    /// <summary>Plays a clip and stays in its last pose. <paramref name="onComplete"/> isn't called if another clip interrupts it.</summary>
    public void PlayAndHold(string clip, Action? onComplete = null)
    {
        if (Figure?.Play(clip) is { } playing && onComplete != null)
            playing.Completed += onComplete;
    }
}
