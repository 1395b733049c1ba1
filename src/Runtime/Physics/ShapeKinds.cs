using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Stays round: it grows by the larger of its object's two scales.</summary>
public class CircleShape : Shape
{
    public float radius
    {
        get;
        set
        {
            ArmIf(value > field);
            field = value;
        }
    } = .5f;

    internal override void Measure() => MeasureCircle(radius);
}

/// <summary>A rectangle with its middle at the offset.</summary>
public class BoxShape : Shape
{
    public Vector2 size
    {
        get;
        set
        {
            ArmIf(Vector2.GreaterThanAny(value, field));
            field = value;
        }
    } = Vector2.One;

    internal override void Measure() => MeasurePolygon([-size / 2, new Vector2(size.X, -size.Y) / 2, size / 2, new Vector2(-size.X, size.Y) / 2]);
}

/// <summary>Any outline that doesn't cross itself, also a concave one.</summary>
public class PolygonShape : Shape
{
    public List<Vector2> points
    {
        get;
        set
        {
            ArmIf(hasGrown: true);
            field = value;
        }
    } = [];

    protected internal override IEnumerable<string> Mistakes() => Outline.Mistakes(nameof(points), points);

    internal override void Measure() => MeasurePolygon(CollectionsMarshal.AsSpan(points));
}
