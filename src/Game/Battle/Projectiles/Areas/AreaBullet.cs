namespace Lampway;

/// <summary>A shape that is put down for a while, and reaches all who are in it or step into it. Its layer decides whom.</summary>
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

    /// <summary>It reaches nobody before the delay is over, nor after so many seconds more. With 0 it reaches only those who are in it then.</summary>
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
