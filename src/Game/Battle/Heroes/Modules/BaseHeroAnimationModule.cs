namespace Lampway;

/// <summary>Plays the clips of a hero's body. Their events come through his <see cref="BaseUnit.onTriggerAnimation"/>.</summary>
public sealed class BaseHeroAnimationModule(BaseHero hero)
{
    /// <summary>Ice stops his clips, but only for a while.</summary>
    const float SlowestSpeed = 0.25f;

    /// <summary>He is in the middle of a blow, a shot or a cast.</summary>
    public bool IsBusy => Figure?.Now() is { Loop: false } playing && playing.Time < playing.Length;

    public bool IsIdle => Figure?.Now()?.Clip == IdleClip;

    /// <summary>None for a hero who is only numbers.</summary>
    Puppet? Figure => hero.myAnimSkeleton is { Clips.Count: > 0 } figure ? figure : null;

    float Pace => Math.Clamp(hero.GetAnimationSpeed(), SlowestSpeed, 1);

    string IdleClip => hero.GetAnimationName(AnimationType.IDLE);

    /// <summary>How long that clip takes him, as slowed as he is now.</summary>
    public float SecondsFor(string clip) => hero.GetDurationAnim(clip) / Pace;

    /// <summary>How long after its beginning that clip raises the event, likewise.</summary>
    public float SecondsTo(string happening, string clip) => (Figure?.SecondsTo(happening, clip) ?? 0) / Pace;

    /// <summary>If it plays already it goes on, so that he doesn't stumble at a second order.</summary>
    public void Loop(string clip)
    {
        if (Figure is { } figure && figure.Now()?.Clip != clip)
            figure.Play(clip, loop: true);
    }

    /// <summary>Then he stands idle.</summary>
    public void PlayOnce(string clip, float speed = 1)
    {
        Figure?.Play(clip).Speed = speed;
        Figure?.Queue(IdleClip, loop: true);
    }

    /// <summary>He keeps its last pose. Nobody hears of its end if another clip cuts it short.</summary>
    public void PlayAndHold(string clip, Action? onComplete = null)
    {
        if (Figure?.Play(clip) is { } playing && onComplete != null)
            playing.Completed += onComplete;
    }
}
