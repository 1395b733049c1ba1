namespace Lampway;

/// <summary>A window's title. Where one lies over another, only the title in front is seen, or both would lie on top of each other.</summary>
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
