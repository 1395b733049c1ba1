namespace Lampway;

/// <summary>An egg that is thrown to a place. Its thrower decides what hatches there.</summary>
[Kept]
public class EggSpiderBullet : ThrownBullet
{
    Action? _onComplete;

    /// <param name="onComplete">Called once, when it lands.</param>
    public void Init(float timeFly, Vector3 position, Vector3 positionEnd, Action? onComplete)
    {
        Node.WorldPosition = position;
        _onComplete = onComplete;
        Throw(positionEnd, timeFly);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _onComplete = null;
    }

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        var listener = _onComplete;
        _onComplete = null;
        listener?.Invoke();
        PushBulletToPool();
    }
}
