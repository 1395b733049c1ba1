namespace Lampway;

/// <summary>The effect of a power-up. The player's upgrades are added to its values, so a value without a column begins at 0.</summary>
public class PowerUpItemData(int id) : BaseItemData(id, quantity: 1, (int)ItemType.Power)
{
    public float Cooldown;   // seconds between two uses

    protected PowerUpItemData(PowerType type, Row row) : this((int)type) => Cooldown = row.Float("cooldown", or: 0);

    /// <summary>The values that fill the placeholders in all texts about the power-up, in their order.</summary>
    public virtual List<string> GetDetails() => [];

    // Rounded, because 30 % becomes 30.000002 when it is converted to a fraction and back.
    protected static List<string> Shown(params float[] values) => [.. values.Select(value => value.ToString("0.##", Languages.Numbers))];
}

/// <summary>Strikes an area with bolts of lightning.</summary>
public class JupiterItemData(Row row) : PowerUpItemData(PowerType.Jupiter, row)
{
    public int NumOfMeteor = row.Int("num_of_meteor");
    public float Damage = row.Float("damage");                // of each bolt
    public float KillPercent = row.Percent("kill_percent");   // the chance that a bolt kills its target outright, unless it is a boss
    public float DamageBonusPerKill;                          // added to later bolts for each enemy killed

    public override List<string> GetDetails() => Shown(NumOfMeteor, Damage, KillPercent * 100);
}

/// <summary>Covers an area with frost that slows enemies, and freezes those who stay in it.</summary>
public class GlaciaItemData(Row row) : PowerUpItemData(PowerType.Glacia, row)
{
    public float SlowTime = row.Float("duration");                       // seconds, for the frost and for its slow
    public readonly float SlowTimeStun = row.Float("duration_stun");     // seconds that an enemy must stay in the frost before it freezes
    public readonly float SlowPercent = row.Float("slow_percent");       // in percent, not a fraction
    public float FrozenTime = row.Float("frozen_time");                  // seconds
    public readonly float AreaOfEffect = row.Float("area_of_effect");    // the scale of the frost, not its radius
    public float DamagePerSec = row.Float("damage_per_sec");
    public float DamageBonusStuningPercent;                              // additional damage that frozen enemies take, as a fraction

    public override List<string> GetDetails() => Shown(DamagePerSec, SlowPercent, SlowTime, SlowTimeStun, FrozenTime);
}

/// <summary>Places a lamp that strengthens the towers around it.</summary>
public class SolItemData(Row row) : PowerUpItemData(PowerType.Sol, row)
{
    public readonly float AreaOfEffect = row.Float("area_of_effect");   // radius
    public float Duration = row.Float("duration");                      // seconds
    public float DamagePercent = row.Percent("damage_percent");
    public float AttackSpeedPercent = row.Percent("attack_speed_percent");
    public float BonusRange;

    public override List<string> GetDetails() => Shown(DamagePercent * 100, AttackSpeedPercent * 100, Duration);
}

/// <summary>Summons Asura for a while. The values are added to his own stats.</summary>
public class AsuraItemData(Row row) : PowerUpItemData(PowerType.Asura, row)
{
    public readonly float StunRatio = row.Percent("stun_ratio", or: 0);       // the chance that a hit stuns
    public readonly float StunTime = row.Float("time_stun", or: 0);           // seconds
    public readonly float ReduceCooldown = row.Float("reduce_time", or: 0);   // seconds that each attack takes off the cooldown
    public float LifeSteal = row.Percent("life_steal", or: 0);
    public readonly float TimeExpire = row.Float("time_expire");              // seconds until he leaves
    public float Hp, Armor, Resistance, Damage, CritRate, BonusDamagePerKill;
    public float AttackSpeed;                                                 // 0.5 means half as fast again

    public int HeroId => (int)HeroType.Asura;

    /// <summary>Asura's stats in battle, with the power-up's bonuses.</summary>
    public Fighter Strengthen(Fighter own) => own.Stronger(Damage) with
    {
        Interval = own.Interval / (1 + AttackSpeed),
        CritChance = own.CritChance + CritRate,
        Health = own.Health + Hp,
        Armor = own.Armor + Armor,
        Resistance = own.Resistance + Resistance,
    };
}

/// <summary>Marks the strongest enemies in an area and then blasts them.</summary>
public class NixItemData(Row row) : PowerUpItemData(PowerType.Nyx, row)
{
    public readonly float Range = row.Float("range");            // radius
    public float Damage = row.Float("damage");
    public readonly float DelayTime = row.Float("delay_time");   // seconds between the marks and the blasts
    public float Number = row.Float("number");                   // how many enemies are blasted
    public float DoubleDamagePercent;                            // the chance of double damage
    public float ReduceDamagePercent, ReduceTime;                // how much weaker a survivor's hits are, and for how many seconds

    public override List<string> GetDetails() => Shown(Damage, Number, DelayTime);
}
