namespace Lampway;

/// <summary>The places of things on a painted map, in world units. The build creates it from the map's file.</summary>
public class MapPlan : Component
{
    /// <summary>The map's name in the developers' galleries.</summary>
    public string title = "";
    public Picture icon = null!;
    public Vector2 size;

    /// <summary>The painted middle line of each road, in the order of the gates.</summary>
    public List<Outline> roads = [];

    /// <summary>The build spots. On the world map, the places of the levels.</summary>
    public List<Vector2> spots = [];

    /// <summary>For each build spot, the place where soldiers of a tower there first stand.</summary>
    public List<Vector2> rallies = [];
    public List<Vector2> heroPlaces = [];

    /// <summary>The painting without its margins on the left and right, which are only for wide windows.</summary>
    public Rect Field => new(-size / 2, size / 2);
}
