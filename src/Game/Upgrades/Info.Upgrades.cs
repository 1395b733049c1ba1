/*
 * Keeps the levels of the player's permanent upgrades and works out from them what is open, what
 * is complete and whether another node can be paid for. A tower tree is found by its position, the
 * type cast to int, so the order within a list matters. CheckCanUpgrade and GetStarsTiedUp pick
 * their list by star kind through GetUpgrades.
 */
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

    /// <summary>
    /// Without Replace, Json.NET would add the saved entries behind the five defaults, and the list
    /// would grow with each load.
    /// </summary>
    [JsonProperty("00", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<bool> UnlockTowerUpgradeStarPurple = [.. new bool[TreesOfKind]];

    public Upgrade GetTowerUpgrade(UpgradeType type) => TowerUpgrades[(int)type];
    public Upgrade GetTowerUpgradePurple(UpgradeType type) => TowerUpgradesPurple[(int)type];

    /// <summary>
    /// A list too short for the type counts as level 0, where GetTowerUpgrade would throw.
    /// </summary>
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

    /// <summary>For the world map's badge: 1 if the player has the stars and the gems for a node that isn't open yet, else 0.</summary>
    public int CheckCanUpgrade() => Enum.GetValues<StarType>().Any(kind => GetUpgrades(kind).Exists(tree => CanOpenNode(kind, tree))) ? 1 : 0;

    /// <summary>The stars that the open nodes of that kind stand for.</summary>
    public int GetStarsTiedUp(StarType starType)
    {
        var table = starType switch
        {
            StarType.NORMAL => LocalDataType.TowerUpgradeStar,
            StarType.HARD => LocalDataType.PowerUpUpgradeStar,
            _ => LocalDataType.TowerUpgradePurpleStar,
        };
        var rows = BaseData.Instance.RowsOf<UpgradeItemData>(table);
        // Trees and rows are paired by position, and a tree's first Level nodes count: at level 2,
        // nodes of 1, 2 and 3 stars give 3.
        return GetUpgrades(starType).Zip(rows, (tree, row) => row.list.Take(tree.Level).Sum(node => node.Star)).Sum();
    }

    /// <summary>
    /// Lists fetched earlier through GetUpgrades are no longer the player's after this.
    /// </summary>
    public void ResetUpgrade() => (TowerUpgrades, PowerUpUpgrades, TowerUpgradesPurple) = (NewTrees(), NewTrees(), NewTrees());

    /// <summary>
    /// TrueForAll holds for an empty list, hence the check of Count.
    /// </summary>
    static bool AreFullyOpen(List<Upgrade> trees) => trees.Count > 0 && trees.TrueForAll(tree => tree.Level == ConfigStatics.UPGRADE_MAX_LEVEL);

    bool CanOpenNode(StarType kind, Upgrade tree)
    {
        var prices = BaseData.Instance.UpgradeData;
        // Level is also the index of the first closed node: at level 3 the search starts with node
        // 3.
        return Enumerable.Range(0, ConfigStatics.UPGRADE_MAX_NUMBER).Skip(tree.Level)
            .Any(node => GetNumberStar(kind) >= prices.GetStar(kind, node, itemLevel: 0) && User.MoneyData.Ruby >= prices.GetCost(kind, node + 1));
    }

    static List<Upgrade> NewTrees() => Numbered(TreesOfKind, id => new Upgrade { Id = id });
}
