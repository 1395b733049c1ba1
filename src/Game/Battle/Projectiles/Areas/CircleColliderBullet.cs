namespace Lampway;

/// <summary>A circle that does nothing but tell who comes and goes: any skill's way to find all around a place.</summary>
public class CircleColliderBullet : AreaBullet
{
    /// <summary>For one use: of the dead who come it tells nobody.</summary>
    public bool isForTheLiving;

    Action<BaseUnit>? _inRange, _outRange;
    int _maxNumber, _numberCurrent;

    /// <summary>Tells of all the living of that layer who stand there, or step into it within so many seconds.</summary>
    /// <param name="atMost">With 0 of all.</param>
    public static void FindAround(Vector3 place, float radius, Action<BaseUnit> onFound, int layer, float seconds, int atMost = 0)
    {
        var circle = BulletSpawner.Take<CircleColliderBullet>(BulletIdConstants.CIRCLE_COLLIDER, place);
        circle.isForTheLiving = true;
        circle.Init(radius, seconds, place, onFound, outRange: null, layer, atMost);
    }

    /// <param name="maxNumber">Of how many who come it tells; with 0 or less, of all.</param>
    public virtual void Init(float region, float time, Vector3 position, Action<BaseUnit>? inRange, Action<BaseUnit>? outRange, int layerTarget, int maxNumber)
    {
        Radius = region;
        Node.WorldPosition = position;
        _inRange = inRange;
        _outRange = outRange;
        _maxNumber = maxNumber;
        _numberCurrent = 0;
        SetLayer(layerTarget);
        PushBulletToPool(time);
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            _outRange?.Invoke(unit);
    }

    public override void Deactivated()
    {
        _inRange = null;
        _outRange = null;
        isForTheLiving = false;
    }

    protected override void Reach(BaseUnit unit)
    {
        if (!(isForTheLiving && unit.isDead) && (_maxNumber <= 0 || ++_numberCurrent <= _maxNumber))
            _inRange?.Invoke(unit);
    }
}
