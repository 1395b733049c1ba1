namespace Lampway;

// Takes a fighter's stats from a unit or its template, without what effects have lent to it.
public readonly partial record struct Fighter
{
    public Fighter(BaseUnit unit)
    {
        Interval = unit.maxAttackSpeed;
        (Least, Most) = unit.maxRangedDamageInit > unit.maxDamageInit ? (unit.minRangedDamageInit, unit.maxRangedDamageInit) : (unit.minDamageInit, unit.maxDamageInit);
        CritChance = unit.maxCritChance;
        CritDamage = unit.maxCritDamage;
        Health = unit.maxHealth;
        Armor = unit.maxArmor;
        Resistance = unit.maxResistance;
        MoveSpeed = unit.maxMoveSpeed;
    }
}
