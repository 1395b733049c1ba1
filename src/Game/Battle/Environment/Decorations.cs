namespace Lampway;

/// <summary>Plays a clip of a figure now and then. Belongs on an object below that figure.</summary>
public abstract class Decoration : Component
{
    Action Play => field ??= PlayNow;

    protected Puppet Figure => field ??= Node.GetAbove<Puppet>()!;

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    protected abstract void PlayNow();

    /// <summary>Plays the next clip after a random time. Replaces any earlier plan.</summary>
    protected void PlayWithin(float leastSeconds, float mostSeconds) => InvokeProxy.Iinvoke.Invoke(this, Play, World.Looks.Between(leastSeconds, mostSeconds));
}

/// <summary>A flame that flares up now and then.</summary>
public class IgniteEnvironment : Decoration
{
    public float timeRandomMin, timeRandomMax;

    public override void Activated()
    {
        if (timeRandomMin > timeRandomMax || timeRandomMax == 0)
            Log.Error("[Evenironment] setup fail");
        else
            PlayWithin(timeRandomMin, timeRandomMax);
    }

    protected override void PlayNow()
    {
        Figure.Play(AnimationConstants.IDLE);
        PlayWithin(timeRandomMin, timeRandomMax);
    }
}

/// <summary>Plays one of its clips now and then, and at once when it is tapped.</summary>
public class EnvironmentAnimation : Decoration, ITappable
{
    public List<string> animations = [];

    /// <summary>The longest time until the next clip, in seconds. With 0, clips are only played by a tap.</summary>
    public float timeRandom = 20;
    public SoundClip? tapped;

    public override void Activated()
    {
        if (timeRandom > 0)
            PlayWithin(0, timeRandom);
    }

    public void OnPressed()
    {
        SoundManager.Play(tapped);
        PlayNow();
    }

    protected override void PlayNow()
    {
        Figure.Play(animations[World.Looks.Next(animations.Count)]);
        if (timeRandom > 0)
            PlayWithin(0, timeRandom);
    }

    protected override IEnumerable<string> Mistakes() => animations.Count == 0 ? ["it needs a clip in animations"] : [];
}

/// <summary>A sheep that grazes, and hops when it is tapped.</summary>
public class Sheep : Decoration, ITappable
{
    const string Hop = "attack";

    public float min = 3, max = 10;
    public SoundClip? tapped;

    public override void Activated() => PlayWithin(min, max);

    public void OnPressed()
    {
        SoundManager.Play(tapped);
        Figure.Play(Hop);
    }

    protected override void PlayNow()
    {
        Figure.Play(AnimationConstants.IDLE);
        PlayWithin(min, max);
    }
}
