namespace Lampway;

/// <summary>A skill that is a shot of its own, from the bow of the archer whose turn it is.</summary>
public abstract class ArcherSkill<T> : TowerSkill<T> where T : BaseSkill
{
    protected Vector3 ShootPoint => ((RangedTower)Tower).ShootPoint;

    /// <summary>The enemy at whom he drew may have fallen before he let go.</summary>
    public sealed override void Utilize()
    {
        if (Tower.FirstInSight() is { } enemy)
            Shoot(enemy);
    }

    protected abstract void Shoot(BaseUnit enemy);
}
