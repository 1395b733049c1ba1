namespace Lampway;

/// <summary>A sensing circle that is seen, and tells of all whom it meets. Its picture grows with it.</summary>
[Kept]
public class ThirioStrBullet : CircleColliderBullet
{
    public override void Init(float region, float time, Vector3 position, Action<BaseUnit>? inRange, Action<BaseUnit>? outRange, int layerTarget, int maxNumber)
    {
        base.Init(region: 1, time, position, inRange, outRange, layerTarget, maxNumber: 0);
        Node.Scale = new Vector2(region);
    }
}

/// <summary>One that whirls out to a place and back to its thrower.</summary>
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
