namespace Lampway;

public delegate void NoParamCallback();

public delegate void SceneCallBackDelegate(SceneController controller);

/// <summary>What a screen or popup does. It stays loaded after it closes, so <see cref="OnSet"/> must undo what the last opening left.</summary>
public class SceneController : Component
{
    /// <summary>What the opener wants done just before the scene becomes active or inactive; each runs once.</summary>
    public SceneCallBackDelegate? OnActive, OnDeactive;

    /// <summary>It may be kept when it closes.</summary>
    public bool IsCache { get; set; } = true;

    /// <summary>The back key calls <see cref="OnBackKeyPressed"/> instead of closing the scene.</summary>
    public bool CanProcessBackKey { get; set; }

    /// <summary>What the showroom opens it with, if it can't do without. The prototype is asked, when all services run.</summary>
    public virtual object? Sample => null;

    /// <summary>It lies over a battle, which goes on all the same.</summary>
    public virtual bool LetsTimePass => false;

    /// <summary>How often it has been opened.</summary>
    internal int Openings { get; set; }

    /// <summary>It gets what it was opened with, before it moves in.</summary>
    public virtual void OnSet(object? data) { }

    /// <summary>It has moved in. A screen that is merely uncovered doesn't hear this.</summary>
    public virtual void OnShow() { }

    /// <summary>It is about to move out.</summary>
    public virtual void OnHide() { }

    public virtual void OnBackKeyPressed() { }

    /// <summary>Closes this scene and no other, once it is in front, however often it is asked.</summary>
    public void Close() => SceneManager.Instance.Close(this);
}

/// <summary>A screen that the back key leaves without a sound, one of its panels after the other if it has any open.</summary>
public interface IHandlesBackKey
{
    void HandleBackey();
}
