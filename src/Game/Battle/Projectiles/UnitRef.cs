namespace Lampway;

/// <summary>Refers to a unit until it leaves the battlefield. After that, the unit is null, even if its object is used as another unit.</summary>
public readonly struct UnitRef(BaseUnit? unit)
{
    readonly BaseUnit? _unit = unit.Exists() && unit.Node.ActiveInTree ? unit : null;
    readonly int _life = unit?.Life ?? 0;

    public BaseUnit? Unit => _unit.Exists() && _unit.Life == _life ? _unit : null;

    /// <summary>Hits the victim with an attack of the unit, which can be critical. Once the unit has left, nobody gets the credit.</summary>
    public void Attack(BaseUnit victim, float damage, DamageType damageType, AttackType attackType)
    {
        if (Unit is { } attacker)
            attacker.EventAttack(damage, damageType, attackType, attacker, victim);
        else
            Hurt(victim, damage, damageType, attackType);
    }

    /// <summary>Hits the victim without an attack, so never critically. The unit gets the credit, unless it has left.</summary>
    public void Hurt(BaseUnit victim, float damage, DamageType damageType, AttackType attackType) =>
        victim.EventGetAttacked(damage, damageType, attackType, Unit, victim);
}
