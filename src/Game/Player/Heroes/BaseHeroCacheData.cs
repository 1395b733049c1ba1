namespace Lampway;

/// <summary>A set of hero stats: what one source adds, or the total of all sources.</summary>
public class BaseHeroCacheData
{
    public float Health, Armor, Resistance, HpRegen;
    public float MinDamage, MaxDamage, MinRangedDamage, MaxRangedDamage, AttackRange;
    public float MoveSpeed, MoveSpeedFast;
    public float CritChance, LifeSteal, CooldownReductionPercent;   // fractions: 0.25 is 25 %
    public float CritDamage;                                        // the extra damage of a critical hit, as a fraction of the usual damage
    public float ReduceTimeDebuff;                                  // not used
    public float RespawnTime;                                       // seconds until a fallen hero revives; below 0 in bonuses, which shorten them

    /// <summary>In the hero's own stats and the total, seconds between attacks. In a bonus, how much faster attacks come, as a fraction.</summary>
    public float AttackSpeed;

    /// <summary>The damage that a perk adds for each hero in the battle. Not used, and not part of the total.</summary>
    [Kept] public float increase_damage_per_actives;

    public BonusDamageItem BonusDamageBaseOnArmor = new(statType: StatType.ARMOR), BonusDamageBaseOnResistance = new(statType: StatType.RESISTANCE);
    public BonusDamageItem DamageIgnoreArmor = new(statType: StatType.ARMOR), DamageIgnoreResistance = new(statType: StatType.RESISTANCE);
    public BonusAffectItem BonusReduceTakenDamageWhenRespawn = new(), AntiDebuffWhenRespawn = new();

    /// <summary>The highest damage of a shot or, if the hero doesn't shoot, of a melee hit.</summary>
    public float MaxAttack => MaxRangedDamage > 0 ? MaxRangedDamage : MaxDamage;

    /// <summary>The damage range of the hero's shots or melee hits, whichever are harder.</summary>
    public (float Min, float Max) HarderAttack => MaxRangedDamage > MaxDamage ? (MinRangedDamage, MaxRangedDamage) : (MinDamage, MaxDamage);

    /// <summary>Copies the stats that the record has from its table, without any bonus.</summary>
    public void ApplyBaseStats(BaseHeroData hero)
    {
        Health = hero.health;
        Armor = hero.armor;
        Resistance = hero.resistance;
        HpRegen = hero.hpRegen;
        MinDamage = hero.minDamage;
        MaxDamage = hero.maxDamage;
        AttackSpeed = hero.attackSpeed;
        MinRangedDamage = hero.minRangedDamage;
        MaxRangedDamage = hero.maxRangedDamage;
        AttackRange = hero.attackRange;
        MoveSpeed = hero.moveSpeed;
        MoveSpeedFast = hero.moveSpeedFast;
        RespawnTime = hero.respawnTime;
        CritChance = hero.critChance;
        CritDamage = hero.critDamage;
        LifeSteal = hero.lifeSteal;
    }

    /// <summary>Adds what each level gives, from the first to the hero's. Levels shorten the respawn time and the time between attacks.</summary>
    public void AddLevelUpStats(BaseHeroData levelUpData, int heroLevel)
    {
        var step = new BaseHeroCacheData();
        step.ApplyBaseStats(levelUpData);
        step.AttackSpeed = -step.AttackSpeed;
        step.RespawnTime = -step.RespawnTime;
        Add(step, times: heroLevel);
    }

    /// <summary>Adds a bonus, without its ranged attack or fast pace if the hero has none. The caller must apply its attack speed.</summary>
    public void AddStats(BaseHeroCacheData stats, bool isRangedUnit, bool hasDifferentMoveSpeed)
    {
        var usable = Sum(stats);
        usable.AttackSpeed = 0;
        if (!isRangedUnit)
            usable.MinRangedDamage = usable.MaxRangedDamage = usable.AttackRange = 0;
        if (!hasDifferentMoveSpeed)
            usable.MoveSpeedFast = 0;
        Add(usable);
    }

    public void ClampStatsLimit()
    {
        RespawnTime = StatsUtils.ClampRespawnTime(RespawnTime);
        CooldownReductionPercent = StatsUtils.ClampSkillCooldownReductionPercent(CooldownReductionPercent);
        AttackSpeed = StatsUtils.ClampAttackSpeed(AttackSpeed);
    }

    /// <summary>An independent copy of these stats, but without the reduction of cooldowns.</summary>
    public BaseHeroCacheData Clone()
    {
        var copy = Sum(this);
        copy.CooldownReductionPercent = 0;
        return copy;
    }

    /// <summary>The sum of several sets of stats, as a new set.</summary>
    public static BaseHeroCacheData Sum(params IEnumerable<BaseHeroCacheData> blocks)
    {
        var sum = new BaseHeroCacheData();
        foreach (var block in blocks)
            sum.Add(block);
        return sum;
    }

    // Growth, bonuses, sums and copies all use this method, so that none of them can forget a stat.
    void Add(BaseHeroCacheData other, float times = 1)
    {
        Health += other.Health * times;
        Armor += other.Armor * times;
        Resistance += other.Resistance * times;
        HpRegen += other.HpRegen * times;
        MinDamage += other.MinDamage * times;
        MaxDamage += other.MaxDamage * times;
        MinRangedDamage += other.MinRangedDamage * times;
        MaxRangedDamage += other.MaxRangedDamage * times;
        AttackRange += other.AttackRange * times;
        AttackSpeed += other.AttackSpeed * times;
        MoveSpeed += other.MoveSpeed * times;
        MoveSpeedFast += other.MoveSpeedFast * times;
        CritChance += other.CritChance * times;
        CritDamage += other.CritDamage * times;
        LifeSteal += other.LifeSteal * times;
        CooldownReductionPercent += other.CooldownReductionPercent * times;
        ReduceTimeDebuff += other.ReduceTimeDebuff * times;
        RespawnTime += other.RespawnTime * times;

        BonusDamageBaseOnArmor.AddStat(other.BonusDamageBaseOnArmor, isSelectHighRatio: true);
        BonusDamageBaseOnResistance.AddStat(other.BonusDamageBaseOnResistance, isSelectHighRatio: true);
        DamageIgnoreArmor.AddStat(other.DamageIgnoreArmor, isSelectHighRatio: true);
        DamageIgnoreResistance.AddStat(other.DamageIgnoreResistance, isSelectHighRatio: true);
        BonusReduceTakenDamageWhenRespawn.AddStat(other.BonusReduceTakenDamageWhenRespawn, isSelectHighPercent: true, isSelectHighTime: true);
        AntiDebuffWhenRespawn.AddStat(other.AntiDebuffWhenRespawn, isSelectHighPercent: true, isSelectHighTime: true);
    }
}
