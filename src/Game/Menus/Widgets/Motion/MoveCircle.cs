namespace Lampway;

/// <summary>Round its place, or up and down on it.</summary>
[Kept] public enum MoveCircleType { RotationZ, RotationY }

/// <summary>A decoration that circles or bobs.</summary>
[Kept]
public class MoveCircle : Component
{
    public MoveCircleType moveCircleType;

    /// <summary>Radians a second.</summary>
    public float speed = 1;

    /// <summary>How far it goes. What bobs goes as far up as the width says.</summary>
    public float width, height;

    /// <summary>The angle at which it begins.</summary>
    public float timeCounterInit;
    public bool isReverseMove;

    Vector2 _middle;
    float _angle;

    /// <summary>Its place on its parent; for a widget, from its anchor.</summary>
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
