namespace Runtime;

/// <summary>A window onto content that is larger than it.</summary>
public class ScrollArea : Component
{
    /// <summary>0 to 1, from left and bottom.</summary>
    public Vector2 Place { get; set; }
}
