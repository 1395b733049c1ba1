namespace Runtime;

/// <summary>Shows the world from where its object is. Draws the whole world and the canvases that belong to this camera.</summary>
public class Camera : Component
{
    /// <summary>Cameras with a larger depth draw later.</summary>
    public int depth;

    /// <summary>Half the height of the view, in world units.</summary>
    public float halfHeight = Screen.Height / Screen.UnitsPerWorldUnit / 2;

    /// <summary>If true, <see cref="background"/> fills the view behind what this camera draws, and hides what earlier cameras have drawn.</summary>
    public bool clears;
    public Color background = Color.Black;

    /// <summary>Converts positions in the world to positions on the screen, in screen units from its bottom left.</summary>
    internal Matrix3x2 View => Matrix3x2.CreateScale(UnitsPerWorldUnit) with { Translation = ToScreen(Vector3.Zero) };

    float UnitsPerWorldUnit => Screen.Height / (2 * halfHeight);

    public Vector2 ToScreen(Vector3 place) => (place - Node.WorldPosition).AsVector2() * UnitsPerWorldUnit + World.Screen.Size / 2;

    public Vector3 ToWorld(Vector2 screen, float z = 0) => new((screen - World.Screen.Size / 2) / UnitsPerWorldUnit + Node.WorldPosition.AsVector2(), z);
}
