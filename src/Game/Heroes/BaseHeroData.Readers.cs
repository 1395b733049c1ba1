/*
 * Hands out a hero's stats by forwarding to one of two sources: Total, or the block of stats that
 * the indexer gives for a CacheType. Nothing is calculated or stored here, so a value is only as
 * current as the block behind it. HeroScene's sample, for one, calls UpdateCacheHero after it
 * changes a hero's level. DataUtils.GetCombatPowerHero reads the same blocks directly, and its
 * formula shows the scale of several numbers.
 */
namespace Lampway;

// What the battle and the hero room read. The total holds level and upgrades already, so nobody needs to name them.
public partial class BaseHeroData
{
    /// <summary>
    /// The overridden signature demands the three levels, but they are ignored: (1, 0, 0) and (20,
    /// 5, 3) give the same health. Passing another level is therefore no way to preview it.
    /// </summary>
    public override float GetTotalHealth(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Health;
    public override float GetTotalMoveSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MoveSpeed;
    /// <summary>
    /// The time for one attack, so less is faster: the power formula takes 1 / AttackSpeed, and 0.5
    /// makes two attacks a second. It guards against 0, as must whoever else divides by this.
    /// </summary>
    public override float GetTotalAttackSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.AttackSpeed;
    public override float GetTotalAttackRange(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.AttackRange;
    public override float GetTotalArmor(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Armor;
    public override float GetTotalResistance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Resistance;
    public override float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MinDamage;
    public override float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MaxDamage;
    public override float GetTotalMinRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MinRangedDamage;
    public override float GetTotalMaxRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MaxRangedDamage;
    public override float GetTotalCritChance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.CritChance;
    /// <summary>
    /// The extra on top of a normal hit: with a chance of 0.2 and 0.5 here, the power formula
    /// multiplies by 1 + 0.2 * 0.5 = 1.1.
    /// </summary>
    public override float GetTotalCritDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.CritDamage;
    public override float GetTotalRegenRate(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.HpRegen;

    /// <summary>
    /// Less is better: with 20 in the base block and 17 here, the power formula adds 3 * 80 = 240.
    /// </summary>
    public float GetTotalTimeRevive() => Total.RespawnTime;
    public float GetTotalMoveSpeedFast() => Total.MoveSpeedFast;
    public float GetTotalLifeSteal() => Total.LifeSteal;
    public float GetTotalCooldownReduction() => Total.CooldownReductionPercent;

    public float GetTotalMaxAttack() => Total.MaxAttack;

    public float GetHealthByType(CacheType type) => this[type].Health;
    public float GetArmorByType(CacheType type) => this[type].Armor;
    public float GetResistanceByType(CacheType type) => this[type].Resistance;
    public float GetRepsawnTimeByType(CacheType type) => this[type].RespawnTime;
    public float GetMinDamageByType(CacheType type) => this[type].MinDamage;
    public float GetMaxDamageByType(CacheType type) => this[type].MaxDamage;
    public float GetMinRangeDamageByType(CacheType type) => this[type].MinRangedDamage;
    public float GetMaxRangeDamageByType(CacheType type) => this[type].MaxRangedDamage;
    public float GetMoveSpeedByType(CacheType type) => this[type].MoveSpeed;
    /// <summary>
    /// Despite the Total in its name, this reads only the block of the given type.
    /// </summary>
    public float GetTotalMoveSpeedFastByType(CacheType type) => this[type].MoveSpeedFast;
    public float GetAttackSpeedByType(CacheType type) => this[type].AttackSpeed;
    public float GetAttackRangeByType(CacheType type) => this[type].AttackRange;
    public float GetCritChanceByType(CacheType type) => this[type].CritChance;
    public float GetCritDamageByType(CacheType type) => this[type].CritDamage;
    public float GetRegenRateByType(CacheType type) => this[type].HpRegen;
    public float GetLifeStealByType(CacheType type) => this[type].LifeSteal;
    public float GetCooldownReductionByType(CacheType type) => this[type].CooldownReductionPercent;
    public float GetReduceTimebuff(CacheType type) => this[type].ReduceTimeDebuff;

    public BonusDamageItem GetBonusDamageBaseOnArmor(CacheType type) => this[type].BonusDamageBaseOnArmor;
    public BonusDamageItem GetbonusDamageBaseOnResistance(CacheType type) => this[type].BonusDamageBaseOnResistance;
    public BonusDamageItem GetSkillAndAttackIgnoreArmor(CacheType type) => this[type].DamageIgnoreArmor;
    public BonusDamageItem GetSkillAndAttackIgnoreResistance(CacheType type) => this[type].DamageIgnoreResistance;
    public BonusAffectItem GetBonusReduceTakenDamageWhenRespawn(CacheType type) => this[type].BonusReduceTakenDamageWhenRespawn;
    public BonusAffectItem GetAntiDebuffWhenRespawn(CacheType type) => this[type].AntiDebuffWhenRespawn;
}
