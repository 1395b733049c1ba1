/*
 * Builds the upgrade data from its tables, registers it by LocalDataType, and links the trees to
 * the units they belong to. LoadData registers the star requirements and the power-up nodes first,
 * then reads one star tree and one purple tree per family, which HandTo passes to that family's
 * units. The lists are matched by position alone, so a table out of place is read as another
 * family's. The units must be in Data before LoadData runs, or the trees reach nobody.
 */
namespace Lampway;

/// <summary>Reads the permanent upgrades, and hands every tower and hero the two trees of its family.</summary>
public sealed class UpgradeDataLoader : DataLoader
{
    // Each in the order of UpgradeType, or of PowerType
    static readonly ImmutableArray<LocalDataType> Families = [LocalDataType.Archer, LocalDataType.Barrack, LocalDataType.Mage, LocalDataType.Golem, LocalDataType.Hero];

    static readonly ImmutableArray<Func<Row, TowerUpgradeData>> StarTrees =
    [
        row => new UpgradeArcherTowerData(row), row => new UpgradeBarrackTowerData(row), row => new UpgradeMageTowerData(row),
        row => new UpgradeGolemTowerData(row), row => new UpgradeHeroData(row),
    ];

    /// <summary>
    /// As lambdas, these look up items and units only when a row is read, not when the class is
    /// initialised. Where the lookup finds nothing, ShareOf is set to null.
    /// </summary>
    static readonly ImmutableArray<Func<Row, PowerUpUpgradeData>> PowerUpNodes =
    [
        row => new JupiterUpgradeData(row) { damages = { ShareOf = Of<JupiterItemData>()?.Damage }, damage_per_skills = { ShareOf = Of<JupiterItemData>()?.Damage } },
        row => new GlaciaUpgradeData(row) { damages = { ShareOf = Of<GlaciaItemData>()?.DamagePerSec } },
        row => new SolUpgradeData(row) { ranges = { ShareOf = Data.GetLocalData<BaseUnitData>(LocalDataType.Mage, 0)?.attackRange } },   // the shortest of all towers
        row => new AsuraUpgradeData(row) { attack_per_skills = { ShareOf = DamageOf(Data.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)HeroType.Asura)) } },
        row => new NyxUpgradeData(row),
    ];

    /// <summary>
    /// HandTo casts these: the first four must be UpgradeTowerPurpleData and the last
    /// UpgradeHeroPurpleData.
    /// </summary>
    static readonly ImmutableArray<Func<Row, IUpgradeStarPurpleData>> PurpleTrees =
    [
        row => new UpgradeArcherPurpleData(row), row => new UpgradeBarrackPurpleData(row), row => new UpgradeMagePurpleData(row),
        row => new UpgradeGolemPurpleData(row), row => new UpgradeHeroPurpleData(row),
    ];

    public TextFile towerUpgradeStarRequire = null!, powerUpUpgradeStarRequire = null!, towerUpgradeStarPurpleRequire = null!;

    /// <summary>Five tables, in the order above.</summary>
    public List<TextFile> towerUpgradeStats = [], powerUpUpgradeStats = [], towerUpgradePurpleStats = [];

    public override void LoadData()
    {
        Register(LocalDataType.TowerUpgradeStar, towerUpgradeStarRequire, row => new UpgradeItemData(row));
        Register(LocalDataType.PowerUpUpgradeStar, powerUpUpgradeStarRequire, row => new UpgradeItemData(row));
        Register(LocalDataType.TowerUpgradePurpleStar, towerUpgradeStarPurpleRequire, row => new UpgradeItemData(row));

        // The index picks both key and node type: table 2 goes under PowerUpJupiterUpgradeStat + 2
        // as SolUpgradeData. The enum values must therefore follow on in this order, and a sixth
        // table would throw.
        foreach (var (power, table) in powerUpUpgradeStats.Index())
            Register(LocalDataType.PowerUpJupiterUpgradeStat + power, table, PowerUpNodes[power]);

        var stars = Register(LocalDataType.TowerUpgrade, ReadTrees(towerUpgradeStats, StarTrees));
        var purples = Register(LocalDataType.UpgradeStarPurple, ReadTrees(towerUpgradePurpleStats, PurpleTrees));
        foreach (var (family, star, purple) in Families.Zip(stars, purples))
            HandTo(family, star, purple);
    }

    /// <summary>
    /// Only the first row of each table counts. Zip stops at the shorter list, so a missing last
    /// table drops its tree without an error.
    /// </summary>
    static List<T> ReadTrees<T>(List<TextFile> tables, ImmutableArray<Func<Row, T>> trees) => [.. tables.Zip(trees, (table, tree) => tree(CSVReader.Read(table).FirstRow))];

    static void HandTo(LocalDataType family, TowerUpgradeData star, IUpgradeStarPurpleData purple)
    {
        // A family without units gets an empty list: no share is set, and the loop below does
        // nothing.
        var units = Data.GetAllLocalData<BaseUnitData>(family) ?? [];
        if (units is [var first, ..])
        {
            // What the family begins with, a tower or Lucius at level 1: nobody gains a greater share, and the texts say "up to".
            star.attacks.ShareOf = purple.increase_damage_per_actives.ShareOf = DamageOf(first);
            star.ranges.ShareOf = first.attackRange;
        }

        foreach (var unit in units)
        {
            unit.UpgradeUnitData = star;
            if (unit is BaseTowerData tower)
                tower.UpgradePurpleData = (UpgradeTowerPurpleData)purple;
            else if (unit is BaseHeroData hero)
                hero.UpgradeHeroPurpleData = (UpgradeHeroPurpleData)purple;
        }
    }

    /// <summary>The power-up as its table has it: no upgrade is written into it yet.</summary>
    static T? Of<T>() where T : PowerUpItemData => Data.GetAllLocalData<PowerUpItemData>(LocalDataType.Item)?.OfType<T>().FirstOrDefault();

    /// <summary>Of one hit at level 1.</summary>
    static float? DamageOf(BaseUnitData? unit)
    {
        if (unit == null)
            return null;

        // A tower or unit counts by its stronger kind of attack, and by melee if both maxima are
        // equal. With melee 4 to 6 and ranged 8 to 12, the ranged pair wins and the result is its
        // middle, 10.
        var (min, max) = unit is BaseHeroData hero ? hero.CalculateBaseStats(heroLevel: 1).HarderAttack
            : unit.maxRangedDamage > unit.maxDamage ? (unit.minRangedDamage, unit.maxRangedDamage)
            : (unit.minDamage, unit.maxDamage);
        return (min + max) / 2;
    }
}
