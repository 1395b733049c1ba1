namespace Lampway;

public delegate void NoParamCallback();

public delegate void SceneCallBackDelegate(SceneController controller);

/// <summary>Controls a screen or popup. It stays loaded when closed, so <see cref="OnSet"/> must undo all changes from the last time.</summary>
public class SceneController : Component
{
    /// <summary>Callbacks from whoever opens the scene: just before it is activated, and just before it is deactivated. Each is called once.</summary>
    public SceneCallBackDelegate? OnActive, OnDeactive;

    /// <summary>If true, the scene may stay loaded when it closes.</summary>
    public bool IsCache { get; set; } = true;

    /// <summary>If true, the back key calls <see cref="OnBackKeyPressed"/> instead of closing the scene.</summary>
    public bool CanProcessBackKey { get; set; }

    /// <summary>The data with which <c>./play --show</c> opens the scene, if it needs any. Read from its prototype, once all services run.</summary>
    public virtual object? Sample => null;

    /// <summary>True if a battle behind the scene goes on while it is open.</summary>
    public virtual bool LetsTimePass => false;

    /// <summary>How often the scene has been opened.</summary>
    internal int Openings { get; set; }

    /// <summary>Called before the scene moves in, with the data from its opener.</summary>
    public virtual void OnSet(object? data) { }

    /// <summary>Called when the scene has moved in. Not called when a screen only becomes visible again.</summary>
    public virtual void OnShow() { }

    /// <summary>Called before the scene moves out.</summary>
    public virtual void OnHide() { }

    public virtual void OnBackKeyPressed() { }

    /// <summary>Closes this scene and no other. If something covers it, waits until that has closed. Can be called several times.</summary>
    public void Close() => SceneManager.Instance.Close(this);
}

/// <summary>A screen that handles the back key itself, without a sound. It first closes its open panels, one at a time.</summary>
public interface IHandlesBackKey
{
    void HandleBackey();
}
