namespace Lampway;

/// <summary>A visible circle that hurts nobody, but reports all units that it meets. Its picture is scaled to its radius. Not used.</summary>
[Kept]
public class ThirioStrBullet : CircleColliderBullet
{
    public override void Init(float region, float time, Vector3 position, Action<BaseUnit>? inRange, Action<BaseUnit>? outRange, int layerTarget, int maxNumber)
    {
        base.Init(region: 1, time, position, inRange, outRange, layerTarget, maxNumber: 0);
        Node.Scale = new Vector2(region);
    }
}

/// <summary>A whirling blade that flies to a place and back to its thrower. It hurts nobody, but reports all units that it meets.</summary>
[Kept]
public class BumerangBullet : ThirioStrBullet
{
    public BumerangAnimation animation = null!;
    public AutoRotate rotate = null!;

    public void InitAnimation(Vector3 targetPosition, Node returnPoint, float flyTime, float rotateSpeed)
    {
        animation.Init(targetPosition, returnPoint, flyTime);
        rotate.Rotation(rotateSpeed);
    }
}
