namespace Lampway;

/// <summary>One place to press, and what is said there. The game itself only knows its directions.</summary>
[Kept]
public class TutorialComponent
{
    /// <summary>A control; a point of the map; wherever the pointer stands already; a control, after which the view is the player's.</summary>
    public enum POINT_TYPE { BUTTON, POSITION, WORLD_BUTTON, RAY_CAST }

    /// <summary>Where a pointer points.</summary>
    public enum DIRECTION { DOWN, LEFT, RIGHT, DOWN_LEFT, DOWN_RIGHT }

    public POINT_TYPE myType;
    public DIRECTION direction;

    /// <summary>In the battle's world, also for a control that lies over it.</summary>
    public Vector3 position;

    /// <summary>Shown as it is.</summary>
    public string description = "";

    /// <summary>Where the control is looked for, if <see cref="useLocalCanvas"/>.</summary>
    public Canvas? gr;
    public bool useLocalCanvas;
}
