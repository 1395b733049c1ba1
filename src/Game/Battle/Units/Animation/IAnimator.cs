namespace Lampway;

/// <summary>Plays a unit's clips by name, whatever it is drawn with.</summary>
public interface IAnimator
{
    [Kept] bool IsVisible { get; }

    /// <summary>True looks to the right.</summary>
    void SetFlip(bool isFlip);
    [Kept] void SetVisible(bool isVisible);

    /// <summary>For the attacks that begin from now on.</summary>
    void SetAttackAnimationSpeed(float ratio);

    /// <param name="animEnd">What follows it, if anything.</param>
    void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false);

    /// <summary>Calls back once, at its first end, unless another clip replaces it before.</summary>
    void SetAnimationCallback(string animationName, bool loop, Action? callback);

    /// <summary>On another track, over the main clip.</summary>
    [Kept] void SetMixAnimation(string animationName, bool loop, int trackIndex);
    [Kept] void ClearMixAnimation(int trackIndex);

    bool IsAnimating(params ReadOnlySpan<string> names);

    /// <summary>Seconds; 0 for a clip that it doesn't have.</summary>
    float GetAnimationLength(string animationName);

    // The events that clips raise.
    void SubscribeAnimationEvent(Action callback, string eventName);
    void UnsubscribeAnimationEvent(Action callback, string eventName);
    [Kept] void CallbackAnimationEvent(string eventName);

    // A second set of names, which only code raises.
    [Kept] void SubscribePlayAnimationCallackEvent(Action callback, string eventName);
    [Kept] void UnsubscribePlayAnimationCallackEvent(Action callback, string eventName);
    [Kept] void CallbackPlayAnimationEvent(string eventName);
}

/// <summary>Who listens to which name.</summary>
public sealed class AnimationEvent
{
    readonly Dictionary<string, Signal> _eventDict = [];

    /// <summary>Whoever listens already only moves to the end.</summary>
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
