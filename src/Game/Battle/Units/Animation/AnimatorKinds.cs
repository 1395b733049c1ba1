/*
 * Chooses which clip a unit plays for resting, melee blows, shots and skills. AnimationName is
 * worked out at each reading, and ClipName.For switches to the version from behind while the owner
 * is down. Animate hands that name to the unit's animator, looped for idle clips and once for
 * actions. Shots and skills also line up the idle clip behind them, but blows don't. Classes with
 * several numbered clips list them in Variants, from which ActionAnimator subscribes to events and
 * finds the longest duration.
 */
using static Lampway.AnimationConstants;

namespace Lampway;

public abstract class AIdleAnimator : ClipAnimator, IIdleAnimator
{
    protected static readonly ClipName Idle = new(IDLE_NAME), FirstIdle = new(IDLE0_NAME);

    public override void Animate() => Animator?.SetAnimation(AnimationName, loop: true);

    public virtual void Stop() { }
}

public class PlainIdleAnimator : AIdleAnimator
{
    public override string AnimationName => FirstIdle.For(Owner);
}

public class NormalIdleAnimator : PlainIdleAnimator
{
    public override string AnimationName => Idle.For(Owner);
}

/// <summary>Rests in a clip of the template's choice, which follows no attack by itself.</summary>
public class IdleFlipableAnimator : AIdleAnimator
{
    public string idleName = "";

    public override string AnimationName => "";

    /// <summary>
    /// A name chosen in the template is played exactly as written. Only the fallback goes through
    /// For and so depends on whether the owner is down.
    /// </summary>
    public override void Animate() => Animator?.SetAnimation(idleName != "" ? idleName : FirstIdle.For(Owner), loop: true);

    public override void Stop() => InvokeProxy.Iinvoke.CancelInvoke(this);
}

public abstract class AMeleeAttackAnimator : ActionAnimator, IMeleeAttackAnimator
{
    /// <summary>
    /// The place in the array is the number in the clip's name, from 0 to 9, so Blows[1] is blow
    /// number 1.
    /// </summary>
    protected static readonly ImmutableArray<ClipName> Blows = ClipName.Numbered(MELEE_ATTACK_NAME_FORMAT);
}

public class PlainMeleeAttackAnimator : AMeleeAttackAnimator
{
    public override string AnimationName => Blows[1].For(Owner);
}

/// <summary>Any of so many blows.</summary>
public class RandomMeleeAttackAnimator : AMeleeAttackAnimator
{
    public int animations = 1;

    int _currentAnimationIndex;

    public override string AnimationName => Blows[_currentAnimationIndex].Plain;

    /// <summary>
    /// Skips number 0: with 3 animations, these are the blows 1, 2 and 3. Nine at most fit behind
    /// place 0, which is the limit that Mistakes checks.
    /// </summary>
    protected override ReadOnlySpan<ClipName> Variants => Blows.AsSpan(1, animations);

    public override void Animate()
    {
        // Must be drawn before the base plays, because AnimationName reads this index.
        _currentAnimationIndex = RandomUtils.Range(1, animations + 1);
        base.Animate();
    }

    protected override IEnumerable<string> Mistakes() => MistakesInCount(animations);
}

public abstract class ARangedAttackAnimator : ActionAnimator, IRangedAttackAnimator
{
    protected static readonly ImmutableArray<ClipName> Shots = ClipName.Numbered(ATTACK_RANGE_NAME_FORMAT);

    /// <summary>Without one, no shot would ever leave.</summary>
    protected override IAnimator? Animator
    {
        get
        {
            // Logged once only, because this getter is read for each clip name and each attack.
            // Callers still get null and then skip the call.
            if (base.Animator == null)
                Log.Once(Severity.Error, $"animator is null: {Node.Name}");
            return base.Animator;
        }
    }
}

public class PlainRangedAttackAnimator : ARangedAttackAnimator
{
    public override string AnimationName => Shots[1].For(Owner);

    public override void Animate() => AnimateThenIdle();
}

public class GolemRangedAttackAnimator : PlainRangedAttackAnimator
{
    static readonly ClipName Throw = new(ATTACK_RANGE_NAME);

    public override string AnimationName => Throw.For(Owner);
}

/// <summary>So many shots, each in its turn.</summary>
public class RangedAttackSequentiallyAnimator : ARangedAttackAnimator
{
    public int animations = 1;

    /// <summary>
    /// 0 until the first shot, then from 1 to the number of animations.
    /// </summary>
    public int CurrentAnimationIndex { get; private set; }

    public override string AnimationName => Shots[CurrentAnimationIndex].For(Owner);

    protected override ReadOnlySpan<ClipName> Variants => Shots.AsSpan(1, animations);

    public override void Animate()
    {
        // With 3 animations the index goes 0, 1, 2, 3 and then back to 1. The count must be at
        // least 1, since a remainder by 0 throws.
        CurrentAnimationIndex = CurrentAnimationIndex % animations + 1;
        AnimateThenIdle();
    }

    protected override IEnumerable<string> Mistakes() => MistakesInCount(animations);
}

public abstract class ASkillAnimator(string clip) : ActionAnimator, ISkillAnimator
{
    /// <summary>Whether the figure has this clip with _90 too.</summary>
    public bool hasFaceDown = true;

    readonly ClipName _clip = new(clip);

    /// <summary>
    /// Without a version from behind, For gets null instead of the owner and returns the plain
    /// name, even while the unit is down.
    /// </summary>
    public override string AnimationName => _clip.For(hasFaceDown ? Owner : null);

    public override void Animate() => AnimateThenIdle();
}

public class Skill0Animator() : ASkillAnimator(SKILL0_NAME);
public class Skill1Animator() : ASkillAnimator(SKILL1_NAME);
public class Skill2Animator() : ASkillAnimator(SKILL2_NAME);
