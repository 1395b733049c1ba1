namespace Lampway;

/// <summary>
/// A window's title, with its close button if it has one. Only the front window shows them, otherwise several titles would overlap. A covered popup disappears
/// with its title, otherwise there would be a frame within a frame.
/// </summary>
public class WindowTitle : Component
{
    const float FadeSeconds = .12f;

    static readonly PerWorld<List<WindowTitle>> Open = new(() => []);

    Group _look = null!;
    bool _isSeen;

    string Scene => Node.GetAbove<SceneRoot>()!.Node.Name;

    public override void Activated()
    {
        var look = SceneManager.Instance.IsPopUp(Scene) ? Node.GetAbove<SceneMotion>()!.Node : Node;
        _look = look.Get<Group>() ?? look.Add<Group>();
        _isSeen = true;
        Open.Value.Add(this);
    }

    /// <summary>Shows the title while its window is in front and hides it while covered, except when the window is just closing.</summary>
    public override void Step()
    {
        var isInFront = Open.Value[^1] == this;
        if (isInFront != _isSeen && SceneManager.Instance.IsSceneInAnyStack(Scene))
            Show(isInFront, FadeSeconds);
    }

    /// <summary>Shows the title again for the next use, because the window may have closed while covered.</summary>
    public override void Deactivated()
    {
        Open.Value.Remove(this);
        Show(true, seconds: 0);
    }

    void Show(bool isSeen, float seconds)
    {
        _isSeen = isSeen;
        _look.FadeTo(isSeen ? 1 : 0, seconds).RealTime();
    }
}
