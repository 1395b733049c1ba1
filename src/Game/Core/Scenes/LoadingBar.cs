namespace Lampway;

/// <summary>
/// The bar shown while the main menu or a battle loads. It measures nothing: it grows in random steps, and closes after a time that the caller
/// shortens once the real work is done.
/// </summary>
public class LoadingBar : RootService<LoadingBar>
{
    const int FirstCeiling = 70, Whole = 100;
    const float LongestStepSeconds = .3f, LingerSeconds = 1, FadeSeconds = .3f;

    // The order of the bar's canvas. With MenuOrder, popups cover the bar. With BattleOrder, it covers them and the transition to the battle.
    const int MenuOrder = 9, BattleOrder = 85;

    public Canvas canvas = null!;
    public Group rootGo = null!;
    public Image imgLoadingBar = null!, imageBg = null!, layoutHeroBg = null!;
    public Text lbText = null!, lbInfo = null!;
    public Node layoutHeroGo = null!, logoGo = null!;

    Action? _onLoadingComplete;
    Routine _climbing;
    float _seconds, _secondsPassed;

    /// <summary>True while the bar is shown for a battle. The battle takes no input meanwhile.</summary>
    public bool isLoading { get; private set; }

    /// <summary>True if the battle is loaded and about to be shown.</summary>
    public bool IsBattleMade => isLoading && progress == Whole;

    /// <summary>The percentage towards which the bar grows until its time is up. If that is below 100, it grows on after that.</summary>
    public int progress { get; set; }

    public void ShowLoadingGamePlay(float time, float timeOut, Action? onComplete = null)
    {
        isLoading = true;
        lbInfo.key = LocalizeKey.TIPS_LOADING + World.Looks.Next(ConfigStatics.NUMBER_TIPS_LOADING);
        Show(isBattleLook: true, time, timeOut, onComplete);
    }

    public void ShowLoadingMainMenu(float time, float timeOut, Action? onComplete = null) => Show(isBattleLook: false, time, timeOut, onComplete);

    /// <summary>Shows the bar from 0% on.</summary>
    /// <param name="time">For how many seconds the bar grows towards <see cref="progress"/>.</param>
    /// <param name="timeOut">The bar begins to close a second after this many seconds, unless its time is changed.</param>
    public void ShowLoading(float time, float timeOut, bool isShowText)
    {
        // The last use of the bar may still be closing.
        InvokeProxy.Iinvoke.CancelInvoke(this, IComplete);
        World.Tweens.Stop(rootGo);
        rootGo.Node.Active = true;
        rootGo.alpha = 1;
        lbText.enabled = isShowText;
        _seconds = time;
        _secondsPassed = 0;
        progress = FirstCeiling;
        _climbing.Stop();
        ShowPercent(0, seconds: 0);
        _climbing = Run(Climb());
        UpdateTimeOut(timeOut);
    }

    public bool IsShowLoading() => rootGo.Node.Active;

    public void UpdateProgress(int ceiling) => progress = ceiling;

    /// <summary>Makes the bar grow towards <see cref="progress"/> for this many seconds, and begin to close a second later.</summary>
    public void UpdateTimeRemain(float seconds)
    {
        if (_seconds - _secondsPassed > seconds)
            _secondsPassed = _seconds - seconds;
        else
            _seconds = _secondsPassed + seconds;
        UpdateTimeOut(seconds);
    }

    public void UpdateTimeOut(float seconds) => InvokeProxy.Iinvoke.Invoke(this, IHide, seconds);

    /// <summary>Adds a callback, which is called once when the bar has closed. One that is added during these calls is dropped.</summary>
    public void RegisterEventLoadingComplete(Action? handler) => _onLoadingComplete += handler;

    public void IHide()
    {
        if (IsShowLoading())
            InvokeProxy.Iinvoke.Invoke(this, IComplete, LingerSeconds);
    }

    public void IComplete()
    {
        _climbing.Stop();
        ShowPercent(Whole, seconds: 0);
        if (layoutHeroBg.Node.ActiveInTree)
            rootGo.FadeTo(0, FadeSeconds).OnDone(Close);
        else
            Close();
    }

    void Show(bool isBattleLook, float time, float timeOut, Action? onComplete)
    {
        RegisterEventLoadingComplete(onComplete);
        canvas.order = isBattleLook ? BattleOrder : MenuOrder;
        lbInfo.enabled = imageBg.enabled = layoutHeroGo.Active = logoGo.Active = isBattleLook;
        ShowLoading(time, timeOut, isShowText: false);
    }

    /// <summary>Moves the bar. When its time is up and <see cref="progress"/> is below 100, it grows on, so that it doesn't seem to hang.</summary>
    IEnumerable<Wait> Climb()
    {
        for (var percent = 0; _secondsPassed < _seconds || progress < Whole;)
        {
            var due = _seconds > 0 ? (int)(_secondsPassed * progress / _seconds) : progress;
            percent = World.Looks.Next(percent, Math.Max(due, percent + 1));
            var step = World.Looks.Between(0, LongestStepSeconds);
            _secondsPassed += step;
            ShowPercent(Math.Min(percent, Whole), step);
            yield return Wait.Seconds(step);
        }
        ShowPercent(Whole, LongestStepSeconds);
    }

    void ShowPercent(int percent, float seconds)
    {
        lbText.text = LocalizeUtils.Percent($"{percent}");
        imgLoadingBar.FillTo((float)percent / Whole, seconds);
    }

    void Close()
    {
        rootGo.Node.Active = false;
        isLoading = false;
        foreach (var handler in Delegate.EnumerateInvocationList(_onLoadingComplete))
            World.Guard(this, handler);
        _onLoadingComplete = null;
    }
}
