namespace Lampway;

/// <summary>Reads the permanent upgrades. Gives the record of each tower and hero both its upgrade trees: for silver and for purple stars.</summary>
public sealed class UpgradeDataLoader : DataLoader
{
    // Whom the trees for silver and purple stars improve. All lists in this class are in the order of UpgradeType or, for power-ups, of PowerType.
    static readonly ImmutableArray<LocalDataType> Families = [LocalDataType.Archer, LocalDataType.Barrack, LocalDataType.Mage, LocalDataType.Golem, LocalDataType.Hero];

    static readonly ImmutableArray<Func<Row, TowerUpgradeData>> StarTrees =
    [
        row => new UpgradeArcherTowerData(row), row => new UpgradeBarrackTowerData(row), row => new UpgradeMageTowerData(row),
        row => new UpgradeGolemTowerData(row), row => new UpgradeHeroData(row),
    ];

    static readonly ImmutableArray<Func<Row, PowerUpUpgradeData>> PowerUpNodes =
    [
        row => new JupiterUpgradeData(row), row => new GlaciaUpgradeData(row), row => new SolUpgradeData(row),
        row => new AsuraUpgradeData(row), row => new NyxUpgradeData(row),
    ];

    static readonly ImmutableArray<Func<Row, IUpgradeStarPurpleData>> PurpleTrees =
    [
        row => new UpgradeArcherPurpleData(row), row => new UpgradeBarrackPurpleData(row), row => new UpgradeMagePurpleData(row),
        row => new UpgradeGolemPurpleData(row), row => new UpgradeHeroPurpleData(row),
    ];

    public TextFile towerUpgradeStarRequire = null!, powerUpUpgradeStarRequire = null!, towerUpgradeStarPurpleRequire = null!;

    /// <summary>
    /// The tables of upgrade trees: for silver stars (`towerUpgradeStats`) and purple stars (`towerUpgradePurpleStats`) by UpgradeType, for gold
    /// stars (`powerUpUpgradeStats`) by PowerType.
    /// </summary>
    public List<TextFile> towerUpgradeStats = [], powerUpUpgradeStats = [], towerUpgradePurpleStats = [];

    public override void LoadData()
    {
        Register(LocalDataType.TowerUpgradeStar, towerUpgradeStarRequire, row => new UpgradeItemData(row));
        Register(LocalDataType.PowerUpUpgradeStar, powerUpUpgradeStarRequire, row => new UpgradeItemData(row));
        Register(LocalDataType.TowerUpgradePurpleStar, towerUpgradeStarPurpleRequire, row => new UpgradeItemData(row));

        foreach (var (power, table) in powerUpUpgradeStats.Index())
            Register(LocalDataType.PowerUpJupiterUpgradeStat + power, table, PowerUpNodes[power]);

        var stars = Register(LocalDataType.TowerUpgrade, ReadTrees(towerUpgradeStats, StarTrees));
        var purples = Register(LocalDataType.UpgradeStarPurple, ReadTrees(towerUpgradePurpleStats, PurpleTrees));
        foreach (var (family, star, purple) in Families.Zip(stars, purples))
            HandTo(family, star, purple);
    }

    static List<T> ReadTrees<T>(List<TextFile> tables, ImmutableArray<Func<Row, T>> trees) => [.. tables.Zip(trees, (table, tree) => tree(CSVReader.Read(table).FirstRow))];

    static void HandTo(LocalDataType family, TowerUpgradeData star, IUpgradeStarPurpleData purple)
    {
        foreach (var unit in Data.GetAllLocalData<BaseUnitData>(family) ?? [])
        {
            unit.UpgradeUnitData = star;
            if (unit is BaseTowerData tower)
                tower.UpgradePurpleData = (UpgradeTowerPurpleData)purple;
            else if (unit is BaseHeroData hero)
                hero.UpgradeHeroPurpleData = (UpgradeHeroPurpleData)purple;
        }
    }
}
