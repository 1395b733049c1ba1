namespace Runtime;

/// <summary>The ground on which a world's walkers find their way. It is read when the first way is asked for, and anew after it was inactive.</summary>
public class WalkArea : Component
{
    /// <summary>The rim of the ground, counted from its object.</summary>
    public List<Vector2> walkable = [];
    public List<Outline> blocked = [];

    Ways? _ways;

    internal Ways Ways => _ways ??= new Ways(new Ground(InWorld(walkable), [.. blocked.Select(outline => InWorld(outline.points))]));

    public override void Activated() => World.Contacts.WalkAreas.Add(this);

    public override void Deactivated() => _ways = null;

    /// <summary>Whether one can stand there.</summary>
    public bool Holds(Vector2 point) => Ways.Ground.Holds(point);

    /// <summary>The nearest place to that point where one can stand.</summary>
    public Vector2 Nearest(Vector2 point) => Ways.Ground.Foothold(point) ?? point;

    protected internal override IEnumerable<string> Mistakes() =>
        Outline.Mistakes(nameof(walkable), walkable).Concat(blocked.SelectMany(outline => Outline.Mistakes(nameof(blocked), outline.points)));

    Vector2[] InWorld(List<Vector2> points) => [.. points.Select(point => Vector2.Transform(point, Node.ToWorld))];
}

/// <summary>The rim of something that stands in the way. Outlines may be concave, and may overlap each other and the rim of the ground.</summary>
public class Outline
{
    public List<Vector2> points = [];

    internal static IEnumerable<string> Mistakes(string member, List<Vector2> points) => points.Count < 3 ? [$"{member} needs at least three points"] : [];
}
