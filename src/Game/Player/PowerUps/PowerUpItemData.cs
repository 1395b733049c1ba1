namespace Lampway;

/// <summary>What a power-up does, in numbers. The player's upgrades change some of them. Numbers without a column in the table begin at 0.</summary>
public class PowerUpItemData(int id) : BaseItemData(id, quantity: 1, (int)ItemType.Power)
{
    public float Cooldown;   // seconds of the cooldown that each use starts

    protected PowerUpItemData(PowerType type, Row row) : this((int)type) => Cooldown = row.Float("cooldown", or: 0);

    /// <summary>The values for the placeholders in the power-up's descriptions, in their order.</summary>
    public virtual List<string> GetDetails() => [];

    // Writes values for a text. Rounded, because 30 % becomes 30.000002 when it is converted to a fraction and back.
    protected static List<string> Shown(params float[] values) => [.. values.Select(value => value.ToString("0.##", Languages.Numbers))];
}

/// <summary>Strikes an area with bolts of lightning.</summary>
public class JupiterItemData(Row row) : PowerUpItemData(PowerType.Jupiter, row)
{
    public int NumOfMeteor = row.Int("num_of_meteor");
    public float Damage = row.Float("damage");                // of each bolt
    public float KillPercent = row.Percent("kill_percent");   // the chance, from 0 to 1, that a bolt kills an enemy that it hits, unless it is a boss
    public float DamageBonusPerKill;                          // damage points that a hit gains for each enemy killed earlier in the same use

    public override List<string> GetDetails() => Shown(NumOfMeteor, Damage, KillPercent * 100);
}

/// <summary>Covers an area with frost that slows enemies, and freezes those who stay in it.</summary>
public class GlaciaItemData(Row row) : PowerUpItemData(PowerType.Glacia, row)
{
    public float SlowTime = row.Float("duration");                       // seconds that the frost stays on the ground, and slows enemies in it
    public readonly float SlowTimeStun = row.Float("duration_stun");     // seconds that an enemy must stay in the frost before it freezes
    public readonly float SlowPercent = row.Float("slow_percent");       // how much slower enemies are in the frost, in percent, not as a fraction
    public float FrozenTime = row.Float("frozen_time");                  // seconds that an enemy stays frozen, at most
    public readonly float AreaOfEffect = row.Float("area_of_effect");    // the scale of the frost, not its radius
    public float DamagePerSec = row.Float("damage_per_sec");
    public float DamageBonusStuningPercent;                              // extra damage to enemies that are frozen, or stunned in the frost, as a fraction

    public override List<string> GetDetails() => Shown(DamagePerSec, SlowPercent, SlowTime, SlowTimeStun, FrozenTime);
}

/// <summary>The numbers of the power-up that places a lamp, which strengthens the towers around it.</summary>
public class SolItemData(Row row) : PowerUpItemData(PowerType.Sol, row)
{
    public readonly float AreaOfEffect = row.Float("area_of_effect");   // radius in which towers are strengthened
    public float Duration = row.Float("duration");                      // seconds that the lamp burns
    public float DamagePercent = row.Percent("damage_percent");
    public float AttackSpeedPercent = row.Percent("attack_speed_percent");
    public float BonusRange;

    public override List<string> GetDetails() => Shown(DamagePercent * 100, AttackSpeedPercent * 100, Duration);
}

/// <summary>Summons Asura for a while. Health, damage and the like are added to his own stats.</summary>
public class AsuraItemData(Row row) : PowerUpItemData(PowerType.Asura, row)
{
    public readonly float StunRatio = row.Percent("stun_ratio", or: 0);       // the chance, from 0 to 1, that a hit of Asura stuns
    public readonly float StunTime = row.Float("time_stun", or: 0);           // seconds that such a stun lasts, at most
    public readonly float ReduceCooldown = row.Float("reduce_time", or: 0);   // seconds that an attack of Asura takes off the power-up's cooldown
    public float LifeSteal = row.Percent("life_steal", or: 0);
    public readonly float TimeExpire = row.Float("time_expire");              // seconds that Asura stays, at most
    public float Hp, Armor, Resistance, Damage, CritRate, BonusDamagePerKill;
    public float AttackSpeed;                                                 // how many more attacks the summoned hero Asura makes: 0.5 is 50 % more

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

/// <summary>Marks the enemies with the most health left in an area, and blasts them a little later.</summary>
public class NixItemData(Row row) : PowerUpItemData(PowerType.Nyx, row)
{
    public readonly float Range = row.Float("range");            // radius in which enemies are marked
    public float Damage = row.Float("damage");
    public readonly float DelayTime = row.Float("delay_time");   // seconds from the marks to the blasts, only for texts: battles don't read it
    public float Number = row.Float("number");                   // how many enemies are marked and blasted, at most
    public float DoubleDamagePercent;                            // the chance, from 0 to 1, that a blast deals double damage
    public float ReduceDamagePercent;                            // how much less damage enemies deal that survive the blast, as a fraction
    public float ReduceTime;                                     // seconds for which enemies that survive the blast deal less damage

    public override List<string> GetDetails() => Shown(Damage, Number, DelayTime);
}
