namespace Lampway;

/// <summary>A circle that reports units that enter and leave it. Those inside from the start count as entering.</summary>
public class CircleColliderBullet : AreaBullet
{
    /// <summary>If true, dead units that enter aren't reported. False again after each use.</summary>
    public bool isForTheLiving;

    Action<BaseUnit>? _inRange, _outRange;
    int _maxNumber, _numberCurrent;

    /// <summary>Calls the action for each living unit that stands in the circle, or enters it within that many seconds.</summary>
    /// <param name="layer">The circle's own layer, such as <c>ENEMY_ONLY</c>. Decides which units it notices.</param>
    /// <param name="atMost">How many units are reported at most. With 0, all.</param>
    public static void FindAround(Vector3 place, float radius, Action<BaseUnit> onFound, int layer, float seconds, int atMost = 0)
    {
        var circle = BulletSpawner.Take<CircleColliderBullet>(BulletIdConstants.CIRCLE_COLLIDER, place);
        circle.isForTheLiving = true;
        circle.Init(radius, seconds, place, onFound, outRange: null, layer, atMost);
    }

    /// <param name="maxNumber">How many entering units are reported at most. With 0 or less, all.</param>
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
