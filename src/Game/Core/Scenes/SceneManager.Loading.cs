namespace Lampway;

// The loading overlay, which covers all screens while the player must wait, for example for a server's answer.
public partial class SceneManager
{
    Node? _loadingTop;
    Routine _timeOut;

    Shield ShieldTop => field ??= CreateShield(SHIELD_TOP_INDEX - 1);

    /// <summary>Blocks taps and the back key for all scenes. A single <see cref="HideLoading"/> ends that, however often this was called.</summary>
    /// <param name="timeOut">If above 0, the overlay hides itself after this many real seconds and calls back, even in a paused game.</param>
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

    /// <summary>Hides the loading overlay. Enables the back key even if the overlay wasn't shown.</summary>
    public void HideLoading()
    {
        canKeyBack = true;
        if (_loadingTop?.Active != true)
            return;

        ShieldTop.Hide();
        _loadingTop.Active = false;
        _timeOut.Stop();
    }

    /// <summary>True while the loading overlay is shown.</summary>
    public bool IsAwaiting => _loadingTop?.Active == true;

    /// <summary>True while the loading overlay or the loading bar is shown.</summary>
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
