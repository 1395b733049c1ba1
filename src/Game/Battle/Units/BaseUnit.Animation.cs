using static Lampway.AnimationConstants;

namespace Lampway;

// How a unit is drawn and animated: its figure and clips. A method that needs a part which the unit lacks does nothing.
public partial class BaseUnit : IAnimator
{
    const string FromBehind = "_90";

    /// <summary>The unit's jointed figure. Null if the unit is drawn in another way, like towers.</summary>
    public Puppet? myAnimSkeleton;
    public StateAnimator? myAnim;
    public Sprite? myRenderer;
    public UnitClips clips = new();

    /// <summary>True if the unit looks to the right.</summary>
    public bool isFlip;

    /// <summary>True while a shooter who never walks, as on a tower, aims up the screen and is seen from behind. Never set for others.</summary>
    public bool isDown;
    [Authored] public float AttackAnimationSpeed = 1, MoveAnimationSpeed = 1;

    /// <summary>Raised with the name of each event that the clips of the unit's figure raise.</summary>
    public Signal<string> onTriggerAnimation = new();

    /// <summary>Raised with a clip's name by <see cref="SetAnimation"/> and <see cref="SetMixAnimation"/>, which heroes don't use.</summary>
    public Signal<string> onStartAnimation = new();

    readonly List<IAnimator> _animators = [];
    int _shots;

    public float AttackAnimationSpeedTimeScale { get; set; } = 1;
    public virtual bool IsFlip => isFlip;
    [Kept] public bool IsDown => isDown;
    public bool IsVisible { get; private set; }

    public IAnimator? Animator => field ??= FindAnimator();

    /// <summary>How the unit's figure is drawn, for example normally or frozen.</summary>
    public Look Look
    {
        get => myAnimSkeleton?.look ?? myRenderer?.look ?? Look.Normal;
        set
        {
            myAnimSkeleton?.look = value;
            myRenderer?.look = value;
        }
    }

    /// <summary>The light on the unit's figure, which is darker in the shade.</summary>
    public Color Light
    {
        get;
        set
        {
            field = value;
            myAnimSkeleton?.color = value with { A = myAnimSkeleton.color.A };
        }
    } = Color.White;

    /// <summary>Subscribes to events in the unit's clips, such as those at which its attacks hit.</summary>
    public virtual void RegisterAnimationEvents()
    {
        foreach (var name in (ReadOnlySpan<string>)[ATTACK_MELEE_NAME, ATTACK_MELEE1_NAME, ATTACK_MELEE2_NAME, ATTACK_MELEE3_NAME])
            SubscribeAnimationEvent(Attack, name);
    }

    public virtual void PlayIdleAnim() => SetAnimation(AsSeen(clips.idle), loop: true);

    [Kept]
    public virtual void PlayMeleeAttackAnim()
    {
        if (RandomUtils.Random(clips.melee) is { } blow)
            SetAnimation(AsSeen(blow), loop: false);
    }

    public virtual void SetAnimation(string animationName, bool loop, string? animEnd = null, bool loopAnimEnd = false)
    {
        if (Animator == null)
            return;

        onStartAnimation.Raise(animationName);
        Animator.SetAnimation(animationName, loop, animEnd, loopAnimEnd);
    }

    /// <summary>Plays a clip directly on the jointed figure. Attack clips aren't sped up, but slows still count. Not used.</summary>
    [Kept]
    public void SetSkeletonAnim(string name, bool loop, string? animEnd = null, bool loopAnimEnd = false)
    {
        if (myAnimSkeleton == null)
            return;

        myAnimSkeleton.Play(name, loop);
        onStartAnimation.Raise(name);
        if (!string.IsNullOrEmpty(animEnd))
            myAnimSkeleton.Queue(animEnd, loopAnimEnd);
    }

    /// <summary>Plays a clip over the main one, on the track with that number. Waits for the end of the clip that the track is playing.</summary>
    public void SetMixAnimation(string animationName, bool loop, int trackIndex)
    {
        if (myAnimSkeleton?.Queue(animationName, loop, trackIndex) != null)
            onStartAnimation.Raise(animationName);
    }

    public void ClearMixAnimation(int trackIndex) => myAnimSkeleton?.Clear(trackIndex);

    public bool IsSkeletonName(params ReadOnlySpan<string> names) => myAnimSkeleton?.Now() is { } playing && names.Contains(playing.Clip);

    /// <summary>Sets the speed of attack clips: 2 is twice as fast. Below 1, they play at the unit's usual speed.</summary>
    public void SetAttackAnimationSpeed(float ratio)
    {
        if (ratio == 0)
            myAnim?.Set(ATTACK_SPEED, AttackAnimationSpeed);
        if (myAnimSkeleton != null)
            AttackAnimationSpeedTimeScale = AttackAnimationSpeed * (ratio == 0 ? 1 : ratio);
        Animator?.SetAttackAnimationSpeed(ratio >= 1 ? ratio : AttackAnimationSpeed);
    }

    public float GetAnimationSpeed() => myAnimSkeleton?.speed ?? myAnim?.speed ?? 1;

    public virtual void SetAnimationSpeed(float v)
    {
        if (myAnimSkeleton != null)
            myAnimSkeleton.speed = v;
        else
            myAnim?.speed = v;
    }

    public void SetVisible(bool isVisible)
    {
        IsVisible = isVisible;
        myRenderer?.enabled = isVisible;
        myAnimSkeleton?.Node.Active = isVisible;
    }

    /// <summary>Turns the unit to that position. Unless overridden, mirrors the whole unit.</summary>
    public virtual void Flip(float positionX)
    {
        // Assumes that unmirrored figures look left, but those seen from behind right.
        var facesRight = Node.Scale.X < 0 != isDown;
        if (facesRight != positionX >= Position.X)
            Node.Scale *= new Vector2(-1, 1);
    }

    public virtual void SetFlip(bool isFlip)
    {
        this.isFlip = isFlip;
        Animator?.SetFlip(isFlip);
    }

    public bool IsAnimating(params ReadOnlySpan<string> names) => Animator?.IsAnimating(names) ?? false;
    public float GetAnimationLength(string animationName) => Animator?.GetAnimationLength(animationName) ?? 0;
    public void SetAnimationCallback(string animationName, bool loop, Action? callback) => Animator?.SetAnimationCallback(animationName, loop, callback);
    public void SubscribeAnimationEvent(Action callback, string eventName) => Animator?.SubscribeAnimationEvent(callback, eventName);
    public void UnsubscribeAnimationEvent(Action callback, string eventName) => Animator?.UnsubscribeAnimationEvent(callback, eventName);
    public void CallbackAnimationEvent(string eventName) => Animator?.CallbackAnimationEvent(eventName);
    public void SubscribePlayAnimationCallackEvent(Action callback, string eventName) => Animator?.SubscribePlayAnimationCallackEvent(callback, eventName);
    public void UnsubscribePlayAnimationCallackEvent(Action callback, string eventName) => Animator?.UnsubscribePlayAnimationCallackEvent(callback, eventName);
    public void CallbackPlayAnimationEvent(string eventName) => Animator?.CallbackPlayAnimationEvent(eventName);

    /// <summary>Plays a clip once, and then the idle clip.</summary>
    protected void PlayOnce(string clip) => SetAnimation(AsSeen(clip), loop: false, AsSeen(clips.idle), loopAnimEnd: true);

    protected string NextShot() => clips.range[_shots++ % clips.range.Count];

    /// <summary>The length of the longest of these clips, in seconds.</summary>
    protected float LongestOf(List<string> variants)
    {
        var longest = 0f;
        foreach (var clip in variants)
            longest = Math.Max(longest, GetAnimationLength(clip));
        return longest;
    }

    protected override IEnumerable<string> Mistakes() => myAnimSkeleton?.Node == Node ? ["its figure must be on an object below this one, because the game hides and mirrors that"] : [];

    /// <summary>Lists those of the clips that the unit's figure lacks, or that would never hit.</summary>
    /// <param name="hit">The beginning of the event's name at which these clips hit or shoot. Null if they don't.</param>
    protected IEnumerable<string> MistakesIn(IEnumerable<string> clips, string? hit = null)
    {
        // A figure that couldn't be read has no clips. It reports that itself.
        if (myAnimSkeleton is not { Clips.Count: > 0 } figure)
            yield break;

        foreach (var clip in clips)
        {
            if (!figure.Clips.Contains(clip))
                yield return $"its figure has no clip '{clip}'{Spelling.Hint(clip, figure.Clips)}";
            else if (hit != null && !figure.EventsOf(clip).Any(it => it.Name.StartsWith(hit)))
                yield return $"the clip '{clip}' has no event '{hit}', so it would never hurt anybody";
        }
    }

    /// <summary>Finds a clip's version from behind, if there is one and the unit has its back to the player. Otherwise the clip itself.</summary>
    string AsSeen(string clip)
    {
        if (!isDown || myAnimSkeleton is not { Clips: var all })
            return clip;

        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].EndsWith(FromBehind) && all[i].AsSpan(0, all[i].Length - FromBehind.Length).SequenceEqual(clip))
                return all[i];
        }
        return clip;
    }

    void ListenToFigure()
    {
        if (myAnimSkeleton != null)
            myAnimSkeleton.Happened += HandleTriggerEventAnimation;
        RegisterAnimationEvents();
    }

    void HandleTriggerEventAnimation(string name) => onTriggerAnimation.Raise(name);

    IAnimator? FindAnimator()
    {
        Node.GetAll(_animators);
        _animators.Remove(this);
        return _animators.Count > 0 ? _animators[^1] : null;
    }
}
