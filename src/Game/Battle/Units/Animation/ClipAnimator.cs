namespace Lampway;

public interface IIdleAnimator
{
    void Animate();
    void Stop();
}

/// <summary>Plays something that takes a while, and in which a blow lands or a shot leaves.</summary>
public interface IActionAnimator
{
    string AnimationName { get; }
    void Animate();

    /// <summary>Seconds; of several clips, the longest.</summary>
    float GetAnimationDuration();

    /// <summary>The callback comes at the blow.</summary>
    void SubscribeAnimationEvent(Action callback);
    void UnsubscribeAnimationEvent(Action callback);
}

public interface IMeleeAttackAnimator : IActionAnimator;
public interface IRangedAttackAnimator : IActionAnimator;
public interface ISkillAnimator : IActionAnimator;

/// <summary>Chooses the clip for one thing that its unit does.</summary>
public abstract class ClipAnimator : Component
{
    /// <summary>Left out, the nearest unit above it.</summary>
    public BaseUnit? owner;

    public abstract string AnimationName { get; }

    /// <summary>Asked for by the unit's own creation, which may come before this one's.</summary>
    protected BaseUnit? Owner => owner ??= Node.GetAbove<BaseUnit>();

    protected virtual IAnimator? Animator => field ??= Node.GetBelow<IAnimator>();

    public abstract void Animate();
}

public abstract class ActionAnimator : ClipAnimator, IActionAnimator
{
    /// <summary>The clips that it takes turns with; without any it has only its <see cref="ClipAnimator.AnimationName"/>.</summary>
    protected virtual ReadOnlySpan<ClipName> Variants => [];

    public override void Animate() => Animator?.SetAnimation(AnimationName, loop: false);

    public float GetAnimationDuration()
    {
        var longest = 0f;
        for (var i = 0; i < NameCount; i++)
            longest = Math.Max(longest, Animator?.GetAnimationLength(NameAt(i)) ?? 0);
        return longest;
    }

    public void SubscribeAnimationEvent(Action callback)
    {
        for (var i = 0; i < NameCount; i++)
            Animator?.SubscribeAnimationEvent(callback, NameAt(i));
    }

    public void UnsubscribeAnimationEvent(Action callback)
    {
        for (var i = 0; i < NameCount; i++)
            Animator?.UnsubscribeAnimationEvent(callback, NameAt(i));
    }

    protected void AnimateThenIdle() =>
        Animator?.SetAnimation(AnimationName, loop: false, (Owner?.IdleAnimator as AIdleAnimator)?.AnimationName, loopAnimEnd: true);

    protected static IEnumerable<string> MistakesInCount(int animations) =>
        animations is >= 1 and <= ClipName.HighestNumber ? [] : [$"animations must be from 1 to {ClipName.HighestNumber}"];

    int NameCount => Math.Max(Variants.Length, 1);

    string NameAt(int place) => Variants.IsEmpty ? AnimationName : Variants[place].Plain;
}
