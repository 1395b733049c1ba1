namespace Runtime;

/// <summary>The scenes that were requested and will be made in a later tick.</summary>
sealed class SceneLoads(World world)
{
    readonly Queue<(string Scene, bool Alone, Action<Node?>? Loaded)> _waiting = new();
    bool _mustClear, _isClear;

    public void Ask(string scene, bool alone, Action<Node?>? loaded)
    {
        _waiting.Enqueue((scene, alone, loaded));

        // If the name is misspelt, the old scenes stay. Otherwise the player would see an empty window.
        _mustClear |= alone && world.Content.Template(scene) != null;
    }

    /// <summary>Destroys the old scenes before the new one is made, so that their clean-up can't remove its subscriptions.</summary>
    public void ClearIfAsked()
    {
        if (_mustClear)
            Clear();
    }

    public void MakeWaiting()
    {
        for (var count = _waiting.Count; count > 0; count--)
        {
            var (scene, alone, loaded) = _waiting.Dequeue();
            var template = world.Content.Template(scene);
            if (template != null && alone && !_isClear)
                Clear();

            _isClear &= template == null;
            var root = template?.Copy();
            if (loaded != null)
                world.Guard(scene, loaded, root);
            world.AfterCallback();
        }
        _isClear = false;
    }

    void Clear()
    {
        _mustClear = false;
        _isClear = true;
        foreach (var root in world.Roots.Where(root => !root.SurvivesLoads).ToList())
            root.Destroy();
        world.Lives.Bury();
    }
}
