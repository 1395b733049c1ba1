namespace Lampway;

/// <summary>What a power-up does. The player's upgrades are written into its record, so one without a column begins at 0.</summary>
public class PowerUpItemData(int id) : BaseItemData(id, quantity: 1, (int)ItemType.Power)
{
    public float Cooldown;   // seconds between two uses

    protected PowerUpItemData(PowerType type, Row row) : this((int)type) => Cooldown = row.Float("cooldown", or: 0);

    /// <summary>What it does, in numbers: they fill the placeholders of all texts about it, in order.</summary>
    public virtual List<string> GetDetails() => [];

    // 30 % is 30.000002 after its way through a fraction.
    protected static List<string> Shown(params float[] values) => [.. values.Select(value => value.ToString("0.##", Languages.Numbers))];
}

/// <summary>Bolts of lightning around a place.</summary>
public class JupiterItemData(Row row) : PowerUpItemData(PowerType.Jupiter, row)
{
    public int NumOfMeteor = row.Int("num_of_meteor");
    public float Damage = row.Float("damage");                // of one bolt
    public float KillPercent = row.Percent("kill_percent");   // the chance of a bolt to fell any but a boss outright
    public float DamageBonusPerKill;                          // for the later bolts

    public override List<string> GetDetails() => Shown(NumOfMeteor, Damage, KillPercent * 100);
}

/// <summary>A frost that slows, and freezes whoever lingers.</summary>
public class GlaciaItemData(Row row) : PowerUpItemData(PowerType.Glacia, row)
{
    public float SlowTime = row.Float("duration");                       // seconds, also of the frost itself
    public readonly float SlowTimeStun = row.Float("duration_stun");     // seconds in it until an enemy freezes
    public readonly float SlowPercent = row.Float("slow_percent");       // whole percents, not a fraction
    public float FrozenTime = row.Float("frozen_time");                  // seconds
    public readonly float AreaOfEffect = row.Float("area_of_effect");    // a scale, not a radius
    public float DamagePerSec = row.Float("damage_per_sec");
    public float DamageBonusStuningPercent;                              // what the frozen take on top

    public override List<string> GetDetails() => Shown(DamagePerSec, SlowPercent, SlowTime, SlowTimeStun, FrozenTime);
}

/// <summary>A lamp that strengthens the towers around it.</summary>
public class SolItemData(Row row) : PowerUpItemData(PowerType.Sol, row)
{
    public readonly float AreaOfEffect = row.Float("area_of_effect");   // radius
    public float Duration = row.Float("duration");                      // seconds
    public float DamagePercent = row.Percent("damage_percent");
    public float AttackSpeedPercent = row.Percent("attack_speed_percent");
    public float BonusRange;

    public override List<string> GetDetails() => Shown(DamagePercent * 100, AttackSpeedPercent * 100, Duration);
}

/// <summary>Calls a hero for a while, with all this on top of his own stats.</summary>
public class AsuraItemData(Row row) : PowerUpItemData(PowerType.Asura, row)
{
    public readonly float StunRatio = row.Percent("stun_ratio", or: 0);       // the chance of each blow
    public readonly float StunTime = row.Float("time_stun", or: 0);           // seconds
    public readonly float ReduceCooldown = row.Float("reduce_time", or: 0);   // seconds off the cooldown with each attack
    public float LifeSteal = row.Percent("life_steal", or: 0);
    public readonly float TimeExpire = row.Float("time_expire");              // seconds he stays
    public float Hp, Armor, Resistance, Damage, CritRate, BonusDamagePerKill;
    public float AttackSpeed;                                                 // 0.5 is half as fast again

    public int HeroId => (int)HeroType.Asura;

    /// <summary>How he fights once it has called him.</summary>
    public Fighter Strengthen(Fighter own) => own.Stronger(Damage) with
    {
        Interval = own.Interval / (1 + AttackSpeed),
        CritChance = own.CritChance + CritRate,
        Health = own.Health + Hp,
        Armor = own.Armor + Armor,
        Resistance = own.Resistance + Resistance,
    };
}

/// <summary>Marks the strongest enemies of an area and blasts them.</summary>
public class NixItemData(Row row) : PowerUpItemData(PowerType.Nyx, row)
{
    public readonly float Range = row.Float("range");            // radius
    public float Damage = row.Float("damage");
    public readonly float DelayTime = row.Float("delay_time");   // seconds before the blasts
    public float Number = row.Float("number");                   // of blasts
    public float DoubleDamagePercent;                            // a chance
    public float ReduceDamagePercent, ReduceTime;                // how much weaker a survivor hits, for how many seconds

    public override List<string> GetDetails() => Shown(Damage, Number, DelayTime);
}
