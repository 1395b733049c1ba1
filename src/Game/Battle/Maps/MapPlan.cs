namespace Lampway;

/// <summary>Where things lie on a painted map, in world units. The build writes it from the map's file.</summary>
public class MapPlan : Component
{
    /// <summary>What a gallery calls it.</summary>
    public string title = "";
    public Picture icon = null!;
    public Vector2 size;

    /// <summary>The middle lane of each road as it is painted, in the order of the gates.</summary>
    public List<Outline> roads = [];

    /// <summary>Build spots, each with the place where its soldiers first stand; on the world map, the places of the levels.</summary>
    public List<Vector2> spots = [], rallies = [];
    public List<Vector2> heroPlaces = [];

    /// <summary>The part of the painting that every window shows.</summary>
    public Rect Field => new(-size / 2, size / 2);
}
