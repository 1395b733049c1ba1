namespace Runtime;

/// <summary>Shows the world from where its object is. Draws the whole world and the canvases that belong to this camera.</summary>
public class Camera : Component
{
    /// <summary>Cameras with a larger depth draw later.</summary>
    public int depth;

    /// <summary>Half the height of the view, in world units.</summary>
    public float halfHeight = Screen.Height / Screen.UnitsPerWorldUnit / 2;

    /// <summary>If true, covers what earlier cameras have drawn with <see cref="background"/>.</summary>
    public bool clears;
    public Color background = Color.Black;

    /// <summary>Converts world positions to screen positions.</summary>
    internal Matrix3x2 View => Matrix3x2.CreateScale(UnitsPerWorldUnit) with { Translation = ToScreen(Vector3.Zero) };

    float UnitsPerWorldUnit => Screen.Height / (2 * halfHeight);

    public Vector2 ToScreen(Vector3 place) => (place - Node.WorldPosition).AsVector2() * UnitsPerWorldUnit + World.Screen.Size / 2;

    public Vector3 ToWorld(Vector2 screen, float z = 0) => new((screen - World.Screen.Size / 2) / UnitsPerWorldUnit + Node.WorldPosition.AsVector2(), z);
}
