namespace Lampway;

/// <summary>Carries a cloud, a boat or a far walker along a way, again and again; it fades in at the start and out at the end.</summary>
public class Drift : Component
{
    const float FadingPart = .08f;   // of the way, at either end

    public Group fader = null!;
    public List<Vector2> way = [];

    /// <summary>Units a second.</summary>
    public float speed = 10;

    /// <summary>The part of the way that lies behind it when it is first seen.</summary>
    public float begun;

    /// <summary>It is mirrored while it goes to the left.</summary>
    public bool turns;

    float _length, _gone;

    public override void Created()
    {
        _length = way.Zip(way.Skip(1), Vector2.Distance).Sum();
        _gone = begun * _length;
        Show();
    }

    public override void Step()
    {
        _gone = (_gone + speed * World.Clock.RealDelta) % _length;
        Show();
    }

    protected override IEnumerable<string> Mistakes()
    {
        if (way.Count < 2 || way.Zip(way.Skip(1)).Any(leg => leg.First == leg.Second))
            yield return "a way needs two points or more, each apart from the one before";
    }

    void Show()
    {
        var next = 1;
        var rest = _gone;
        for (; next < way.Count - 1 && rest > LegTo(next); next++)
            rest -= LegTo(next);

        Node.Position = new Vector3(Vector2.Lerp(way[next - 1], way[next], rest / LegTo(next)), Node.Position.Z);
        fader.alpha = Math.Min(1, Math.Min(_gone, _length - _gone) / (_length * FadingPart));
        if (turns)
            Node.Scale = Node.Scale with { X = MathF.CopySign(Node.Scale.X, way[next].X - way[next - 1].X) };
    }

    float LegTo(int point) => Vector2.Distance(way[point - 1], way[point]);
}
