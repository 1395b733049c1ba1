namespace Lampway;

/// <summary>Adds to a button what code or a subclass does at a click, a sound and a small animation. Can report clicks to analytics.</summary>
public class BaseButtonUI : Component
{
    /// <summary>How much larger a pressed button gets for a moment, as a share of its size.</summary>
    public const float MIN_SCALE = .1f;

    const float PunchSeconds = .2f;

    public Button btn = null!;
    [Authored] public SoundManager.UI_SOUND TypeSound = SoundManager.UI_SOUND.CLICK;
    [Authored] public bool IsSound = true, IsAnimation = true;

    /// <summary>`logCategory` and `logName` tell analytics which button was clicked. If either is empty, clicks aren't reported.</summary>
    public string logCategory = "", logName = "";
    public int logId;

    Action? _onClickBtn;
    Action<BaseItem>? _onClickDataBtn;
    BaseItem? _data;

    /// <summary>Makes clicks call <see cref="OnClickBtn"/>, unless the template has an `onClick`, which then decides what they call.</summary>
    public override void Created()
    {
        btn.sound = null;   // this component plays the sound
        if (!btn.HasAuthoredClick)
            btn.onClick += OnClickBtn;
    }

    public void SetActive(bool isShown) => Node.Active = isShown;

    public void SetData(Action? onClick) => _onClickBtn = onClick;

    /// <summary>Sets a callback that gets this item at each click. Without an item, it isn't called.</summary>
    [Kept]
    public void SetCallbackData(Action<BaseItem>? onClick, BaseItem? item)
    {
        _onClickDataBtn = onClick;
        _data = item;
    }

    [Kept] public void SetButtonName(string name) => logName = name;

    [Kept] public void SetShowAnimation(bool isAnimated) => IsAnimation = isAnimated;

    /// <summary>Called at a click, unless the template's `onClick` names another method. Overrides must also call the base method.</summary>
    public virtual void OnClickBtn()
    {
        if (IsSound)
            SoundManager.Instance.PlayUISound(TypeSound);
        if (IsAnimation)
            PlayAnimationClick();
        if (logCategory != "" && logName != "")
            SocialManager.Instance.analytics.ButtonClick(logCategory, logName, logId);

        _onClickBtn?.Invoke();
        if (_data != null)
            _onClickDataBtn?.Invoke(_data);
    }

    public virtual void PlayAnimationClick() => Jolt(Node);

    /// <summary>Makes a widget swell for a moment, for example because it was pressed. Works even in a paused battle.</summary>
    public static void Jolt(Node pressed) => pressed.Punch(MIN_SCALE, PunchSeconds).RealTime();

    /// <summary>Overridden by buttons that can celebrate something, such as a victory. Does nothing here.</summary>
    public virtual void ShowEffect(object? data) { }
}

/// <summary>Closes the popup in front or, without one, the last added screen.</summary>
[Kept]
public class ButtonExit : BaseButtonUI
{
    public override void OnClickBtn()
    {
        base.OnClickBtn();
        SceneManager.Instance.Close();
    }
}
