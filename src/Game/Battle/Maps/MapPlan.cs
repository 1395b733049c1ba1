namespace Lampway;

/// <summary>The places of things on a painted map, in world units. The build creates it from the map's file.</summary>
public class MapPlan : Component
{
    /// <summary>The map's name in galleries.</summary>
    public string title = "";
    public Picture icon = null!;
    public Vector2 size;

    /// <summary>The painted middle line of each road, in the order of the gates.</summary>
    public List<Outline> roads = [];

    /// <summary>The build spots, and the places where their soldiers first stand. On the world map, the places of the levels.</summary>
    public List<Vector2> spots = [], rallies = [];
    public List<Vector2> heroPlaces = [];

    /// <summary>The part of the painting that every window shows.</summary>
    public Rect Field => new(-size / 2, size / 2);
}
