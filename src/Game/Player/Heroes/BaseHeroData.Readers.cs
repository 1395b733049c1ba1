/*
 * Reads each stat from the stored total layer, so an answer is as old as the last UpdateCacheData,
 * and 0 before the first. After a change of level, runes or outfit, BaseData.UpdateCacheHero must
 * run before these methods are read. To see the stats at another level, use CalculateTotalIf,
 * since passing that level here has no effect.
 */
namespace Lampway;

// The hero's total stats, for code that works with all units. They already include levels and upgrades, so the arguments aren't used.
public partial class BaseHeroData
{
    public override float GetTotalHealth(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Health;
    public override float GetTotalMoveSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MoveSpeed;
    /// <summary>
    /// Seconds between attacks, so lower is faster: 1.2 with layer bonuses of 0.2 in sum gives 1.2
    /// / (1 + 0.2) = 1, before clamping.
    /// </summary>
    public override float GetTotalAttackSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.AttackSpeed;
    public override float GetTotalAttackRange(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.AttackRange;
    public override float GetTotalArmor(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Armor;
    public override float GetTotalResistance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.Resistance;
    public override float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MinDamage;
    public override float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MaxDamage;
    /// <summary>
    /// Layer bonuses count here only if the hero's own range and ranged damage are above 0;
    /// otherwise AddStats drops them.
    /// </summary>
    public override float GetTotalMinRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MinRangedDamage;
    public override float GetTotalMaxRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.MaxRangedDamage;
    public override float GetTotalCritChance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.CritChance;
    public override float GetTotalCritDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.CritDamage;
    public override float GetTotalRegenRate(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => Total.HpRegen;
}
