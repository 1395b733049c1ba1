namespace Lampway;

/// <summary>The stats that a tower, a soldier or a hero has in battle, and values that are calculated from them.</summary>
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

    /// <summary>Additional damage of some attacks. <see cref="ExtraChance"/> is the share of attacks that have it.</summary>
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

    /// <summary>The same fighter with a higher stat. The share is of the current value. Stats that don't affect damage change nothing.</summary>
    public Fighter With(StatType stat, float share) => stat switch
    {
        StatType.DAMAGE => Times(1 + share),
        StatType.ATTACK_SPEED => Faster(share),
        _ => this,
    };
}
