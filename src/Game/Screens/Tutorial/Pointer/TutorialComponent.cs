namespace Lampway;

/// <summary>One place to click in a <see cref="TutorialScene"/>, and the text for it. The game uses only `DIRECTION`.</summary>
[Kept]
public class TutorialComponent
{
    /// <summary>What a click presses. `BUTTON`, `RAY_CAST`: a control, if any, or the map. `POSITION`: the map. `WORLD_BUTTON`: nothing.</summary>
    public enum POINT_TYPE { BUTTON, POSITION, WORLD_BUTTON, RAY_CAST }

    /// <summary>The direction in which a hint's arrow points. None points up.</summary>
    public enum DIRECTION { DOWN, LEFT, RIGHT, DOWN_LEFT, DOWN_RIGHT }

    public POINT_TYPE myType;
    public DIRECTION direction;

    /// <summary>The place to click, as a position in the battle's world, even if a control is there. Ignored for `WORLD_BUTTON`.</summary>
    public Vector3 position;

    /// <summary>The text itself, not a key.</summary>
    public string description = "";

    /// <summary>The canvas that contains the control, if <see cref="useLocalCanvas"/> is true.</summary>
    public Canvas? gr;
    public bool useLocalCanvas;
}
