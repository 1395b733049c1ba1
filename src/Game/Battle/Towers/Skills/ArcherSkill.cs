namespace Lampway;

/// <summary>An archer tower's skill with a shot of its own, from the bow of the archer who is attacking.</summary>
public abstract class ArcherSkill<T> : TowerSkill<T> where T : BaseSkill
{
    protected Vector3 ShootPoint => ((RangedTower)Tower).ShootPoint;

    /// <summary>Shoots at the enemy that has been in range the longest, if there is one.</summary>
    public sealed override void Utilize()
    {
        if (Tower.FirstInSight() is { } enemy)
            Shoot(enemy);
    }

    protected abstract void Shoot(BaseUnit enemy);
}
