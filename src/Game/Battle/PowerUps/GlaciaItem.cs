namespace Lampway.Item;

/// <summary>The Frost Bloom: covers a piece of ground with frost. It slows and hurts enemies, and freezes those who stay in it.</summary>
public class GlaciaItem : BaseItem<GlaciaItemData>
{
    public override float Reach => FrostNova.OwnRadius * (data?.AreaOfEffect ?? 1);

    public override void Init(Vector3 position)
    {
        if (data is not { } frost)
            return;

        var nova = BulletSpawner.Take<FrostNova>(BulletIdConstants.FROST_NOVA, position);
        nova.Node.Scale = new(frost.AreaOfEffect);
        nova.Init(frost.SlowTime, frost.SlowTimeStun, frost.SlowPercent, frost.FrozenTime, frost.DamagePerSec, frost.DamageBonusStuningPercent);
    }
}
