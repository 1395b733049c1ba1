namespace Lampway;

/// <summary>Extends a button: runs what code or a subclass tells it to, with a sound, a small animation, and a report of the click.</summary>
public class BaseButtonUI : Component
{
    /// <summary>How much a pressed button swells, as a share of its size.</summary>
    public const float MIN_SCALE = .1f;

    const float PunchSeconds = .2f;

    public Button btn = null!;
    [Authored] public SoundManager.UI_SOUND TypeSound = SoundManager.UI_SOUND.CLICK;
    [Authored] public bool IsSound = true, IsAnimation = true;

    /// <summary>The names under which clicks are reported. Without both, they aren't reported.</summary>
    public string logCategory = "", logName = "";
    public int logId;

    Action? _onClickBtn;
    Action<BaseItem>? _onClickDataBtn;
    BaseItem? _data;

    /// <summary>Connects the button with <see cref="OnClickBtn"/>, unless its template names another method.</summary>
    public override void Created()
    {
        btn.sound = null;   // this component plays the sound
        if (!btn.HasAuthoredClick)
            btn.onClick += OnClickBtn;
    }

    public void SetActive(bool isShown) => Node.Active = isShown;

    public void SetData(Action? onClick) => _onClickBtn = onClick;

    /// <summary>Sets a callback that gets the item.</summary>
    [Kept]
    public void SetCallbackData(Action<BaseItem>? onClick, BaseItem? item)
    {
        _onClickDataBtn = onClick;
        _data = item;
    }

    [Kept] public void SetButtonName(string name) => logName = name;

    [Kept] public void SetShowAnimation(bool isAnimated) => IsAnimation = isAnimated;

    /// <summary>Called when the button is pressed. Overrides call the base method first.</summary>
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

    /// <summary>Makes a pressed widget swell for a moment, even in a paused battle.</summary>
    public static void Jolt(Node pressed) => pressed.Punch(MIN_SCALE, PunchSeconds).RealTime();

    /// <summary>Overridden by buttons that can celebrate something, such as a victory. Does nothing here.</summary>
    public virtual void ShowEffect(object? data) { }
}

/// <summary>Closes the screen or popup in front.</summary>
[Kept]
public class ButtonExit : BaseButtonUI
{
    public override void OnClickBtn()
    {
        base.OnClickBtn();
        SceneManager.Instance.Close();
    }
}
