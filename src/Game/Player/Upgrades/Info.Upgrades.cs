using Newtonsoft.Json;

namespace Lampway;

// The player's permanent upgrades: five trees for each kind of star.
public partial class Info
{
    const int TreesOfKind = 5;

    // The trees for silver, gold and purple stars. Their indices are UpgradeType, PowerType and UpgradeType.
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

    /// <summary>All nodes for one kind of star, in the order in which they open: the first node of every tree, then the second, and so on.</summary>
    public static IEnumerable<UpgradeNode> GetNodes(StarType starType) =>
        from place in Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER)
        from row in Enumerable.Range(0, TreesOfKind)
        select new UpgradeNode(starType, row, place);

    /// <summary>True if the player can open a new node. Higher levels don't count, or the badge would never go out for players who save gems.</summary>
    public bool CheckCanUpgrade(StarType starType) => GetNodes(starType).Any(node => node.CanOpen);

    /// <summary>The number on the world map's badge: 1 if a new node can be opened, otherwise 0.</summary>
    public int CheckCanUpgrade() => Enum.GetValues<StarType>().Any(CheckCanUpgrade) ? 1 : 0;

    /// <summary>The maps where the player can win more stars of that kind now, in the order of the campaign.</summary>
    public IEnumerable<MapPlayData> GetMapsWithStars(StarType starType) =>
        from map in Road
        where map.Id <= GetMapIdCurrent() + 1 && map.CheckUnlockDifficulty(DifficultyOf(starType)) && !map.HasAllStars(DifficultyOf(starType))
        select new MapPlayData(map.Id, DifficultyOf(starType));

    /// <summary>Resets all trees for one kind of star. The player doesn't get their gems back.</summary>
    public void ResetUpgrades(StarType starType)
    {
        foreach (var tree in GetUpgrades(starType))
        {
            tree.Level = 0;
            tree.ResetAllItemLevel();
        }
        ApplyUpgrades(starType);
    }

    /// <summary>Saves the trees and updates the stats that depend on them. Call it after every change.</summary>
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

    /// <summary>How many stars the open nodes of that kind need in all.</summary>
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
