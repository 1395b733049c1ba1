namespace Lampway;

/// <summary>Spins its object.</summary>
[Kept]
public class AutoRotate : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float speed;

    public override void Step() => Node.Angle = (Node.Angle + speed * World.Clock.Delta) % 360;

    public void Rotation(float degreesASecond) => speed = degreesASecond;
}

/// <summary>Keeps its object's top pointing where its body flies.</summary>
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

/// <summary>Carries its object out to a place, and back to where its thrower stands as it turns.</summary>
[Kept]
public class BumerangAnimation : Component
{
    /// <summary>Of either way.</summary>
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
