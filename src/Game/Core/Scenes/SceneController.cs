namespace Lampway;

public delegate void NoParamCallback();

public delegate void SceneCallBackDelegate(SceneController controller);

/// <summary>Controls a screen or popup. Most stay loaded when closed, so <see cref="OnSet"/> must undo all changes from the last time.</summary>
public class SceneController : Component
{
    /// <summary>A callback from whoever opens the scene. Called once, before <see cref="OnSet"/>.</summary>
    public SceneCallBackDelegate? OnActive;

    /// <summary>A callback from whoever opens the scene. Called once, when the scene has closed or another screen covers it.</summary>
    public SceneCallBackDelegate? OnDeactive;

    /// <summary>If true, the scene may stay loaded when it closes.</summary>
    public bool IsCache { get; set; } = true;

    /// <summary>If true, the back key calls <see cref="OnBackKeyPressed"/> instead of closing the scene.</summary>
    public bool CanProcessBackKey { get; set; }

    /// <summary>The data with which <c>./play --show</c> opens the scene; null if it needs none. Services can be used to make it.</summary>
    public virtual object? Sample => null;

    /// <summary>If true, this popup doesn't stop the battle behind it, unless a second popup is open.</summary>
    public virtual bool LetsTimePass => false;

    /// <summary>How often the scene has been opened since it was loaded.</summary>
    internal int Openings { get; set; }

    /// <summary>Called with the opener's data: before the scene moves in, or when it is brought to the front while already open.</summary>
    public virtual void OnSet(object? data) { }

    /// <summary>Called when the scene has moved in. Not called when a screen comes back because the one in front of it closes.</summary>
    public virtual void OnShow() { }

    /// <summary>Called before the scene closes or another main screen replaces it, but not while an added screen covers it.</summary>
    public virtual void OnHide() { }

    public virtual void OnBackKeyPressed() { }

    /// <summary>Closes this popup or added screen. If something covers it, waits until that has closed. Can be called several times.</summary>
    public void Close() => SceneManager.Instance.Close(this);
}

/// <summary>A screen that handles the back key itself: the key first closes an open panel, and makes no sound.</summary>
public interface IHandlesBackKey
{
    void HandleBackey();
}
