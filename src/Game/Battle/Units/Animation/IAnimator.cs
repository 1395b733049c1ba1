namespace Lampway;

/// <summary>Plays a unit's clips by name, whether it is drawn as a jointed figure or as flat pictures.</summary>
public interface IAnimator
{
    [Kept] bool IsVisible { get; }

    /// <summary>Turns the unit: true to the right, false to the left.</summary>
    void SetFlip(bool isFlip);
    [Kept] void SetVisible(bool isVisible);

    /// <summary>Sets the speed of the attack clips: 2 is twice as fast.</summary>
    void SetAttackAnimationSpeed(float ratio);

    /// <param name="animEnd">The clip that follows, if any.</param>
    void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false);

    /// <summary>Plays a clip and calls back once, at the end of its first round, unless another clip replaces it before.</summary>
    void SetAnimationCallback(string animationName, bool loop, Action? callback);

    /// <summary>Plays a clip over the main one, on the track with that number.</summary>
    [Kept] void SetMixAnimation(string animationName, bool loop, int trackIndex);
    [Kept] void ClearMixAnimation(int trackIndex);

    bool IsAnimating(params ReadOnlySpan<string> names);

    /// <summary>The length of a clip in seconds; 0 if there is no such clip.</summary>
    float GetAnimationLength(string animationName);

    /// <summary>Calls back whenever a clip raises the event with that name.</summary>
    void SubscribeAnimationEvent(Action callback, string eventName);
    void UnsubscribeAnimationEvent(Action callback, string eventName);
    [Kept] void CallbackAnimationEvent(string eventName);

    /// <summary>Like <see cref="SubscribeAnimationEvent"/>, but for a second set of events, which only code raises.</summary>
    [Kept] void SubscribePlayAnimationCallackEvent(Action callback, string eventName);
    [Kept] void UnsubscribePlayAnimationCallackEvent(Action callback, string eventName);
    [Kept] void CallbackPlayAnimationEvent(string eventName);
}

/// <summary>Stores the listeners to each event name.</summary>
public sealed class AnimationEvent
{
    readonly Dictionary<string, Signal> _eventDict = [];

    /// <summary>Adds a listener. One that is already there only moves to the end.</summary>
    public void RegisterListenAnimationCallackEvent(Action callback, string eventName)
    {
        if (!_eventDict.TryGetValue(eventName, out var signal))
            _eventDict[eventName] = signal = new();
        signal.PutLast(callback);
    }

    public void IgnoreAnimationCallackEvent(Action callback, string eventName)
    {
        if (_eventDict.TryGetValue(eventName, out var signal))
            signal -= callback;
    }

    public void CallbackAnimationEvent(string eventName) => _eventDict.GetValueOrDefault(eventName)?.Raise();
}
