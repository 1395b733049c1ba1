namespace Lampway;

/// <summary>What a tower, one of its soldiers or a hero fights with: the battle's own numbers, and what they come to.</summary>
public readonly record struct Fighter
{
    const float SecondsOfMinute = 60;

    public Fighter(BaseTower tower)
    {
        Interval = tower.maxAttackSpeed;
        (Least, Most) = tower.maxRangedDamage > tower.maxDamage ? (tower.minRangedDamage, tower.maxRangedDamage) : (tower.minDamage, tower.maxDamage);
        (CritChance, CritDamage) = (tower.maxCritChance, tower.maxCritDamage);
        (Health, Armor, Resistance, MoveSpeed) = (tower.maxHealth, tower.maxArmor, tower.maxResistance, tower.maxMoveSpeed);
    }

    public Fighter(BaseHeroCacheData hero)
    {
        Interval = hero.AttackSpeed;
        (Least, Most) = hero.HarderAttack;
        (CritChance, CritDamage) = (hero.CritChance, hero.CritDamage);
        (Health, Armor, Resistance, MoveSpeed) = (hero.Health, hero.Armor, hero.Resistance, hero.MoveSpeed);
    }

    /// <summary>Seconds from one attack to the next.</summary>
    public float Interval { get; init; }
    public float Least { get; init; }
    public float Most { get; init; }
    public float CritChance { get; init; }
    public float CritDamage { get; init; }
    public float Health { get; init; }
    public float Armor { get; init; }
    public float Resistance { get; init; }

    /// <summary>World units a second.</summary>
    public float MoveSpeed { get; init; }

    /// <summary>What some attacks bring along beside their own damage, and how many do.</summary>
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
}
