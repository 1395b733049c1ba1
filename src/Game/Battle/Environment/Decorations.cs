namespace Lampway;

/// <summary>Plays an animation clip of a figure now and then. Belongs on a child of the figure's object.</summary>
public abstract class Decoration : Component
{
    Action Play => field ??= PlayNow;

    protected Puppet Figure => field ??= Node.GetAbove<Puppet>()!;

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    protected abstract void PlayNow();

    /// <summary>Plays the figure's next clip after a random time. Replaces any earlier plan.</summary>
    protected void PlayWithin(float leastSeconds, float mostSeconds) => InvokeProxy.Iinvoke.Invoke(this, Play, World.Looks.Between(leastSeconds, mostSeconds));
}

/// <summary>Makes a figure on the map, such as a bubble of lava, play its clip now and then.</summary>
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

/// <summary>Makes a figure on the map play a random clip now and then, and at once when the player taps it.</summary>
public class EnvironmentAnimation : Decoration, ITappable
{
    public List<string> animations = [];

    /// <summary>The most seconds from the start of one clip to that of the next. With 0, clips are only played by a tap.</summary>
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

    protected override IEnumerable<string> Mistakes() => animations.Count == 0 ? ["animations must name at least one clip"] : [];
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
