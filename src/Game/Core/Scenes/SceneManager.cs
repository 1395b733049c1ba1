namespace Lampway;

/// <summary>
/// Opens and closes all screens and popups. Each main screen has a stack of the screens that were added on top of it. One of these stacks is shown,
/// with the popups in front of it. Requests return at once, and are carried out one after the other.
/// </summary>
public partial class SceneManager : RootService<SceneManager>
{
    /// <summary>If true, the old main screen is hidden when the new one begins to open. If false, only once the new one is open.</summary>
    public bool m_ClearOnLoad = true;

    /// <summary>If true, scenes other than the battle can stay loaded when closed. If false, those in <see cref="m_AdditiveSceneList"/>.</summary>
    public bool m_IsAllAdditive = true;

    /// <summary>The scenes that may stay loaded when closed. Only counts if <see cref="m_IsAllAdditive"/> is false.</summary>
    public List<string> m_AdditiveSceneList = [];

    /// <summary>The scenes in which the back key only plays its sound.</summary>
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

    /// <summary>The scene that opens when the game has started; null for none.</summary>
    public string? FirstScreen { get; set; } = SceneNameConstants.MAIN_MENU;

    /// <summary>True while a scene is loading or moving. Screens and popups take no taps meanwhile.</summary>
    public bool IsBusy => _underWay > 0;

    /// <summary>True while the next scene is loading and nothing else is shown, not even a loading bar. The window would be empty.</summary>
    public bool IsBetweenScreens => IsBusy && !IsShowLoading() && !_loaded.Values.Any(root => root.Exists() && root.Active);

    /// <summary>True while the tutorial or the ending speaks to the player, or the tutorial shows them where to press, or is about to.</summary>
    public partial bool IsTeaching { get; }

    /// <summary>True if the profile is loaded and the prologue counts as done. From then on, the world map is the player's home.</summary>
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

    /// <summary>The name of the popup in front or, without one, of the top screen. Empty if nothing is open.</summary>
    public string GetCurrentScreen() => _popUps.LastOrDefault() ?? _currentStack.LastOrDefault() ?? "";

    public string? StackScreenBottom() => _currentStack.FirstOrDefault();

    /// <summary>True if the scene is open, as a popup or on the current stack.</summary>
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

    /// <summary>Shows the backdrop behind added screens.</summary>
    protected virtual void ShowHomeShield(string sceneName) { }

    protected virtual void HideHomeShield(string sceneName) { }

    partial void LoadTutorial();

    /// <summary>Queues a request. It is carried out as soon as no scene is loading or moving.</summary>
    /// <param name="isReady">If it returns false, the request waits, and later ones can overtake it.</param>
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

    // Blocks taps and further requests until End. One counter stands for both, so that neither can outlast the other. Exceptions that scenes and
    // callers throw in between are caught, so that End always follows.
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
        // The ending isn't part of the tutorial: the player can leave it even while somebody speaks.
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
