namespace Lampway;

public enum AttackType { MELEE, RANGED, DAMAGE_OVER_TIME, AOE, OTHER, DAMAGE_BONUS }

/// <summary>One hit, on its way through the events of attacker and target. Damage below 0 heals.</summary>
/// <param name="Attacker">None for what the map does, and for most healing.</param>
public readonly record struct CombatEvent(float Damage, DamageType DamageType, AttackType AttackType, BaseUnit? Attacker, BaseUnit Target)
{
    /// <summary>The damage that it needs to ignore those shares of its target's armour and resistance.</summary>
    public float Piercing(float armorShare, float resistanceShare) => DamageType switch
    {
        DamageType.PHYSICS when armorShare > 0 => MathUtils.GetDamageIgnoreArmor(Damage, Target.armor, armorShare),
        DamageType.MAGIC when resistanceShare > 0 => MathUtils.GetDamageIgnoreResistance(Damage, Target.resistance, resistanceShare),
        _ => Damage,
    };
}

/// <summary>Which hits a change of the damage taken is for. ANY is for all but KO, and nothing ever lessens a KO.</summary>
public enum DamageChangeType { PHYSICS = 0, MAGIC = 1, DIRECT = 2, KO = 4, ANY = 5 }

/// <summary>How much more of some kind of damage a unit takes: 0.2 is a fifth more, -1 none at all.</summary>
public sealed class ChangeTakenDamagePercentData(float percent, DamageType damageType)
{
    /// <summary>However many protections come together: no hit heals.</summary>
    public Stat Stat { get; } = new(least: -1) { Value = percent };
    public float Percent { get => Stat.Value; set => Stat.Value = value; }
    [Kept] public DamageType DamageType => damageType;
}
