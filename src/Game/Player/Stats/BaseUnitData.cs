namespace Lampway;

/// <summary>The stats of a unit. A column that its table doesn't have counts as 0.</summary>
/// <param name="regenColumn">The name of the column for regeneration, which is spelt differently in the heroes' tables.</param>
public class BaseUnitData(Row row, string regenColumn = "regen_rate") : INamedData
{
    public readonly float health = row.Float("health", or: 0);
    public readonly float moveSpeed = row.Float("move_speed", or: 0);         // world units per second
    public readonly float attackSpeed = row.Float("attack_speed", or: 0);     // the usual seconds between two attacks, so less is faster
    public readonly float attackRange = row.Float("attack_range", or: 0);
    public readonly float armor = row.Float("armor", or: 0);
    public readonly float resistance = row.Float("resistance", or: 0);
    public readonly float minDamage = row.Float("min_damage", or: 0);
    public readonly float maxDamage = row.Float("max_damage", or: 0);
    public readonly float minRangedDamage = row.Float("min_ranged_damage", or: 0);
    public readonly float maxRangedDamage = row.Float("max_ranged_damage", or: 0);
    public readonly float critChance = row.Percent("crit_chance", or: 0);
    public readonly float critDamage = row.Percent("crit_damage", or: 0);     // the extra damage of a critical hit, as a fraction of the usual damage
    public readonly float hpRegen = row.Float(regenColumn, or: 0);
    public readonly DamageType DamageType = row.Enum<DamageType>("damage_type", or: DamageType.PHYSICS);
    public readonly DamageType DamageRangeType = row.Enum<DamageType>("ranged_damage_type", or: DamageType.PHYSICS);

    public int Id { get; set; } = row.Int("id", or: 0);
    public string MyName { get; set; } = "";
    public float CooldownReducePercent { get; set; }

    /// <summary>The upgrade tree, for silver stars, of the tower's family or of heroes. For other units, one that adds nothing.</summary>
    public TowerUpgradeData UpgradeUnitData { get => field ??= new(); set; }

    // The stat in the unit's table. Overrides add lasting bonuses, such as upgrades. `levelUpgrade` is the level of the tree for silver stars.
    public virtual float GetTotalHealth(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => health;
    public virtual float GetTotalMoveSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => moveSpeed;
    public virtual float GetTotalAttackSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => attackSpeed;
    public virtual float GetTotalAttackRange(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => attackRange;
    public virtual float GetTotalArmor(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => armor;
    public virtual float GetTotalResistance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => resistance;
    public virtual float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minDamage;
    public virtual float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxDamage;
    public virtual float GetTotalMinRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minRangedDamage;
    public virtual float GetTotalMaxRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxRangedDamage;
    public virtual float GetTotalCritChance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => critChance;
    public virtual float GetTotalCritDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => critDamage;
    public virtual float GetTotalRegenRate(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => hpRegen;
}
