namespace Lampway;

public enum AttackType { MELEE, RANGED, DAMAGE_OVER_TIME, AOE, OTHER, DAMAGE_BONUS }

/// <summary>A hit on a unit. Damage below 0 heals.</summary>
/// <param name="Attacker">The unit that hits or heals. Can be null, for example for hits by the map, and for most healing.</param>
public readonly record struct CombatEvent(float Damage, DamageType DamageType, AttackType AttackType, BaseUnit? Attacker, BaseUnit Target)
{
    /// <summary>The hit's damage, raised so that these shares of its target's armour and resistance won't reduce it.</summary>
    public float Piercing(float armorShare, float resistanceShare) => DamageType switch
    {
        DamageType.PHYSICS when armorShare > 0 => MathUtils.GetDamageIgnoreArmor(Damage, Target.armor, armorShare),
        DamageType.MAGIC when resistanceShare > 0 => MathUtils.GetDamageIgnoreResistance(Damage, Target.resistance, resistanceShare),
        _ => Damage,
    };
}

/// <summary>Kinds of damage of which a unit can take more or less, such as magic. ANY is all but KO, an instant kill, which can't change.</summary>
public enum DamageChangeType { PHYSICS = 0, MAGIC = 1, DIRECT = 2, KO = 4, ANY = 5 }

/// <summary>How much more damage a unit takes, of one kind or of any, as a share: 0.2 is a fifth more, -0.2 a fifth less.</summary>
public sealed class ChangeTakenDamagePercentData(float percent, DamageType damageType)
{
    /// <summary>How much more damage the unit takes, as a share. Effects can't lower it below -1, because hits would then heal.</summary>
    public Stat Stat { get; } = new(least: -1) { Value = percent };
    public float Percent { get => Stat.Value; set => Stat.Value = value; }
    [Kept] public DamageType DamageType => damageType;
}
