namespace Lampway;

/// <summary>Keeps its object spinning.</summary>
[Kept]
public class AutoRotate : Component
{
    /// <summary>In degrees per second, counter-clockwise.</summary>
    public float speed;

    public override void Step() => Node.Angle = (Node.Angle + speed * World.Clock.Delta) % 360;

    public void Rotation(float degreesASecond) => speed = degreesASecond;
}

/// <summary>Turns its object so that its top points in the direction in which <see cref="body"/>, a physics body, moves.</summary>
[Kept]
public class ForcusMovementDirect : Component
{
    public Body body = null!;

    public override void Step()
    {
        if (body.velocity != Vector2.Zero)
            Node.WorldAngle = float.RadiansToDegrees(MathF.Atan2(-body.velocity.X, body.velocity.Y));
    }
}

/// <summary>Moves its object to a place and back, like a boomerang. It turns back to where the thrower is at that moment.</summary>
[Kept]
public class BumerangAnimation : Component
{
    /// <summary>The easing of the way there, and of the way back.</summary>
    public Ease movementType = Ease.InOutSine;

    Vector3 _from, _to;
    Node? _returnPoint;
    float _secondsAWay;

    Action<float> Move => field ??= part => Node.WorldPosition = Vector3.Lerp(_from, _to, part);
    Action TurnBack => field ??= () => FlyTo(_returnPoint.Exists() ? _returnPoint.WorldPosition : _from);

    public void Init(Vector3 targetPosition, Node returnPoint, float flyTime)
    {
        World.Tweens.Stop(this);
        _returnPoint = returnPoint;
        _secondsAWay = flyTime / 2;
        FlyTo(targetPosition).OnDone(TurnBack);
    }

    public override void Deactivated() => World.Tweens.Stop(this);

    Tween FlyTo(Vector3 place)
    {
        (_from, _to) = (Node.WorldPosition, place);
        return World.Tweens.Run(this, _secondsAWay, Move).Ease(movementType);
    }
}
