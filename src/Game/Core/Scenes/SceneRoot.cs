namespace Lampway;

/// <summary>The root of a screen or popup, which knows the scene's cameras.</summary>
public class SceneRoot : Component
{
    public List<Camera> m_Cameras = [];

    Camera[] _clearing = [];

    public override void Created() => _clearing = [.. m_Cameras.Where(camera => camera.clears)];

    /// <summary>Gives the cameras depths above this one, in their existing order. Only a main screen's may fill the view with a background.</summary>
    public void LayerCameras(int depth, bool isMainScreen)
    {
        foreach (var camera in m_Cameras.OrderBy(camera => camera.depth).ToList())
        {
            camera.depth = ++depth;
            camera.clears = isMainScreen && _clearing.Contains(camera);
        }
    }
}

/// <summary>The root of an empty scene, which is only loaded because that destroys what other scenes have left behind.</summary>
public class SceneRootAutoDestroy : SceneRoot
{
    public override void Created() => Node.Destroy();
}

/// <summary>Destroys its object when its time is up, or when it is deactivated. Not used.</summary>
[Kept]
public class DestroyMe : Component
{
    public float deathtimer = 10;

    float _seconds;

    public override void Step()
    {
        _seconds += World.Clock.Delta;
        if (_seconds >= deathtimer)
            Despawn();
    }

    public override void Deactivated() => Despawn();

    public void Despawn() => Node.Destroy();
}
