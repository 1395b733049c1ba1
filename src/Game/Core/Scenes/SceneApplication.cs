namespace Lampway;

/// <summary>Loads scenes by name. A scene that exists can't be loaded again.</summary>
public static class SceneApplication
{
    // The scenes that exist or are being loaded, by name. Null until the scene has a root.
    static readonly PerWorld<Dictionary<string, Node?>> Taken = new(() => []);

    /// <summary>Called with the scene's root, or with null if it couldn't be loaded.</summary>
    public delegate void OnLoadedDelegate(Node? root);

    /// <summary>True if the scene can be loaded. If not, the reason is logged.</summary>
    public static bool CanLoad(string sceneName)
    {
        if (!Taken.Value.TryGetValue(sceneName, out var root) || (root != null && !root.Exists()))
            return World.Current.Content.Template(sceneName) != null;

        Log.Warning("Loaded this scene before. Please check again.");
        return false;
    }

    /// <summary>Loads a scene in a later tick. If it isn't additive, everything that the manager doesn't keep is destroyed first.</summary>
    public static void LoadLevel(string sceneName, bool isAdditive, OnLoadedDelegate onLoaded)
    {
        if (!CanLoad(sceneName))
        {
            onLoaded(null);
            return;
        }

        Taken.Value[sceneName] = null;
        var manager = SceneManager.Instance;
        if (sceneName == SceneNameConstants.GAME_PLAY)
        {
            Log.Info("Load gameplay scene, destroy all inactive scenes");
            manager.DestroyInactiveScenes();
            manager.HideCamera();
            isAdditive = false;
        }
        else
        {
            isAdditive |= manager.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY);
            if (!manager.IsSceneActive(SceneNameConstants.GAME_PLAY) && manager.HasHome)
                manager.ShowCamera();
        }

        World.Current.Load(sceneName, alone: !isAdditive, root =>
        {
            root!.Name = sceneName;
            OnLoaded(root);
            onLoaded(root);
        });
    }

    /// <summary>Registers a scene, so that it can't be loaded again while it exists.</summary>
    public static void OnLoaded(Node root)
    {
        if (root.Exists())
            Taken.Value[root.Name] = root;
        else
            OnUnloaded(root);
    }

    public static void OnUnloaded(Node root) => Taken.Value.Remove(root.Name);
}
