namespace Runtime;

/// <summary>An area by which its object touches and is touched.</summary>
public abstract class Shape : Component
{
    public Vector2 offset { get; set; }
}
