namespace Lampway;

/// <summary>Replaces its enemy's corpse by a cloud of dust when the enemy has fallen.</summary>
public class EnemyGrandoDeathBehaviour : Component
{
    BaseEnemy Enemy => field ??= Node.Get<BaseEnemy>()!;

    public override void Created() => Enemy.myAnimSkeleton!.Completed += playing =>
    {
        if (playing.Clip == Enemy.clips.die)
            ShowDieEffect();
    };

    void ShowDieEffect()
    {
        var dust = EffectSpawner.Take<BaseEffect>(EffectIdConstants.GRANDO_DIE_EFFECT);
        dust.SetSize(UnitSizeConstants.GetUnitSize(Enemy.mySize) / UnitSizeConstants.TINY);
        dust.Init(Enemy.Position);
        Enemy.PushEnemy();
    }
}
