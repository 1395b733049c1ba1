namespace Lampway;

/// <summary>Beside a button: code tells it what to do, or a class of its own knows. It gives a jolt when it is pressed, and can be reported.</summary>
public class BaseButtonUI : Component
{
    /// <summary>The strength of the jolt, as a share of its size.</summary>
    public const float MIN_SCALE = .1f;

    const float PunchSeconds = .2f;

    public Button btn = null!;
    [Authored] public SoundManager.UI_SOUND TypeSound = SoundManager.UI_SOUND.CLICK;
    [Authored] public bool IsSound = true, IsAnimation = true;

    /// <summary>What reports call it. Without both names its presses aren't reported.</summary>
    public string logCategory = "", logName = "";
    public int logId;

    Action? _onClickBtn;
    Action<BaseItem>? _onClickDataBtn;
    BaseItem? _data;

    /// <summary>Pressed, it does what its file says, or else its own deed.</summary>
    public override void Created()
    {
        btn.sound = null;   // it has a voice of its own
        if (!btn.HasAuthoredClick)
            btn.onClick += OnClickBtn;
    }

    public void SetActive(bool isShown) => Node.Active = isShown;

    public void SetData(Action? onClick) => _onClickBtn = onClick;

    /// <summary>The callback is given that item.</summary>
    [Kept]
    public void SetCallbackData(Action<BaseItem>? onClick, BaseItem? item)
    {
        _onClickDataBtn = onClick;
        _data = item;
    }

    [Kept] public void SetButtonName(string name) => logName = name;

    [Kept] public void SetShowAnimation(bool isAnimated) => IsAnimation = isAnimated;

    /// <summary>Whoever does more calls this first.</summary>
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

    /// <summary>Also in a paused battle.</summary>
    public static void Jolt(Node pressed) => pressed.Punch(MIN_SCALE, PunchSeconds).RealTime();

    /// <summary>What a button has to celebrate, if anything.</summary>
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
