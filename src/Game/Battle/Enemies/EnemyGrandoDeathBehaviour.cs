namespace Lampway;

/// <summary>Its enemy leaves no corpse: once it has fallen, it is gone in a cloud of dust.</summary>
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
