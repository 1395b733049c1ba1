namespace Lampway;

/// <summary>
/// Owns every screen and popup. Each main screen has a stack of the screens added on top of it; one of these stacks is shown,
/// and the popups lie over it. Requests return at once and are served one after the other, each when the one before has ended.
/// </summary>
public partial class SceneManager : RootService<SceneManager>
{
    /// <summary>A main screen hides the one before as it begins to open; else when it is open.</summary>
    public bool m_ClearOnLoad = true;

    /// <summary>The scenes that are kept when they close: all, or those listed. Never the battle, whose end must clear all it set up.</summary>
    public bool m_IsAllAdditive = true;
    public List<string> m_AdditiveSceneList = [];

    /// <summary>The scenes on which the back key does nothing.</summary>
    public List<string> m_ListNotOnKeyBack = [];
    public bool canKeyBack = true;

    public Camera solidCamera = null!;
    public Node scenes = null!;

    readonly Dictionary<string, Node> _loaded = [];
    readonly Dictionary<string, List<string>> _stacks = [];
    readonly List<string> _popUps = [];
    readonly List<(Action Serve, Func<bool>? IsReady)> _requests = [];
    List<string> _currentStack = [];
    int _underWay;
    bool _isServing;

    /// <summary>What opens when the game has started; null opens nothing.</summary>
    public string? FirstScreen { get; set; } = SceneNameConstants.MAIN_MENU;

    /// <summary>A scene is being loaded or is moving. Meanwhile no tap reaches any.</summary>
    public bool IsBusy => _underWay > 0;

    /// <summary>One main screen has gone and the next isn't there yet: nothing but an empty window could be shown.</summary>
    public bool IsBetweenScreens => IsBusy && !IsShowLoading() && !_loaded.Values.Any(root => root.Exists() && root.Active);

    /// <summary>The guide speaks to the player, or shows him where to press.</summary>
    public partial bool IsTeaching { get; }

    /// <summary>He has heard the prologue, and comes home to the world map from now on.</summary>
    public partial bool HasHome { get; }

    public override void Created()
    {
        base.Created();
        Node.SurvivesLoads = true;
        SceneApplication.OnLoaded(Node);
        CreateLoadingsThenLoadFirstScene();
    }

    public override void Step()
    {
        ServeRequests();
        if (!IsBusy && canKeyBack && World.Input.WentDown(Key.Escape) && World.Taps.Focus == null)
            OnBackKey();
    }

    /// <summary>The front-most popup, else the top screen, else the empty text.</summary>
    public string GetCurrentScreen() => _popUps.LastOrDefault() ?? _currentStack.LastOrDefault() ?? "";

    public string? StackScreenBottom() => _currentStack.FirstOrDefault();

    /// <summary>Among the popups or on the stack that is shown.</summary>
    public bool IsSceneInAnyStack(string sceneName) => _currentStack.Contains(sceneName) || _popUps.Contains(sceneName);

    public bool IsPopUp(string sceneName) => _popUps.Contains(sceneName);

    public bool IsSceneActive(string sceneName) => GetRoot(sceneName)?.ActiveInTree == true;

    public Node? GetRoot(string sceneName) => _loaded.TryGetValue(sceneName, out var root) && root.Exists() ? root : null;

    public SceneController? GetController(string sceneName) => GetRoot(sceneName)?.GetBelow<SceneController>(inactive: true);

    [Kept] public void SetCanKeyBack(bool isCan) => canKeyBack = isCan;

    [Kept] public Camera GetSolidCamera() => solidCamera;

    public void ShowCamera() => solidCamera.Node.Active = true;

    public void HideCamera() => solidCamera.Node.Active = false;

    public void SetTagCameraMainTutorial(bool isMain) => solidCamera.Node.Tag = isMain ? "MainCamera" : "Untagged";

    protected virtual void CreateLoadingsThenLoadFirstScene()
    {
        Begin();
        SceneApplication.LoadLevel(SceneNameConstants.LOADING, isAdditive: true, root =>
        {
            if (root != null)
                CreateLoadingTop(root);
            End();
            OnFirstSceneLoad();
            LoadTutorial();
        });
    }

    protected virtual void OnFirstSceneLoad()
    {
        if (FirstScreen != null)
            Screen(FirstScreen);
    }

    /// <summary>The backdrop of added screens.</summary>
    protected virtual void ShowHomeShield(string sceneName) { }

    protected virtual void HideHomeShield(string sceneName) { }

    partial void LoadTutorial();

    /// <param name="isReady">Until it is, the request lets later ones pass.</param>
    void Ask(Action serve, Func<bool>? isReady = null)
    {
        _requests.Add((serve, isReady));
        ServeRequests();
    }

    void AskInNextStep(Action serve, Func<bool>? isReady = null) => DoOnMainThread.ExecuteOnMainThread.Enqueue(() => Ask(serve, isReady));

    void ServeRequests()
    {
        while (!IsBusy && !_isServing && _requests.FindIndex(static it => it.IsReady?.Invoke() ?? true) is >= 0 and var next)
        {
            var serve = _requests[next].Serve;
            _requests.RemoveAt(next);
            _isServing = true;
            World.Guard(this, serve);
            _isServing = false;
        }
    }

    // Being busy and shielding from taps are one count, so neither can outlast the other. Between Begin and End, all
    // that scenes and callers do runs under a guard: whatever fails, the End comes.
    void Begin()
    {
        _underWay++;
        EmptyShield.Show(Color.Clear);
    }

    void End()
    {
        if (--_underWay == 0)
            EmptyShield.Hide();
    }

    void OnBackKey()
    {
        // The ending teaches nothing, and can be left while somebody speaks.
        if (IsTeaching && !IsSceneInAnyStack(SceneNameConstants.ENDING))
        {
            PopUpOnce(SceneNameConstants.REQUIRE_QUIT_POPUP, RequirePopupData.Quit());
            return;
        }

        var sceneName = GetCurrentScreen();
        if (!m_ListNotOnKeyBack.Contains(sceneName))
        {
            switch (GetController(sceneName))
            {
                case { CanProcessBackKey: true } target:
                    target.OnBackKeyPressed();
                    break;
                case IHandlesBackKey target:
                    target.HandleBackey();
                    return;
                case not null when sceneName == SceneNameConstants.ForceUpdatePopupScene:
                    return;
                case { } target:
                    Close(target);
                    break;
                default:
                    Close();
                    break;
            }
        }
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.POPUP_CLOSE);
    }
}
