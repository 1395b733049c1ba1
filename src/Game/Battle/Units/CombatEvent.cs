namespace Lampway;

public enum AttackType { MELEE, RANGED, DAMAGE_OVER_TIME, AOE, OTHER, DAMAGE_BONUS }

/// <summary>One hit, which is passed through the events of its attacker and its target. Damage below 0 heals.</summary>
/// <param name="Attacker">Null for hits by the map, and for most healing.</param>
public readonly record struct CombatEvent(float Damage, DamageType DamageType, AttackType AttackType, BaseUnit? Attacker, BaseUnit Target)
{
    /// <summary>The damage that the hit must have to ignore these shares of its target's armour and resistance.</summary>
    public float Piercing(float armorShare, float resistanceShare) => DamageType switch
    {
        DamageType.PHYSICS when armorShare > 0 => MathUtils.GetDamageIgnoreArmor(Damage, Target.armor, armorShare),
        DamageType.MAGIC when resistanceShare > 0 => MathUtils.GetDamageIgnoreResistance(Damage, Target.resistance, resistanceShare),
        _ => Damage,
    };
}

/// <summary>The kinds of hits for which a unit takes more or less damage. ANY stands for all but KO, which nothing reduces.</summary>
public enum DamageChangeType { PHYSICS = 0, MAGIC = 1, DIRECT = 2, KO = 4, ANY = 5 }

/// <summary>How much more damage of one kind a unit takes, as a share: 0.2 is a fifth more, -1 none at all.</summary>
public sealed class ChangeTakenDamagePercentData(float percent, DamageType damageType)
{
    /// <summary>The share. It never falls below -1, because hits would then heal.</summary>
    public Stat Stat { get; } = new(least: -1) { Value = percent };
    public float Percent { get => Stat.Value; set => Stat.Value = value; }
    [Kept] public DamageType DamageType => damageType;
}
