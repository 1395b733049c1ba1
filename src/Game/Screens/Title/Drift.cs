namespace Lampway;

/// <summary>Moves something, such as a cloud or a boat, along a path, again and again. Fades it in at the start and out at the end.</summary>
public class Drift : Component
{
    const float FadingPart = .08f;   // the share of the path, at each end, on which the object fades

    public Group fader = null!;
    public List<Vector2> way = [];

    /// <summary>The speed, in screen units per second.</summary>
    public float speed = 10;

    /// <summary>The share of the path that the object has already covered when it first appears.</summary>
    public float begun;

    /// <summary>If true, the object is mirrored while it moves to the left.</summary>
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
