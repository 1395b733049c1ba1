using Newtonsoft.Json;

namespace Lampway;

// The upgrades' side of the player's progress: five trees for each kind of star.
public partial class Info
{
    const int TreesOfKind = 5;

    [JsonProperty("up"), FilledById] public List<Upgrade> TowerUpgrades = [];         // the trees for silver stars, by UpgradeType: towers, heroes
    [JsonProperty("po"), FilledById] public List<Upgrade> PowerUpUpgrades = [];       // the trees for gold stars, by PowerType
    [JsonProperty("01"), FilledById] public List<Upgrade> TowerUpgradesPurple = [];   // the trees for purple stars, by UpgradeType: towers, heroes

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

    /// <summary>All nodes that need one kind of star: first the first node of every tree, then the second of every tree, and so on.</summary>
    public static IEnumerable<UpgradeNode> GetNodes(StarType starType) =>
        from place in Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER)
        from row in Enumerable.Range(0, TreesOfKind)
        select new UpgradeNode(starType, row, place);

    /// <summary>True if the player has the stars and gems to open a node. Raising one doesn't count: the badge would be on too often.</summary>
    public bool CheckCanUpgrade(StarType starType) => GetNodes(starType).Any(node => node.CanOpen);

    /// <summary>The number on the world map's badge: 1 if a new node can be opened, otherwise 0.</summary>
    public int CheckCanUpgrade() => Enum.GetValues<StarType>().Any(CheckCanUpgrade) ? 1 : 0;

    /// <summary>The maps where the player can win more stars of that kind now, in the order of the campaign.</summary>
    public IEnumerable<MapPlayData> GetMapsWithStars(StarType starType) =>
        from map in Road
        where map.Id <= GetMapIdCurrent() + 1 && map.CheckUnlockDifficulty(DifficultyOf(starType)) && !map.HasAllStars(DifficultyOf(starType))
        select new MapPlayData(map.Id, DifficultyOf(starType));

    /// <summary>Closes all nodes of the trees for one kind of star, and saves that. The player doesn't get their gems back.</summary>
    public void ResetUpgrades(StarType starType)
    {
        foreach (var tree in GetUpgrades(starType))
        {
            tree.Level = 0;
            tree.ResetAllItemLevel();
        }
        ApplyUpgrades(starType);
    }

    /// <summary>Saves the trees, and updates the heroes or power-ups that depend on them. Call it after every change.</summary>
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

    /// <summary>How many stars of that kind analytics counts as used by the open nodes. The player keeps them all.</summary>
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
