namespace Lampway;

// Opening scenes. Usually, one that can't be loaded is refused before anything changes.
public partial class SceneManager
{
    const string EmptyScene = "SceneEmpty";

    string? _menu;

    // An added screen that is still moving in. It joins the stack when it has arrived.
    string? _arriving;

    /// <summary>A request to open a scene: its name, its data, and the opener's callbacks.</summary>
    sealed record Opening(string Scene, object? Data, SceneCallBackDelegate? OnActive, SceneCallBackDelegate? OnDeactive);

    /// <summary>Makes a scene the main screen. If it already is, closes its added screens and all popups, but popups alone stay.</summary>
    public virtual void Screen(string sceneName, object? data = null, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) =>
        AskToOpen(new Opening(sceneName, data, onActive, onDeactive), OpenScreen);

    /// <summary>
    /// Opens a scene on top of the current screen, which comes back when the new one closes. If the scene is open as a popup, waits until
    /// that has closed.
    /// </summary>
    public virtual void AddScreen(string sceneName, object? data = null, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) =>
        AskToOpen(new Opening(sceneName, data, onActive, onDeactive), OpenScreenAdd, isReady: () => !_popUps.Contains(sceneName));

    /// <summary>Opens a scene in front of all others. If it is already open, as a popup or a screen, waits until it has closed.</summary>
    public virtual void PopUp(string sceneName, object? data = null, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) =>
        AskInNextStep(() => OpenPopUp(new Opening(sceneName, data, onActive, onDeactive)), isReady: () => !IsSceneInAnyStack(sceneName));

    /// <summary>
    /// Opens a scene in front of everything: over a popup or a battle as a popup, otherwise as an added screen. If it is already open, closes
    /// whatever covers it, and passes it the new data.
    /// </summary>
    public void BringToFront(string sceneName, object? data = null, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) => AskInNextStep(() =>
    {
        var opening = new Opening(sceneName, data, onActive, onDeactive);
        if (IsSceneInAnyStack(sceneName))
        {
            while (GetCurrentScreen() != sceneName)
                CloseAny(immediate: true, callback: null);
            GetController(sceneName)?.OnDeactive += onDeactive;
            Tell(sceneName, controller => controller.OnSet(data));
        }
        else if (_popUps.Count > 0 || StackScreenBottom() == SceneNameConstants.GAME_PLAY)
        {
            OpenPopUp(opening);
        }
        else
        {
            OpenScreenAdd(opening);
        }
    });

    /// <summary>Like <see cref="PopUp"/>, but does nothing if the scene is open when its turn comes.</summary>
    public void PopUpOnce(string sceneName, object? data = null, SceneCallBackDelegate? onDeactive = null) => AskInNextStep(() =>
    {
        if (!IsSceneInAnyStack(sceneName))
            OpenPopUp(new Opening(sceneName, data, null, onDeactive));
    });

    /// <summary>Opens a scene between screens and popups, which belongs to no stack. Not used.</summary>
    [Kept]
    public virtual void LoadMenu(string sceneName, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) =>
        AskToOpen(new Opening(sceneName, null, onActive, onDeactive), OpenMenu);

    [Kept] public void ShowMenu() => GetRoot(_menu ?? "")?.Active = true;

    [Kept] public void HideMenu() => GetRoot(_menu ?? "")?.Active = false;

    /// <summary>Opens the world map, and sets normal speed.</summary>
    /// <param name="data">After a battle: its result, or what the player chose when leaving it.</param>
    public virtual void GoHome(object? data = null) => AskToOpen(new Opening(SceneNameConstants.WORLD_MAP, data, null, null), opening =>
    {
        if (_currentStack.LastOrDefault() == opening.Scene)
            return;

        DestroyInactiveScenes();
        ShowCamera();
        TimeManager.SetTimeScale(1);
        OpenScreen(opening);
    });

    /// <summary>Closes everything in front of the main screen, destroys it, and loads it again.</summary>
    public virtual void Reset(object? data = null, SceneCallBackDelegate? onActive = null, SceneCallBackDelegate? onDeactive = null) => Ask(() =>
    {
        ClosePopUps();
        if (StackScreenBottom() is not { } mainScreen)
            return;

        DestroyFrom(_currentStack, 0);
        _currentStack = [];
        OpenScreen(new Opening(mainScreen, data, onActive, onDeactive));
    });

    /// <summary>Loads a scene and keeps it hidden, so that it later opens at once. Not used.</summary>
    [Kept]
    public void PreLoadScene(string sceneName) => Ask(() =>
    {
        if (GetRoot(sceneName) != null)
            return;

        Begin();
        Load(sceneName, () =>
        {
            GetRoot(sceneName)?.Active = false;
            End();
        });
    });

    void AskToOpen(Opening opening, Action<Opening> open, Func<bool>? isReady = null) => Ask(() => open(opening), isReady);

    void OpenScreen(Opening opening)
    {
        var sceneName = opening.Scene;
        if (sceneName == StackScreenBottom())
        {
            if (_currentStack.Count > 1)
                CloseDownToMainScreen();
            return;
        }
        if (Refuses(sceneName, _stacks.Values.Any(stack => stack.IndexOf(sceneName) > 0), "This screen was added to stack!"))
            return;

        if (_popUps.Contains(sceneName))
            ClosePopUps();
        var previous = _currentStack;
        _currentStack = _stacks[sceneName] = _stacks.GetValueOrDefault(sceneName) is [_, ..] kept ? kept : [sceneName];
        Begin();
        if (m_ClearOnLoad)
            HideAll(previous);
        SceneApplication.LoadLevel(EmptyScene, isAdditive: false, _ =>
        {
            ShowStack(opening, shown: m_ClearOnLoad ? null : () => HideAll(previous));
            End();
        });
    }

    /// <summary>Shows the current main screen. If it still has added screens, shows the top one as it was left, without the new data.</summary>
    void ShowStack(Opening mainScreen, NoParamCallback? shown)
    {
        if (_currentStack is [_, .., var top])
        {
            shown?.Invoke();
            ShowHomeShield(top);
            ActiveAScene(top);
            Tell(top, controller => controller.OnShow());
            return;
        }
        HideHomeShield(mainScreen.Scene);
        Open(mainScreen, MainScreenLayer, AnimType.NO_ANIM, shown: shown);
    }

    void OpenScreenAdd(Opening opening)
    {
        var sceneName = opening.Scene;
        if (Refuses(sceneName, _stacks.Values.Any(stack => stack.Contains(sceneName)), "This screen was added to stack!")
            || Refuses(sceneName, _currentStack.Count == 0, "Main screen is not exist, can't add this screen above!"))
            return;

        var previous = _currentStack[^1];
        _arriving = sceneName;
        SetHomeShieldUnder(sceneName);
        Open(opening, AddedScreenLayer, AnimType.SHOW, loaded: () => Move(previous, AnimType.HIDE_BACK, () => DeactiveAScene(previous)), shown: () =>
        {
            GetController(sceneName)?.IsCache = true;
            _currentStack.Add(sceneName);
            _arriving = null;
        });
    }

    void OpenPopUp(Opening opening)
    {
        if (Refuses(opening.Scene))
            return;

        LeaveHiddenStack(opening.Scene);
        ShieldOn(_popUps.Count, opening.Scene);
        _popUps.Add(opening.Scene);
        World.Sound.IsPopupOpen = true;
        Open(opening, layer: _popUps.Count, AnimType.SHOW);
    }

    /// <summary>Destroys a scene that is still on a hidden main screen's stack, and those above it, so that it can open as a popup.</summary>
    void LeaveHiddenStack(string sceneName)
    {
        if (_stacks.Values.FirstOrDefault(stack => stack.Contains(sceneName)) is { } stack)
            DestroyFrom(stack, stack.IndexOf(sceneName));
    }

    void OpenMenu(Opening opening)
    {
        if (Refuses(opening.Scene, IsSceneInAnyStack(opening.Scene), "This screen was added to stack!"))
            return;

        _menu = opening.Scene;
        SetHomeShieldUnder(_menu);
        Open(opening, MenuLayer, AnimType.NO_ANIM);
    }

    bool Refuses(string sceneName, bool isOutOfPlace = false, string warning = "")
    {
        if (isOutOfPlace)
            Log.Warning(warning);
        return isOutOfPlace || (GetRoot(sceneName) == null && !SceneApplication.CanLoad(sceneName));
    }

    void SetHomeShieldUnder(string sceneName)
    {
        if (sceneName == SceneNameConstants.WORLD_MAP)
            HideHomeShield(sceneName);
        else
            ShowHomeShield(sceneName);
    }

    void Open(Opening opening, float layer, AnimType kind, NoParamCallback? loaded = null, NoParamCallback? shown = null)
    {
        var sceneName = opening.Scene;
        Begin();
        Load(sceneName, () =>
        {
            if (GetController(sceneName) is { } controller)
            {
                controller.OnActive = opening.OnActive;
                controller.OnDeactive = opening.OnDeactive;
                controller.Openings++;
            }
            ActiveAScene(sceneName);
            loaded?.Invoke();
            SetCameras(GetRoot(sceneName), layer);
            SetCanvases(GetRoot(sceneName), layer);
            Tell(sceneName, controller => controller.OnSet(opening.Data));
            Move(sceneName, kind, () =>
            {
                Tell(sceneName, controller => controller.OnShow());
                shown?.Invoke();
            });
            End();
            this.PostEvent(EventID.ChangeScene, sceneName);
        });
    }

    void Load(string sceneName, NoParamCallback then)
    {
        if (GetRoot(sceneName) != null)
        {
            then();
            return;
        }

        SceneApplication.LoadLevel(sceneName, IsAdditive(sceneName), root =>
        {
            if (root.Exists())
                (_loaded[sceneName] = root).MoveTo(scenes);
            then();
        });
    }

    bool IsAdditive(string sceneName) => sceneName != SceneNameConstants.GAME_PLAY && (m_IsAllAdditive || m_AdditiveSceneList.Contains(sceneName));

    void ActiveAScene(string sceneName)
    {
        Tell(sceneName, controller => Interlocked.Exchange(ref controller.OnActive, null)?.Invoke(controller));
        GetRoot(sceneName)?.Active = true;
    }

    void DeactiveAScene(string sceneName)
    {
        Tell(sceneName, controller => Interlocked.Exchange(ref controller.OnDeactive, null)?.Invoke(controller));
        GetRoot(sceneName)?.Active = false;
    }

    void Tell(string sceneName, Action<SceneController> call)
    {
        if (GetController(sceneName) is { } controller)
            World.Guard(controller, call, controller);
    }

    /// <summary>Plays a scene's transition, then calls <paramref name="done"/>: at once for NO_ANIM, or without a scene or SceneMotion.</summary>
    void Move(string sceneName, AnimType kind, NoParamCallback? done = null)
    {
        if (GetRoot(sceneName) == null)
            Log.Warning($"[Scenes] {sceneName} is gone; its transition is skipped");
        Run(IEPlayAnimation(sceneName, kind, done));
    }

    IEnumerable<Wait> IEPlayAnimation(string sceneName, AnimType kind, NoParamCallback? done)
    {
        Begin();
        try
        {
            var motion = GetRoot(sceneName)?.GetBelow<SceneMotion>();
            motion?.Reset(kind);
            if (motion != null && kind != AnimType.NO_ANIM)
            {
                yield return Wait.NextTick;
                yield return Wait.RealSeconds(motion.Play(kind));
                yield return Wait.NextTick;
                yield return Wait.EndOfTick;
            }
            done?.Invoke();
        }
        finally
        {
            End();
        }
    }
}
