namespace Lampway;

/// <summary>A skill with a shot of its own, from the bow of the archer whose turn it is.</summary>
public abstract class ArcherSkill<T> : TowerSkill<T> where T : BaseSkill
{
    protected Vector3 ShootPoint => ((RangedTower)Tower).ShootPoint;

    /// <summary>Shoots at the first enemy in sight, because the one at which the archer aimed may have died.</summary>
    public sealed override void Utilize()
    {
        if (Tower.FirstInSight() is { } enemy)
            Shoot(enemy);
    }

    protected abstract void Shoot(BaseUnit enemy);
}
