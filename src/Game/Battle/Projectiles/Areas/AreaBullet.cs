namespace Lampway;

/// <summary>An area that affects units that are in it, or enter it, while it is open. Its layer decides which units.</summary>
public abstract class AreaBullet : BaseBullet
{
    public Shape myShape = null!;

    float _openSeconds;

    protected float Radius { get => ((CircleShape)myShape).radius; set => ((CircleShape)myShape).radius = value; }

    Action Open => field ??= OpenNow;
    Action Close => field ??= () => myShape.enabled = false;

    public sealed override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            Reach(unit);
    }

    protected abstract void Reach(BaseUnit unit);

    /// <summary>Opens the area after a delay, for that many seconds. With 0 seconds, it affects only the units inside at that moment.</summary>
    protected void OpenAfter(float delay, float seconds)
    {
        myShape.enabled = false;
        _openSeconds = Math.Max(seconds, float.Epsilon);
        After(delay, Open);
    }

    void OpenNow()
    {
        myShape.enabled = true;
        After(_openSeconds, Close);
    }
}
