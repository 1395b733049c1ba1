namespace Lampway;

/// <summary>The stats of whatever fights (a tower, soldier, hero or power-up), and values calculated from them, such as damage per second.</summary>
public readonly partial record struct Fighter
{
    const float SecondsOfMinute = 60;

    public Fighter(BaseHeroCacheData hero)
    {
        Interval = hero.AttackSpeed;
        (Least, Most) = hero.HarderAttack;
        CritChance = hero.CritChance;
        CritDamage = hero.CritDamage;
        Health = hero.Health;
        Armor = hero.Armor;
        Resistance = hero.Resistance;
        MoveSpeed = hero.MoveSpeed;
    }

    /// <summary>Seconds between two attacks.</summary>
    public float Interval { get; init; }
    public float Least { get; init; }
    public float Most { get; init; }
    public float CritChance { get; init; }
    public float CritDamage { get; init; }
    public float Health { get; init; }
    public float Armor { get; init; }
    public float Resistance { get; init; }

    /// <summary>In world units per second.</summary>
    public float MoveSpeed { get; init; }

    /// <summary>Damage points that some attacks deal in addition. <see cref="ExtraChance"/> is the share of such attacks.</summary>
    public float ExtraDamage { get; init; }
    public float ExtraChance { get; init; }

    public float StepsPerMinute => SecondsOfMinute * MoveSpeed;
    public float AttacksPerMinute => SecondsOfMinute / Interval;
    public float MeanDamage => (Least + Most) / 2;
    public float DamagePerSecond => (MeanDamage * (1 + CritChance * CritDamage) + ExtraChance * ExtraDamage) / Interval;
    public float DamagePerMinute => SecondsOfMinute * DamagePerSecond;

    public Fighter Faster(float share) => this with { Interval = StatsUtils.ClampAttackSpeed(Interval - StatsUtils.GetAttackSpeedIncrease(share, Interval)) };

    public Fighter Stronger(float damage) => this with { Least = Least + damage, Most = Most + damage };

    public Fighter Times(float factor) => this with { Least = Least * factor, Most = Most * factor };

    /// <summary>The same fighter with that share more damage or attack speed. For any other stat, nothing changes.</summary>
    public Fighter With(StatType stat, float share) => stat switch
    {
        StatType.DAMAGE => Times(1 + share),
        StatType.ATTACK_SPEED => Faster(share),
        _ => this,
    };
}
