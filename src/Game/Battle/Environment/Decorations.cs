namespace Lampway;

/// <summary>Goes below a figure that does something now and then, and else keeps still.</summary>
public abstract class Decoration : Component
{
    Action Play => field ??= PlayNow;

    protected Puppet Figure => field ??= Node.GetAbove<Puppet>()!;

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    protected abstract void PlayNow();

    /// <summary>In place of any earlier plan.</summary>
    protected void PlayWithin(float leastSeconds, float mostSeconds) => InvokeProxy.Iinvoke.Invoke(this, Play, World.Looks.Between(leastSeconds, mostSeconds));
}

/// <summary>A flame that flares up.</summary>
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

/// <summary>Plays any of its clips, and at once if it is tapped.</summary>
public class EnvironmentAnimation : Decoration, ITappable
{
    public List<string> animations = [];

    /// <summary>The most seconds until the next one. With 0 it waits for taps.</summary>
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

/// <summary>It grazes, and hops when it is tapped.</summary>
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
