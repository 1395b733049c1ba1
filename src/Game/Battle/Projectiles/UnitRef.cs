namespace Lampway;

/// <summary>A unit in one of its lives. Once it has left the field there is none, whoever its pool makes of it next.</summary>
public readonly struct UnitRef(BaseUnit? unit)
{
    readonly BaseUnit? _unit = unit.Exists() && unit.Node.ActiveInTree ? unit : null;
    readonly int _life = unit?.Life ?? 0;

    public BaseUnit? Unit => _unit.Exists() && _unit.Life == _life ? _unit : null;

    /// <summary>A hit as its own attack, which may be critical. What it shot before it left still hurts, and is nobody's deed.</summary>
    public void Attack(BaseUnit victim, float damage, DamageType damageType, AttackType attackType)
    {
        if (Unit is { } attacker)
            attacker.EventAttack(damage, damageType, attackType, attacker, victim);
        else
            Hurt(victim, damage, damageType, attackType);
    }

    /// <summary>A hit that goes straight to the victim, and is never critical.</summary>
    public void Hurt(BaseUnit victim, float damage, DamageType damageType, AttackType attackType) =>
        victim.EventGetAttacked(damage, damageType, attackType, Unit, victim);
}
