namespace Lampway;

/// <summary>An archer, whose arrows fly in an arc.</summary>
public class Daena : ArcHero
{
    Action<BaseUnit?> OnArrival => field ??= _ => OnHeroDealDamageAttack.Raise();

    /// <summary>Shoots an arrow at once, without playing a clip. With a damage of 0, it deals the damage of an ordinary shot.</summary>
    public void SetAttackRange(BaseUnit enemy, float damage) => Shoot(enemy, damage > 0 ? damage : Math.Max(GetRandomRangedDamage(), 0));

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType, OnArrival);
}
