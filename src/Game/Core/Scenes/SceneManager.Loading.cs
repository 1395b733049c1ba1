namespace Lampway;

// The overlay that covers everything while the game waits for an answer.
public partial class SceneManager
{
    Node? _loadingTop;
    Routine _timeOut;

    Shield ShieldTop => field ??= CreateShield(SHIELD_TOP_INDEX - 1);

    /// <summary>Keeps taps and the back key from all scenes until one <see cref="HideLoading"/>, however often it was shown.</summary>
    /// <param name="timeOut">If above 0, the seconds after which it hides itself and calls back, also in a paused game.</param>
    public void ShowLoading(float alpha = .5f, float timeOut = 0, bool isShowImage = true, NoParamCallback? callBack = null)
    {
        HideLoading();
        canKeyBack = false;
        if (_loadingTop == null)
            return;

        ShowShield(ShieldTop, m_DefaultShieldColor with { A = alpha });
        _loadingTop.GetBelow<LoadingScene>(inactive: true)!.isShowImage = isShowImage;
        _loadingTop.Active = true;
        if (timeOut > 0)
            _timeOut = Run(IEHideLoading(timeOut, callBack));
    }

    /// <summary>Turns the back key on, also if the overlay wasn't up.</summary>
    public void HideLoading()
    {
        canKeyBack = true;
        if (_loadingTop?.Active != true)
            return;

        ShieldTop.Hide();
        _loadingTop.Active = false;
        _timeOut.Stop();
    }

    /// <summary>The overlay is up.</summary>
    public bool IsAwaiting => _loadingTop?.Active == true;

    /// <summary>The overlay or the loading bar.</summary>
    public bool IsShowLoading() => IsAwaiting || (!LoadingBar.IsNull && LoadingBar.Instance.IsShowLoading());

    void CreateLoadingTop(Node root)
    {
        _loadingTop = root;
        root.Name += "Top";
        root.Active = false;
        root.MoveTo(Node);
        SetCameras(root, SHIELD_TOP_INDEX);
        SetCanvases(root, SHIELD_TOP_INDEX);
    }

    IEnumerable<Wait> IEHideLoading(float seconds, NoParamCallback? callBack)
    {
        yield return Wait.RealSeconds(seconds);
        HideLoading();
        callBack?.Invoke();
    }
}
