namespace Lampway;

/// <summary>
/// A window's title, with its cross if it has one. Where one lies over another, only those in front are seen: the titles would lie on top of each
/// other, and of two crosses only one can be pressed.
/// </summary>
public class WindowTitle : Component
{
    const float FadeSeconds = .12f;

    static readonly PerWorld<List<WindowTitle>> Open = new(() => []);

    Group Look => field ??= Node.Get<Group>()!;

    public override void Activated()
    {
        Look.FadeTo(1, seconds: 0);   // it may have closed while another lay over it
        Open.Value.LastOrDefault()?.Look.FadeTo(0, FadeSeconds).RealTime();
        Open.Value.Add(this);
    }

    public override void Deactivated()
    {
        Open.Value.Remove(this);
        Open.Value.LastOrDefault()?.Look.FadeTo(1, FadeSeconds).RealTime();
    }
}
