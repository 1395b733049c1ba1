namespace Lampway;

/// <summary>An arm that sticks out of the ground for a while. It has no effect on units, and its size is random.</summary>
[Kept]
public class TentacleBossEloraBullet : BaseBullet
{
    const float LeastSize = 0.5f, MostSize = 1.5f;

    public void Init(float time, Vector3 position)
    {
        var size = World.Looks.Between(LeastSize, MostSize);
        Node.WorldPosition = position;
        Node.Scale = new(World.Looks.Next(2) == 0 ? size : -size, size);
        PushBulletToPool(time);
    }
}
