namespace Lampway;

/// <summary>
/// The transitions of a scene. SHOW: it opens; SHOW_BACK: it comes back when a screen, not a popup, closes in front of it; HIDE: it closes;
/// HIDE_BACK: a screen, not a popup, covers it.
/// </summary>
public enum AnimType { NO_ANIM, SHOW, SHOW_BACK, HIDE, HIDE_BACK }

/// <summary>The transitions of a scene. They run on real time, so that popups can open over a paused battle.</summary>
public class SceneMotion : Component
{
    AnimType _state;
    double _beganAt;
    float _seconds;

    public virtual float TimeShow => 0;
    public virtual float TimeHide => 0;
    public virtual float TimeShowBack => 0;
    public virtual float TimeHideBack => 0;

    /// <summary>Plays the opening transition if there is no scene manager that would do it.</summary>
    public override void Started()
    {
        if (SceneManager.IsNull)
            PlayShow();
    }

    public override void Step()
    {
        if (_state == AnimType.NO_ANIM)
            return;

        var part = _seconds > 0 ? Math.Min(1, (float)(World.Clock.RealNow - _beganAt) / _seconds) : 1;
        Pose(_state, part);
        if (part == 1)
            _state = AnimType.NO_ANIM;
    }

    /// <summary>Shows the first moment of a transition. For <see cref="AnimType.NO_ANIM"/>, shows the scene at rest.</summary>
    public void Reset(AnimType kind)
    {
        _state = AnimType.NO_ANIM;
        if (kind == AnimType.NO_ANIM)
            Pose(AnimType.SHOW, 1);
        else
            Pose(kind, 0);
    }

    public void PlayShow() => Play(AnimType.SHOW);

    /// <summary>Starts a transition, and returns how many seconds it takes.</summary>
    public float Play(AnimType kind)
    {
        _state = kind;
        _beganAt = World.Clock.RealNow;
        return _seconds = kind switch
        {
            AnimType.SHOW => TimeShow,
            AnimType.HIDE => TimeHide,
            AnimType.SHOW_BACK => TimeShowBack,
            AnimType.HIDE_BACK => TimeHideBack,
            _ => 0,
        };
    }

    /// <param name="part">How much of the transition is over, from 0 to 1.</param>
    protected virtual void Pose(AnimType kind, float part) { }
}

/// <summary>Transitions that move, scale or fade a scene. Each takes <see cref="COMMON_TIME"/> seconds.</summary>
public abstract class SceneMotionAnimation : SceneMotion
{
    public const float COMMON_TIME = .25f;

    public override float TimeShow => COMMON_TIME;
    public override float TimeHide => COMMON_TIME;
    public override float TimeShowBack => COMMON_TIME;
    public override float TimeHideBack => COMMON_TIME;
}

/// <summary>Slides in from the right. When covered, slides half a screen to the left. Not used.</summary>
[Kept]
public class SceneHorizontalSlideAnimation : SceneMotionAnimation
{
    public Box box = null!;

    protected override void Pose(AnimType kind, float part)
    {
        var away = kind is AnimType.SHOW or AnimType.HIDE ? World.Screen.Size.X : -World.Screen.Size.X / 2;
        box.offset = new Vector2(away * (kind is AnimType.SHOW or AnimType.SHOW_BACK ? 1 - part : part), 0);
    }
}

[Kept] public enum SceneDirection { FROM_BOTTOM, FROM_TOP }

/// <summary>Slides in from above or below, as <see cref="m_Direction"/> says. Doesn't move when covered. Not used.</summary>
[Kept]
public class SceneVerticalSlideAnimation : SceneMotionAnimation
{
    public Box box = null!;
    public SceneDirection m_Direction;

    protected override void Pose(AnimType kind, float part)
    {
        var away = m_Direction == SceneDirection.FROM_TOP ? World.Screen.Size.Y : -World.Screen.Size.Y;
        if (kind is AnimType.SHOW or AnimType.HIDE)
            box.offset = new Vector2(0, away * (kind == AnimType.SHOW ? 1 - part : part));
    }
}

/// <summary>Grows from nothing to slightly too large, and then settles. Closes in the same way, backwards.</summary>
public class SceneScaleAnimation : SceneMotionAnimation
{
    const float Overshoot = 1.15f, GrowingShare = .7f;

    protected override void Pose(AnimType kind, float part)
    {
        if (kind is not (AnimType.SHOW or AnimType.HIDE))
            return;

        var shown = kind == AnimType.SHOW ? part : 1 - part;
        var settled = (shown - GrowingShare) / (1 - GrowingShare);
        Node.Scale = new Vector2(settled < 0 ? Overshoot * shown / GrowingShare : float.Lerp(Overshoot, 1, settled));
    }
}

/// <summary>Opens slightly transparent, and becomes solid. Doesn't fade when it closes.</summary>
public class SceneFadeAnimation : SceneMotionAnimation
{
    const float FirstAlpha = .75f, FadeSeconds = .3f;

    protected override void Pose(AnimType kind, float part)
    {
        if (kind != AnimType.SHOW)
            return;

        // The fade takes a little longer than the transition, so a tween finishes it.
        var group = Node.Get<Group>() ?? Node.Add<Group>();
        group.alpha = float.Lerp(FirstAlpha, 1, part * COMMON_TIME / FadeSeconds);
        if (part == 1)
            group.FadeTo(1, FadeSeconds - COMMON_TIME).RealTime();
    }
}

/// <summary>Plays an animator's clip for each transition. One without a clip takes no time.</summary>
public class SceneAnimation : SceneMotion
{
    public StateAnimator animator = null!;
    public string? m_ShowClip, m_HideClip, m_ShowBackClip, m_HideBackClip;

    public override float TimeShow => LengthOf(m_ShowClip);
    public override float TimeHide => LengthOf(m_HideClip);
    public override float TimeShowBack => LengthOf(m_ShowBackClip);
    public override float TimeHideBack => LengthOf(m_HideBackClip);

    protected override void Pose(AnimType kind, float part)
    {
        var clip = kind switch { AnimType.SHOW => m_ShowClip, AnimType.HIDE => m_HideClip, AnimType.SHOW_BACK => m_ShowBackClip, _ => m_HideBackClip };
        if (clip != null)
            animator.Show(clip, part);
    }

    float LengthOf(string? clip) => clip == null ? 0 : animator.LengthOf(clip);
}
