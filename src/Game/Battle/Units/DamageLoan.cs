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

    /// <param name="ownDamage">0 if the unit doesn't have this kind of attack.</param>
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
