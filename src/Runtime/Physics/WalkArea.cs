namespace Runtime;

/// <summary>The ground on which walkers find their way. Its outlines are read when first needed, and again after the area was deactivated.</summary>
public class WalkArea : Component
{
    /// <summary>The outline of the ground, relative to its object.</summary>
    public List<Vector2> walkable = [];
    public List<Outline> blocked = [];

    Ways? _ways;

    internal Ways Ways => _ways ??= new Ways(new Ground(InWorld(walkable), [.. blocked.Select(outline => InWorld(outline.points))]));

    public override void Activated() => World.Contacts.WalkAreas.Add(this);

    public override void Deactivated() => _ways = null;

    /// <summary>True if a walker can stand at this point.</summary>
    public bool Holds(Vector2 point) => Ways.Ground.Holds(point);

    /// <summary>Where a walker can stand, about as near to the point as possible. If that is nowhere, the point itself.</summary>
    public Vector2 Nearest(Vector2 point) => Ways.Ground.Foothold(point) ?? point;

    protected internal override IEnumerable<string> Mistakes() =>
        Outline.Mistakes(nameof(walkable), walkable).Concat(blocked.SelectMany(outline => Outline.Mistakes(nameof(blocked), outline.points)));

    Vector2[] InWorld(List<Vector2> points) => [.. points.Select(point => Vector2.Transform(point, Node.ToWorld))];
}

/// <summary>A list of points, such as an obstacle's outline. That may be concave, and may overlap others and the outline of the ground.</summary>
public class Outline
{
    public List<Vector2> points = [];

    internal static IEnumerable<string> Mistakes(string member, List<Vector2> points) => points.Count < 3 ? [$"{member} needs at least three points"] : [];
}
