namespace Lampway.Item;

/// <summary>The Black Seal: marks the enemies with the most health points round the tapped place, and soon blasts them.</summary>
public class NixItem : BaseItem<NixItemData>
{
    const float LiveTime = 7;

    public override float Reach => data?.Range ?? base.Reach;

    public override void Init(Vector3 position)
    {
        if (data is { } seal)
            BulletSpawner.Take<NixPowerBullet>(BulletIdConstants.NIX_FIELD, position)
                .Init(seal.Range, LiveTime, seal.Damage, seal.Number, seal.DoubleDamagePercent, seal.ReduceDamagePercent, seal.ReduceTime);
    }
}
