namespace Lampway;

/// <summary>One place to click, and the text for it. The game itself only uses the directions defined here.</summary>
[Kept]
public class TutorialComponent
{
    /// <summary>In this order: a control; a point on the map; the pointer's current place; a control, after which the player can move the view.</summary>
    public enum POINT_TYPE { BUTTON, POSITION, WORLD_BUTTON, RAY_CAST }

    /// <summary>The direction in which a pointer points.</summary>
    public enum DIRECTION { DOWN, LEFT, RIGHT, DOWN_LEFT, DOWN_RIGHT }

    public POINT_TYPE myType;
    public DIRECTION direction;

    /// <summary>The place in the battle's world, even for a control above it.</summary>
    public Vector3 position;

    /// <summary>The text itself, not a key.</summary>
    public string description = "";

    /// <summary>The canvas that contains the control, if <see cref="useLocalCanvas"/> is true.</summary>
    public Canvas? gr;
    public bool useLocalCanvas;
}
