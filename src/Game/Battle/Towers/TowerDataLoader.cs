namespace Lampway;

/// <summary>Reads the tables of the four tower families, and loads the templates from which the battle builds towers.</summary>
public sealed class TowerDataLoader : DataLoader
{
    public TextFile archerTower = null!, barrackTower = null!, mageTower = null!, golemTower = null!;
    public TowersAssets? towerAssets;

    public override void LoadData()
    {
        ReadTowerData();
        if (towerAssets == null)
            return;

        Data.SetData(Templates(towerAssets.archerTower), PrefabDataType.Archer);
        Data.SetData(Templates(towerAssets.barrackTower), PrefabDataType.Barrack);
        Data.SetData(Templates(towerAssets.mageTower), PrefabDataType.Mage);
        Data.SetData(Templates(towerAssets.golemTower), PrefabDataType.Golem);
    }

    public void ReadTowerData()
    {
        Read(LocalDataType.Archer, archerTower, (row, place) => new ArcherTowerData(row, place));
        Read(LocalDataType.Barrack, barrackTower, (row, place) => new BarrackTowerData(row, place));
        Read(LocalDataType.Mage, mageTower, (row, place) => new MageTowerData(row, place));
        Read(LocalDataType.Golem, golemTower, (row, place) => new GolemTowerData(row, place));
    }

    /// <summary>Loads these templates. One with a mistake is logged, and null takes its place.</summary>
    List<BaseTower?> Templates(List<string> names) => names.ConvertAll(World.Content.Load<BaseTower>);

    static void Read(LocalDataType family, TextFile table, Func<Row, int, BaseTowerData> parse)
    {
        foreach (var (place, tower) in Register(family, [.. CSVReader.Read(table).Select(parse)]).Index())
            tower.MyName = LocalizeUtils.GetTowerName(tower.Id, place);
    }
}

/// <summary>
/// The names of each family's templates, in the order of its table. Only names, because a file that refers to a broken template is broken too.
/// </summary>
public sealed class TowersAssets
{
    public List<string> archerTower = [], barrackTower = [], mageTower = [], golemTower = [];
}
