using Newtonsoft.Json;

namespace Lampway;

// The permanent upgrades: five trees for each kind of star.
public partial class Info
{
    const int TreesOfKind = 5;

    // Those that silver, gold and purple stars open: by UpgradeType, PowerType and UpgradeType
    [JsonProperty("up"), FilledById] public List<Upgrade> TowerUpgrades = [];
    [JsonProperty("po"), FilledById] public List<Upgrade> PowerUpUpgrades = [];
    [JsonProperty("01"), FilledById] public List<Upgrade> TowerUpgradesPurple = [];

    [JsonProperty("ul"), NotReadBack] public readonly List<bool> unlockPowerUpUpgrade = [.. new bool[TreesOfKind]];

    [JsonProperty("00", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<bool> UnlockTowerUpgradeStarPurple = [.. new bool[TreesOfKind]];

    public Upgrade GetTowerUpgrade(UpgradeType type) => TowerUpgrades[(int)type];
    public Upgrade GetTowerUpgradePurple(UpgradeType type) => TowerUpgradesPurple[(int)type];

    public int GetTowerUpgradeLevel(UpgradeType type) => TowerUpgrades.ElementAtOrDefault((int)type)?.Level ?? 0;
    public int GetTowerUpgradeStarPurpleLevel(UpgradeType type) => TowerUpgradesPurple.ElementAtOrDefault((int)type)?.Level ?? 0;

    public List<Upgrade> GetUpgrades(StarType starType) => starType switch
    {
        StarType.NORMAL => TowerUpgrades,
        StarType.HARD => PowerUpUpgrades,
        _ => TowerUpgradesPurple,
    };

    public bool CheckCompleteUpgradeSilverStar() => AreFullyOpen(TowerUpgrades);
    public bool CheckCompleteUpgradeGoldStar() => AreFullyOpen(PowerUpUpgrades);
    public bool CheckCompleteUpgradePurpleStar() => AreFullyOpen(TowerUpgradesPurple);

    /// <summary>All nodes of one kind: the first of every row, then the second, which is the order in which they open.</summary>
    public static IEnumerable<UpgradeNode> GetNodes(StarType starType) =>
        from place in Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER)
        from row in Enumerable.Range(0, TreesOfKind)
        select new UpgradeNode(starType, row, place);

    /// <summary>Whether a new node can be had. Higher levels call nobody: who saves his gems would be called for ever.</summary>
    public bool CheckCanUpgrade(StarType starType) => GetNodes(starType).Any(node => node.CanOpen);

    /// <summary>For the world map's badge: 1 if there is a new node to open, else 0.</summary>
    public int CheckCanUpgrade() => Enum.GetValues<StarType>().Any(CheckCanUpgrade) ? 1 : 0;

    /// <summary>Where stars of that kind are to be won now, in the order of the road.</summary>
    public IEnumerable<MapPlayData> GetMapsWithStars(StarType starType) =>
        from map in Road
        where map.Id <= GetMapIdCurrent() + 1 && map.CheckUnlockDifficulty(DifficultyOf(starType)) && !map.HasAllStars(DifficultyOf(starType))
        select new MapPlayData(map.Id, DifficultyOf(starType));

    /// <summary>Clears all trees of a kind. The gems are gone.</summary>
    public void ResetUpgrades(StarType starType)
    {
        foreach (var tree in GetUpgrades(starType))
        {
            tree.Level = 0;
            tree.ResetAllItemLevel();
        }
        ApplyUpgrades(starType);
    }

    /// <summary>After every change of a tree of that kind: from now on it counts, and is saved. Towers look theirs up whenever they are asked.</summary>
    public void ApplyUpgrades(StarType starType)
    {
        AddStackSaveData();
        User.MoneyData.RefreshData();
        User.MoneyData.AddStackSaveData();
        if (starType == StarType.HARD)
            UpgradeManager.Instance.ApplyUpgrade();
        else
            BaseData.Instance.UpdateCacheHero();
    }

    /// <summary>The stars that the open nodes of that kind stand for.</summary>
    public int GetStarsTiedUp(StarType starType)
    {
        var rows = BaseData.Instance.RowsOf<UpgradeItemData>(UpgradeNode.StarTable(starType));
        return GetUpgrades(starType).Zip(rows, (tree, row) => row.list.Take(tree.Level).Sum(node => node.Star)).Sum();
    }

    public void ResetUpgrade()
    {
        TowerUpgrades = NewTrees();
        PowerUpUpgrades = NewTrees();
        TowerUpgradesPurple = NewTrees();
    }

    static bool AreFullyOpen(List<Upgrade> trees) => trees.Count > 0 && trees.TrueForAll(tree => tree.Level == ConfigStatics.UPGRADE_MAX_LEVEL);

    static List<Upgrade> NewTrees() => Numbered(TreesOfKind, id => new Upgrade { Id = id });
}
