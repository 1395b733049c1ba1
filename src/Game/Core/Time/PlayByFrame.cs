namespace Lampway;

/// <summary>Does things at certain frames of the clips that a figure plays on its first track. The figure is on its object or below it.</summary>
/// <typeparam name="TAction">Something that waits for its frame.</typeparam>
public abstract class PlayByFrame<TAction> : Component
{
    /// <summary>The clip that <see cref="PlayAnimationEffectByName"/> got last; empty if there was none.</summary>
    public string previewAnimation = "";

    readonly List<TAction> _queue = [];
    IEnumerable<Wait> _steps = null!;
    Routine _run;

    protected Puppet? Figure { get; private set; }

    /// <summary>For how many seconds of game time the clip's actions have been waiting, whatever the clip's speed.</summary>
    protected float SecondsElapsed { get; private set; }

    protected virtual Wait NextPass => Wait.NextTick;

    public override void Created()
    {
        _steps = PlayQueue();
        Figure = Node.GetBelow<Puppet>(inactive: true);
        Figure?.Began += StartAnimation;
    }

    public override void Destroyed() => Figure?.Began -= StartAnimation;

    /// <summary>Makes the actions of a clip wait for their frames. Drops those of an earlier clip that were still waiting.</summary>
    public void PlayAnimationEffectByName(string animName)
    {
        StopAnimationEffect();
        previewAnimation = animName;
        SecondsElapsed = 0;
        CreateQueueAction(animName, _queue);
        if (_queue.Count > 0 && IsActive)
            _run = Run(_steps);
    }

    public void StopAnimationEffect()
    {
        _run.Stop();
        _queue.Clear();
    }

    public override void Deactivated() => StopAnimationEffect();

    protected abstract void CreateQueueAction(string animName, List<TAction> queue);

    protected abstract bool IsDue(TAction action);

    protected abstract void Play(TAction action);

    protected void PlayWhatIsDue()
    {
        for (var i = 0; i < _queue.Count; i++)
        {
            var action = _queue[i];
            if (!IsDue(action))
                continue;

            _queue.RemoveAt(i--);
            Play(action);
        }
    }

    void StartAnimation(Playing clip)
    {
        if (clip.Track == 0 && IsActive)
            PlayAnimationEffectByName(clip.Clip);
    }

    IEnumerable<Wait> PlayQueue()
    {
        for (; _queue.Count > 0; SecondsElapsed += World.Clock.Delta)
        {
            PlayWhatIsDue();
            yield return NextPass;
        }
    }
}

/// <summary>Converts frames of clips to seconds. A clip has 30 per second, however often the game is drawn.</summary>
public static class Frames
{
    const float PerSecond = 30;

    public static float ToSeconds(int frames) => frames / PerSecond;
}
