namespace Lampway;

/// <summary>Stolen health. It flies to a place, faster and faster, and then heals the unit that stole it.</summary>
[Kept]
public class RangedLifeSteal : FlyingBullet
{
    const float FlightSeconds = 0.5f;

    /// <summary>Twice how far the curve swings out to the side, as a share of the distance to its end.</summary>
    public float curveMagnitude = 0.5f;

    Vector3 _start, _bend, _end;
    float _secondsFlown;
    int _side;

    /// <param name="damage">How much health the shooter gains.</param>
    /// <param name="side">1 to bend left, -1 to bend right, 0 to fly straight. Only one that bends left shows an impact.</param>
    public void Init(float damage, int side, BaseUnit shooter, Vector3 des)
    {
        Damage = damage;
        _side = side;
        Shooter = shooter;
        _start = Node.WorldPosition;
        _end = des;
        _secondsFlown = 0;
        IsFlying = true;
        var way = _end - _start;
        _bend = _start + way / 2 + new Vector3(-way.Y, way.X, 0) * (side * curveMagnitude);
    }

    protected override void Fly(float seconds)
    {
        _secondsFlown += seconds;
        var share = Math.Min(_secondsFlown / FlightSeconds, 1);
        Node.WorldPosition = Bezier.GetPoint(_start, _bend, _end, share * share);
        if (share == 1)
            OnFinishMoving();
    }

    void OnFinishMoving()
    {
        Shooter?.Heal(Damage);
        if (_side > 0)
            ShowImpact(_end);
        PushBulletToPool();
    }
}
