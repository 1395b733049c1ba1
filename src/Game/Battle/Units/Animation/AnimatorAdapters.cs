/*
 * Turns requests for clips by name into calls on a unit's figure, and passes the figure's events
 * back to listeners. The abstract base holds two separate listener tables and the flags for
 * direction and visibility. The subclasses do the playing, one on a Puppet and one on a
 * StateAnimator. With a Puppet, events come from the clips through Happened and reach the
 * listeners by event name. With a StateAnimator, SetAnimation itself raises the clip's name. An
 * attack speed for a Puppet must be set before the attack clip starts, because it is read only
 * then.
 */
using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>What both ways of animating a unit have in common: their listeners, where the unit looks, and whether it is shown.</summary>
public abstract class AnimatorAdapter : Component, IAnimator
{
    readonly AnimationEvent _animationEvent = new(), _playAnimationEvent = new();

    public bool IsVisible { get; private set; }
    [Kept] public bool IsFlip { get; private set; }

    public virtual void SetFlip(bool isFlip) => IsFlip = isFlip;
    public virtual void SetVisible(bool isVisible) => IsVisible = isVisible;

    public abstract void SetAttackAnimationSpeed(float ratio);
    public abstract void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false);
    public abstract bool IsAnimating(params ReadOnlySpan<string> names);
    public abstract float GetAnimationLength(string animationName);

    // SetAnimationCallback and the two MixAnimation methods do nothing by default: only a jointed figure has tracks, and reports a clip's end.
    public virtual void SetAnimationCallback(string animationName, bool loop, Action? callback) { }
    public virtual void SetMixAnimation(string animationName, bool loop, int trackIndex) { }
    public virtual void ClearMixAnimation(int trackIndex) { }

    public void SubscribeAnimationEvent(Action callback, string eventName) => _animationEvent.RegisterListenAnimationCallackEvent(callback, eventName);
    public void UnsubscribeAnimationEvent(Action callback, string eventName) => _animationEvent.IgnoreAnimationCallackEvent(callback, eventName);
    public void CallbackAnimationEvent(string eventName) => _animationEvent.CallbackAnimationEvent(eventName);
    public void SubscribePlayAnimationCallackEvent(Action callback, string eventName) => _playAnimationEvent.RegisterListenAnimationCallackEvent(callback, eventName);
    public void UnsubscribePlayAnimationCallackEvent(Action callback, string eventName) => _playAnimationEvent.IgnoreAnimationCallackEvent(callback, eventName);
    public void CallbackPlayAnimationEvent(string eventName) => _playAnimationEvent.CallbackAnimationEvent(eventName);
}

/// <summary>Animates a jointed figure. <see cref="SetAttackAnimationSpeed"/> only changes the speed of its attack clips.</summary>
public class SkeletonAnimatorAdapter : AnimatorAdapter
{
    static readonly IReadOnlyList<string> Attacks =
    [
        ATTACK_MELEE_NAME, ATTACK_MELEE1_NAME, ATTACK_MELEE2_NAME, ATTACK_MELEE3_NAME, ATTACK_RANGE1_NAME, ATTACK_RANGE2_NAME, ATTACK_RANGE3_NAME,
        ATTACK_RANGE1_90_NAME, ATTACK_RANGE2_90_NAME, ATTACK_RANGE3_90_NAME,
    ];

    public Puppet animator = null!;
    public int trackIdDefault;

    /// <summary>
    /// The one callback that is still waiting. A further SetAnimationCallback replaces it, and
    /// passing null there drops it.
    /// </summary>
    Action? _onComplete;
    float _speed = 1;

    public virtual IReadOnlyList<string> AttackAnimationNames => Attacks;

    /// <summary>
    /// Created at the first use and then reused, so that playing a clip with a callback doesn't
    /// allocate a new delegate each time.
    /// </summary>
    Action OnComplete => field ??= CallBack;

    public override void Created() => animator.Happened += CallbackAnimationEvent;

    public override void SetFlip(bool isFlip)
    {
        base.SetFlip(isFlip);
        // Sets the sign of X and keeps its size, so repeated calls change nothing: from -0.8, true
        // gives 0.8 and false gives -0.8.
        animator.Node.Scale = animator.Node.Scale with { X = float.CopySign(animator.Node.Scale.X, isFlip ? 1 : -1) };
    }

    public override void SetVisible(bool isVisible) => base.SetVisible(animator.enabled = isVisible);

    /// <summary>
    /// Only stores the ratio. Play applies it to the next attack clip, while one that is already
    /// running keeps its speed.
    /// </summary>
    public override void SetAttackAnimationSpeed(float ratio) => _speed = ratio;

    public override void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false)
    {
        Play(animationName, loop, trackIdDefault);
        // The following clip waits on the same track as the first. It doesn't pass through Play,
        // so the attack speed isn't applied to it, even if it is an attack clip.
        if (!string.IsNullOrEmpty(animEnd))
            animator.Queue(animEnd, loopAnimEnd, trackIdDefault);
    }

    public override void SetAnimationCallback(string animationName, bool loop, Action? callback)
    {
        _onComplete = callback;
        // Listens to this one playing of the clip, not to the whole figure, so the end of a clip
        // started by SetAnimation doesn't use up the callback.
        Play(animationName, loop, trackIdDefault).Completed += OnComplete;
    }

    /// <summary>
    /// Goes through Play as well, so an attack clip on another track also gets the attack speed.
    /// </summary>
    public override void SetMixAnimation(string animationName, bool loop, int trackIndex) => Play(animationName, loop, trackIndex);
    public override void ClearMixAnimation(int trackIndex) => animator.Clear(trackIndex);
    /// <summary>
    /// Looks only at the default track. A clip that was mixed in on another track doesn't count,
    /// and an empty track gives false.
    /// </summary>
    public override bool IsAnimating(params ReadOnlySpan<string> names) => animator.Now(trackIdDefault) is { } playing && names.Contains(playing.Clip);
    /// <summary>
    /// The attack speed isn't figured in: at a ratio of 2, this still returns the same length as at
    /// 1.
    /// </summary>
    public override float GetAnimationLength(string animationName) => animator.Clips.Contains(animationName) ? animator.LengthOf(animationName) : 0;

    Playing Play(string clip, bool loop, int track)
    {
        var playing = animator.Play(clip, loop, track);
        // Asks the virtual property and not the static list, so that a subclass can name other
        // attack clips. Clips outside the list keep the speed with which the figure started them.
        if (AttackAnimationNames.Contains(clip))
            playing.Speed = _speed;
        return playing;
    }

    void CallBack()
    {
        var callback = _onComplete;
        // Emptied before the call, because the callback may itself call SetAnimationCallback, and
        // clearing afterwards would wipe out the new one. It also makes later rounds of a looping
        // clip call nothing.
        _onComplete = null;
        callback?.Invoke();
    }
}

[Kept] public class AldrychMinionSkeletonAnimatorAdapter : SkeletonAnimatorAdapter;

/// <summary>Animates flat pictures, which change from state to state. Listeners to a clip are called when it begins. Not used.</summary>
[Kept]
public class FrameAnimatorAdapter : AnimatorAdapter
{
    public StateAnimator animator = null!;
    public Sprite? myRenderer;

    public override void SetFlip(bool isFlip)
    {
        base.SetFlip(isFlip);
        myRenderer?.flipX = isFlip;
    }

    public override void SetVisible(bool isVisible)
    {
        base.SetVisible(isVisible);
        myRenderer?.enabled = isVisible;
    }

    public override void SetAttackAnimationSpeed(float ratio) => animator.Set(ATTACK_SPEED, ratio);

    /// <summary>
    /// Only the name counts here. The loop flag and the following clip are ignored, so what comes
    /// after the clip is up to the animator's own states.
    /// </summary>
    public override void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false)
    {
        // This must be a trigger. A flag of that name would stay set, and start the clip again whenever it ends.
        animator.Fire(animationName);
        CallbackAnimationEvent(animationName);
    }

    public override bool IsAnimating(params ReadOnlySpan<string> names)
    {
        // One match is enough, and without any names the answer is false.
        foreach (var name in names)
        {
            if (animator.IsIn(name))
                return true;
        }
        return false;
    }

    public override float GetAnimationLength(string animationName) => animator.Clips.Contains(animationName) ? animator.LengthOf(animationName) : 0;
}
