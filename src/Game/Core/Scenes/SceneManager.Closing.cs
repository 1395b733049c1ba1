namespace Lampway;

// Closing and destroying scenes
public partial class SceneManager
{
    /// <summary>Closes the popup in front or, without one, the last added screen. If only the main screen is left, just calls back.</summary>
    public virtual void Close(bool immediate = false, NoParamCallback? callback = null) => AskInNextStep(() => CloseAny(immediate, callback));

    /// <summary>
    /// Closes a popup or added screen once nothing covers it. If it has closed or been reopened meanwhile, does nothing, and doesn't call back.
    /// </summary>
    public void Close(SceneController scene, NoParamCallback? callback = null, bool immediate = false)
    {
        var sceneName = scene.Node.GetAbove<SceneRoot>()?.Node.Name ?? scene.Node.Name;
        var opening = scene.Openings;
        AskInNextStep(() =>
        {
            if (IsStillOpen())
                CloseAny(immediate, callback);
        }, isReady: () => !IsStillOpen() || GetCurrentScreen() == sceneName);

        bool IsStillOpen() => scene.Exists() && scene.Openings == opening && IsSceneInAnyStack(sceneName);
    }

    public void CloseAllPopUp() => Ask(ClosePopUps);

    /// <summary>Closes everything in front of the main screen.</summary>
    public void BackToScreen() => Ask(CloseDownToMainScreen);

    public void DestroyScene(string sceneName)
    {
        if (!_loaded.Remove(sceneName, out var root))
            return;

        SceneApplication.OnUnloaded(root);
        root.Destroy();
        NotificationCenter.Instance.ForgetDestroyed();
    }

    /// <summary>Destroys a scene, and all screens that were added on top of it. If it is open, only logs a warning.</summary>
    public void DestroyScenesFrom(string sceneName)
    {
        if (GetRoot(sceneName) == null)
            Log.Warning($"No exist scene to destroy: {sceneName}");
        else if (_popUps.Contains(sceneName))
            Log.Warning($"This pop up is active now: {sceneName}");
        else if (_currentStack.Contains(sceneName) || sceneName == _arriving)
            Log.Warning($"Can't destroy this scene. It's in an active stack: {sceneName}");
        else if (_stacks.Values.FirstOrDefault(stack => stack.Contains(sceneName)) is { } stack)
            DestroyFrom(stack, stack.IndexOf(sceneName));
        else
            DestroyScene(sceneName);
    }

    /// <summary>Destroys all scenes that aren't open, except the listed ones.</summary>
    public void DestroyInactiveScenes(params string[] exceptList)
    {
        foreach (var sceneName in _loaded.Keys.Except(exceptList).ToList())
        {
            if (GetRoot(sceneName) != null && !IsSceneInAnyStack(sceneName))
                DestroyScenesFrom(sceneName);
        }
    }

    void CloseAny(bool immediate, NoParamCallback? callback)
    {
        if (_popUps.Count > 0)
            ClosePopUp(immediate, callback);
        else if (_currentStack.Count > 1)
            CloseScreen(immediate, callback);
        else if (_currentStack.Count == 1)
            callback?.Invoke();
    }

    void ClosePopUps()
    {
        while (_popUps.Count > 0)
            ClosePopUp(immediate: true);
    }

    /// <summary>Closes everything in front of the main screen. A single added screen moves out; several vanish at once.</summary>
    void CloseDownToMainScreen()
    {
        ClosePopUps();
        var immediate = _currentStack.Count > 2;
        while (_currentStack.Count > 1)
            CloseScreen(immediate);
    }

    void ClosePopUp(bool immediate, NoParamCallback? callback = null)
    {
        var sceneName = Pop(_popUps);
        var shield = _popUpShields[_popUps.Count];
        World.Sound.IsPopupOpen = _popUps.Count > 0;
        shield.Fade(from: shield.Color, to: m_DefaultShieldColor0);
        Shut(sceneName, immediate, done: shield.Hide + callback);
    }

    void CloseScreen(bool immediate, NoParamCallback? callback = null)
    {
        var sceneName = Pop(_currentStack);
        var next = _currentStack[^1];
        if (_currentStack.Count == 1)
            HideHomeShield("");
        Shut(sceneName, immediate, callback);
        ActiveAScene(next);
        Move(next, immediate ? AnimType.NO_ANIM : AnimType.SHOW_BACK);
    }

    /// <summary>Closes all popups, and hides the previous main screen with its added screens, or destroys them if it can't stay loaded.</summary>
    void HideAll(List<string> stack)
    {
        ClosePopUps();
        if (stack.Count == 0)
            return;

        if (_currentStack.Count <= 1)
            HideHomeShield("");
        var isKept = IsKept(stack[0]);
        Shut(stack[^1], immediate: true, keepLoaded: true);
        if (!isKept)
            DestroyFrom(stack, 0);
    }

    void Shut(string sceneName, bool immediate, NoParamCallback? done = null, bool keepLoaded = false)
    {
        Tell(sceneName, controller => controller.OnHide());
        Move(sceneName, immediate ? AnimType.NO_ANIM : AnimType.HIDE, () =>
        {
            DeactiveAScene(sceneName);
            if (!keepLoaded && !IsKept(sceneName))
                DestroyScene(sceneName);
            World.Guard(sceneName, static done => done?.Invoke(), done);
            this.PostEvent(EventID.ChangeScene, GetCurrentScreen());
        });
    }

    bool IsKept(string sceneName) => IsAdditive(sceneName) && GetController(sceneName)?.IsCache != false;

    void DestroyFrom(List<string> stack, int index)
    {
        while (stack.Count > index)
            DestroyScene(Pop(stack));
    }

    static string Pop(List<string> stack)
    {
        var top = stack[^1];
        stack.RemoveAt(stack.Count - 1);
        return top;
    }
}
