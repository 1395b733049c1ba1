namespace Lampway;

/// <summary>
/// A window's title, with its close button if it has one. Only the front title is visible, or several would overlap. A popup is hidden together
/// with its title, or there would be a frame within a frame.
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

    /// <summary>Shows the title while no other one is in front of it, and otherwise hides it. Leaves it as it is while its window closes.</summary>
    public override void Step()
    {
        var isInFront = Open.Value[^1] == this;
        if (isInFront != _isSeen && SceneManager.Instance.IsSceneInAnyStack(Scene))
            Show(isInFront, FadeSeconds);
    }

    /// <summary>Shows the title again for its next use, in case it was hidden.</summary>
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
