namespace Lampway.Item;

/// <summary>The Noon Lamp: makes the towers round it stronger for a while.</summary>
public class SolItem : BaseItem<SolItemData>
{
    public override float Reach => data?.AreaOfEffect ?? base.Reach;
    public override int Notices => LayerConstants.TOWER_ONLY;

    public override void Init(Vector3 position)
    {
        if (data is { } lamp)
            BulletSpawner.Take<SolWard>(BulletIdConstants.SOL_WARD, position).Init(lamp.AreaOfEffect, lamp.Duration, lamp.DamagePercent, lamp.AttackSpeedPercent, lamp.BonusRange);
    }
}
