namespace Lampway;

/// <summary>
/// A window's title, with its cross if it has one. Where one lies over another, only that in front is seen: the titles would lie on top of each
/// other, and of two crosses only one can be pressed. Of a popup all goes with its title, or there would be a frame in a frame.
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

    /// <summary>What has been uncovered may be about to close, too: then it doesn't come back only to go.</summary>
    public override void Step()
    {
        var isInFront = Open.Value[^1] == this;
        if (isInFront != _isSeen && SceneManager.Instance.IsSceneInAnyStack(Scene))
            Show(isInFront, FadeSeconds);
    }

    /// <summary>It may close while another lies over it, and is used again.</summary>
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
