namespace Lampway;

/// <summary>The pool of all shots and areas.</summary>
public class BulletSpawner : Spawner<BulletSpawner, BaseBullet>
{
    /// <summary>Takes a shot or an area from the pool and puts it at that position. The caller starts it at once, usually with its Init.</summary>
    public static T Take<T>(int id, Vector3 position) where T : BaseBullet
    {
        var bullet = Take<T>(id);
        bullet.Node.WorldPosition = position;
        return bullet;
    }

    /// <inheritdoc cref="Take{T}(int, Vector3)"/>
    public static T Take<T>(T template, Vector3 position) where T : BaseBullet => Take<T>(template.id, position);

    [Kept] public BaseBullet? GetBullet(int id) => Get(id);

    [Kept] public BaseBullet? GetBullet(BaseBullet template) => Get(template.id);

    public void PushBullet(BaseBullet? bullet) => Push(bullet);

    [Kept]
    public void PushAllBulletActive()
    {
        List<BaseBullet> bullets = [];
        Node.GetAll(bullets);
        foreach (var bullet in bullets)
            bullet.PushBulletToPool();
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Bullet(id);
}
