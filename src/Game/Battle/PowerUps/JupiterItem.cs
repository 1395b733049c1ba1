namespace Lampway.Item;

/// <summary>The Thunder Jar: lets lightning strike all round the tapped place.</summary>
public class JupiterItem : BaseItem<JupiterItemData>
{
    public override float Reach => Jupiter.Reach;

    public override void Init(Vector3 position)
    {
        if (data is { } storm)
            BulletSpawner.Take<Jupiter>(BulletIdConstants.JUPITER).Init(position, storm.NumOfMeteor, storm.Damage, storm.DamageBonusPerKill, DamageType.MAGIC, storm.KillPercent);
    }
}
