namespace Lampway;

/// <summary>Loads scenes by name, each at most once at a time.</summary>
public static class SceneApplication
{
    // A name is taken from the moment it is asked for, when it has no root yet, for as long as its root exists.
    static readonly PerWorld<Dictionary<string, Node?>> Taken = new(() => []);

    /// <summary>Gets null if the scene could not be loaded.</summary>
    public delegate void OnLoadedDelegate(Node? root);

    /// <summary>If not, the log says why.</summary>
    public static bool CanLoad(string sceneName)
    {
        if (!Taken.Value.TryGetValue(sceneName, out var root) || (root != null && !root.Exists()))
            return World.Current.Content.Template(sceneName) != null;

        Log.Warning("Loaded this scene before. Please check again.");
        return false;
    }

    /// <summary>Makes the scene in a later tick. Unless it is additive, all that the manager doesn't hold is destroyed first.</summary>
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

    /// <summary>Its name can't be loaded again while it exists.</summary>
    public static void OnLoaded(Node root)
    {
        if (root.Exists())
            Taken.Value[root.Name] = root;
        else
            OnUnloaded(root);
    }

    public static void OnUnloaded(Node root) => Taken.Value.Remove(root.Name);
}
