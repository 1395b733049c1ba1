namespace Lampway;

/// <summary>Extra damage that is lent to a unit, for each kind of attack that it has. The amount can be changed at any time.</summary>
public sealed class DamageLoan(BaseUnit unit)
{
    public float Amount { get; private set; }

    public void Set(float amount)
    {
        if (amount == Amount)
            return;

        Relend(unit.Stats.MinDamage, unit.minDamageInit, amount);
        Relend(unit.Stats.MaxDamage, unit.minDamageInit, amount);
        Relend(unit.Stats.MinRangedDamage, unit.minRangedDamageInit, amount);
        Relend(unit.Stats.MaxRangedDamage, unit.minRangedDamageInit, amount);
        Amount = amount;
    }

    /// <summary>Replaces this loan's amount in one of the unit's stats by the new one. Other loans stay.</summary>
    /// <param name="ownDamage">The unit's own damage of this kind. 0 if it has no such attack; then nothing is lent.</param>
    void Relend(Stat damage, float ownDamage, float amount)
    {
        if (ownDamage <= 0)
            return;

        if (Amount > 0)
            damage.TakeBack(Amount);
        if (amount > 0)
            damage.Lend(amount);
    }
}
