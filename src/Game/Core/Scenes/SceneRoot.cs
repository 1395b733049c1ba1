namespace Lampway;

/// <summary>Stands on the root of every screen and popup, and knows the cameras that it brings.</summary>
public class SceneRoot : Component
{
    public List<Camera> m_Cameras = [];

    Camera[] _clearing = [];

    public override void Created() => _clearing = [.. m_Cameras.Where(camera => camera.clears)];

    /// <summary>Its cameras keep their order above that depth. Only those of a main screen may cover what is behind them.</summary>
    public void LayerCameras(int depth, bool isMainScreen)
    {
        foreach (var camera in m_Cameras.OrderBy(camera => camera.depth).ToList())
        {
            camera.depth = ++depth;
            camera.clears = isMainScreen && _clearing.Contains(camera);
        }
    }
}

/// <summary>The root of a scene that is loaded only to sweep away what others left behind.</summary>
public class SceneRootAutoDestroy : SceneRoot
{
    public override void Created() => Node.Destroy();
}

/// <summary>Destroys its object when its time is up, or as soon as it is switched off.</summary>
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
