namespace Runtime;

/// <summary>A circle. It always stays round: the larger one of its object's two scales counts.</summary>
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

/// <summary>A rectangle with its middle at <see cref="Shape.offset"/>.</summary>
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
