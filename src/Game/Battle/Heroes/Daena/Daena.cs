namespace Lampway;

/// <summary>Her skills hear of each arrow that arrives, and may loose more.</summary>
public class Daena : ArcHero
{
    Action<BaseUnit?> OnArrival => field ??= _ => OnHeroDealDamageAttack.Raise();

    /// <summary>One more arrow; without a damage of its own, an ordinary one.</summary>
    public void SetAttackRange(BaseUnit enemy, float damage) => Shoot(enemy, damage > 0 ? damage : Math.Max(GetRandomRangedDamage(), 0));

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType, OnArrival);
}
