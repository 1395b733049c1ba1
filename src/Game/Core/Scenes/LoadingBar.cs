namespace Lampway;

/// <summary>
/// The bar shown while the main menu or a battle loads. Its progress is acted: it climbs in random steps towards a ceiling.
/// It closes by its time-out, which the caller shortens when the real work is done.
/// </summary>
public class LoadingBar : RootService<LoadingBar>
{
    const int FirstCeiling = 70, Whole = 100;
    const float LongestStepSeconds = .3f, LingerSeconds = 1, FadeSeconds = .3f;

    // Over the main menu it lies under the popups; in the battle look it covers them, and the transition to the battle too.
    const int MenuOrder = 9, BattleOrder = 85;

    public Canvas canvas = null!;
    public Group rootGo = null!;
    public Image imgLoadingBar = null!, imageBg = null!, layoutHeroBg = null!;
    public Text lbText = null!, lbInfo = null!;
    public Node layoutHeroGo = null!, logoGo = null!;

    Action? _onLoadingComplete;
    Routine _climbing;
    float _seconds, _secondsPassed;

    /// <summary>The battle look is up, and the battle takes no input.</summary>
    public bool isLoading { get; private set; }

    /// <summary>The battle is made, and is about to be seen.</summary>
    public bool IsBattleMade => isLoading && progress == Whole;

    /// <summary>The percentage that the bar heads for.</summary>
    public int progress { get; set; }

    public void ShowLoadingGamePlay(float time, float timeOut, Action? onComplete = null)
    {
        isLoading = true;
        lbInfo.key = LocalizeKey.TIPS_LOADING + World.Looks.Next(ConfigStatics.NUMBER_TIPS_LOADING);
        Show(isBattleLook: true, time, timeOut, onComplete);
    }

    public void ShowLoadingMainMenu(float time, float timeOut, Action? onComplete = null) => Show(isBattleLook: false, time, timeOut, onComplete);

    /// <param name="time">The seconds that it takes to reach its ceiling.</param>
    public void ShowLoading(float time, float timeOut, bool isShowText)
    {
        // A close that was under way belongs to the show before.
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

    /// <summary>Reaches the ceiling in that many seconds from now, and then closes.</summary>
    public void UpdateTimeRemain(float seconds)
    {
        if (_seconds - _secondsPassed > seconds)
            _secondsPassed = _seconds - seconds;
        else
            _seconds = _secondsPassed + seconds;
        UpdateTimeOut(seconds);
    }

    public void UpdateTimeOut(float seconds) => InvokeProxy.Iinvoke.Invoke(this, IHide, seconds);

    /// <summary>It is called once, when the bar has closed.</summary>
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

    /// <summary>Past its time it creeps on beyond a ceiling below 100, so that it never seems to hang.</summary>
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
