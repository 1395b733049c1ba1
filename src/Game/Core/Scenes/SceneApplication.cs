namespace Lampway;

/// <summary>Loads scenes by name. A scene that exists can't be loaded again.</summary>
public static class SceneApplication
{
    // The roots of all scenes that exist, by name; null for a scene that is still being loaded.
    static readonly PerWorld<Dictionary<string, Node?>> Taken = new(() => []);

    /// <summary>Called with the scene's root, or with null if it couldn't be loaded.</summary>
    public delegate void OnLoadedDelegate(Node? root);

    /// <summary>True if the scene can be loaded. If not, the log says why.</summary>
    public static bool CanLoad(string sceneName)
    {
        if (!Taken.Value.TryGetValue(sceneName, out var root) || (root != null && !root.Exists()))
            return World.Current.Content.Template(sceneName) != null;

        Log.Warning("Loaded this scene before. Please check again.");
        return false;
    }

    /// <summary>Loads a scene in a later tick. Before a battle, all scenes that aren't open are destroyed.</summary>
    /// <param name="isAdditive">If false, destroys objects that don't survive loads, unless a battle is open. Loading a battle always does.</param>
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
