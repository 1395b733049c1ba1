namespace Runtime;

/// <summary>A view of the world from where its object stands. It draws the whole world and its own canvases.</summary>
public class Camera : Component
{
    /// <summary>A camera of larger depth draws later.</summary>
    public int depth;

    /// <summary>World units from the middle of the view to its top.</summary>
    public float halfHeight = Screen.Height / Screen.UnitsPerWorldUnit / 2;

    /// <summary>It covers what earlier cameras drew with <see cref="background"/>.</summary>
    public bool clears;
    public Color background = Color.Black;

    /// <summary>Takes a place of the world onto the screen.</summary>
    internal Matrix3x2 View => Matrix3x2.CreateScale(UnitsPerWorldUnit) with { Translation = ToScreen(Vector3.Zero) };

    float UnitsPerWorldUnit => Screen.Height / (2 * halfHeight);

    public Vector2 ToScreen(Vector3 place) => (place - Node.WorldPosition).AsVector2() * UnitsPerWorldUnit + World.Screen.Size / 2;

    public Vector3 ToWorld(Vector2 screen, float z = 0) => new((screen - World.Screen.Size / 2) / UnitsPerWorldUnit + Node.WorldPosition.AsVector2(), z);
}
