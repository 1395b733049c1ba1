namespace Lampway;

/// <summary>An outfit of a hero, and the bonuses that it gives.</summary>
public class HeroSkinData(Row row)
{
    [Kept] public readonly int id = row.Int("id");                                         // the `item_id` of its offer, if there is one
    public readonly int heroId = (int)row.Enum<HeroType>("hero_id");
    public readonly int skinId = row.Int("skin_id");                                // the outfit's number among those of its hero; 0 is the plain one
    public readonly float health = row.Float("health", or: 0);
    public readonly float damage = row.Float("damage", or: 0);
    public readonly float armor = row.Float("armor", or: 0);
    public readonly float magicResistance = row.Float("magic_resistance", or: 0);
    public readonly float attackSpeed = row.Percent("attack_speed", or: 0);         // how many more attacks the hero makes, as a fraction
    public readonly float range = row.Percent("range", or: 0);                      // more range, as a fraction of the hero's own
    public readonly float critRate = row.Percent("crit_rate", or: 0);
    public readonly float critDamage = row.Percent("crit_damage", or: 0);           // more critical damage, as a fraction of the hero's own
    public readonly float healthRegen = row.Float("health_regen", or: 0);
    public readonly float lifeSteal = row.Percent("life_steal", or: 0);
    public readonly float movementSpeed = row.Percent("movement_speed", or: 0);     // more speed, as a fraction of the hero's own
    public readonly float respawnTime = -row.Percent("respawn_time", or: 0);        // seconds added to the respawn time: −1 if the table says 100
    public readonly float skillCooldown = row.Percent("skill_cooldown", or: 0);

    /// <summary>The offer with the outfit's price, or with the feast where it can be had; null for the plain one.</summary>
    public UnlockHeroSkinItemData? Offer => BaseData.Instance.RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN)
        .FirstOrDefault(offer => offer.SkinId == skinId && (int)RewardUtils.GetHeroType(offer.ItemSkinType) == heroId);

    /// <summary>All bonuses of the outfit, to show to the player.</summary>
    public List<StatBonus> GetBonusStats() => ((List<StatBonus>)
    [
        new(StatType.ARMOR, armor), new(StatType.ATTACK_RANGE, range), new(StatType.ATTACK_SPEED, attackSpeed), new(StatType.CRIT_DAMAGE, critDamage),
        new(StatType.CRIT_RATE, critRate), new(StatType.DAMAGE, damage), new(StatType.HEALTH, health), new(StatType.HP_REGEN, healthRegen),
        new(StatType.LIFE_STEAL, lifeSteal), new(StatType.MOVE_SPEED, movementSpeed), new(StatType.RESISTANCE, magicResistance),
        new(StatType.SKILL_COOLDOWN, skillCooldown), new(StatType.TIME_RESPAWN, -respawnTime),
    ]).FindAll(bonus => bonus.Value > 0);

    /// <summary>Adds the bonuses that come before upgrades, runes and skills. Some, such as more range, are a share of the hero's own stat.</summary>
    public void AddBaseBonus(BaseHeroCacheData stats)
    {
        stats.Health += health;
        stats.MinDamage += damage;
        stats.MaxDamage += damage;
        if (stats is { MinRangedDamage: > 0, MaxRangedDamage: > 0 })
        {
            stats.MinRangedDamage += damage;
            stats.MaxRangedDamage += damage;
        }
        stats.Resistance += magicResistance;
        stats.Armor += armor;
        stats.AttackSpeed /= attackSpeed + 1;
        stats.AttackRange += stats.AttackRange * range;
        stats.CritDamage += stats.CritDamage * critDamage;
        stats.HpRegen += healthRegen;
        stats.MoveSpeed += stats.MoveSpeed * movementSpeed;
        stats.MoveSpeedFast += stats.MoveSpeedFast * movementSpeed;
        stats.RespawnTime += respawnTime;
        stats.CooldownReductionPercent += skillCooldown;
    }

    /// <summary>Adds the bonuses that come after upgrades, runes and skills: a higher chance of critical hits, and life steal.</summary>
    public void AddCurrentBonus(BaseHeroCacheData stats)
    {
        stats.CritChance += critRate;
        stats.LifeSteal += lifeSteal;
    }
}
