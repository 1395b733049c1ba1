namespace Lampway;

/// <summary>How a decoration moves. RotationZ: in a circle; RotationY: up and down.</summary>
[Kept] public enum MoveCircleType { RotationZ, RotationY }

/// <summary>A decoration that moves in a circle or up and down.</summary>
[Kept]
public class MoveCircle : Component
{
    public MoveCircleType moveCircleType;

    /// <summary>The speed, in radians per second.</summary>
    public float speed = 1;

    /// <summary>How far the decoration moves from its middle: sideways or, if it doesn't circle, up and down.</summary>
    public float width;

    /// <summary>How far a circling decoration moves up and down from its middle.</summary>
    public float height;

    /// <summary>The angle at which the movement starts, in radians.</summary>
    public float timeCounterInit;
    public bool isReverseMove;

    Vector2 _middle;
    float _angle;

    /// <summary>The position within the parent. For a widget, the offset from its anchor.</summary>
    Vector2 Place
    {
        get => Node.Get<Box>()?.offset ?? Node.Position.AsVector2();
        set
        {
            if (Node.Get<Box>() is { } box)
                box.offset = value;
            else
                Node.Position = new Vector3(value, Node.Position.Z);
        }
    }

    public override void Activated()
    {
        _middle = Place;
        _angle = timeCounterInit;
    }

    public override void Step()
    {
        _angle += World.Clock.Delta * (isReverseMove ? -speed : speed);
        var (sin, cos) = MathF.SinCos(_angle);
        Place = _middle + (moveCircleType == MoveCircleType.RotationZ ? new Vector2(cos * width, sin * height) : new Vector2(0, cos * width));
    }

    public override void Deactivated() => Place = _middle;
}
