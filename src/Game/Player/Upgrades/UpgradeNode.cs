namespace Lampway;

/// <summary>Why a node can't be opened or raised now, apart from its price.</summary>
public enum UpgradeHurdle { None, Stars, NodeBefore, Closed, Complete }

/// <summary>The sign on a node: it can be opened now, its next level only needs gems, it needs more stars, or it has its highest level.</summary>
public enum UpgradeSign { New, Buy, Stars, Done }

/// <summary>A node of the player's permanent upgrades: its level, what the next level needs, and how to buy it.</summary>
/// <param name="Row">The tree of the node: an <see cref="UpgradeType"/>, or a <see cref="PowerType"/> for gold stars.</param>
/// <param name="Place">The node's index in its tree. Nodes open in this order.</param>
public readonly record struct UpgradeNode(StarType Kind, int Row, int Place)
{
    static BaseUser User => BaseUser.Instance;
    static BaseData Data => BaseData.Instance;

    public bool IsOpen => Tree.Level > Place;

    /// <summary>The node's level; 0 if it isn't open yet.</summary>
    public int Level => IsOpen ? Tree.GetItemLevel(Place) : 0;

    /// <summary>How many stars the player must have won for the next level. They aren't spent.</summary>
    public int Stars => Data.UpgradeData.GetStar(Kind, Place, Level);
    public int Gems => Data.UpgradeData.GetCost(Kind, Level + 1);
    public BaseItem Price => new(0, Gems, ItemType.Ruby);

    public UpgradeHurdle Hurdle =>
        Level >= ConfigStatics.LimitItemUpgradeLevel ? UpgradeHurdle.Complete
        : Tree.Level < Place ? UpgradeHurdle.NodeBefore
        : !IsOpen && !CanEverOpen ? UpgradeHurdle.Closed
        : User.InfoData.GetNumberStar(Kind) < Stars ? UpgradeHurdle.Stars
        : UpgradeHurdle.None;

    /// <summary>True if the node is the next to open in its tree, even if the player still lacks the stars or gems for it.</summary>
    public bool IsNext => !IsOpen && Hurdle is UpgradeHurdle.None or UpgradeHurdle.Stars;

    /// <summary>True if the node is the next to open in its tree, and the player has the stars and gems for it.</summary>
    public bool CanOpen => !IsOpen && Hurdle == UpgradeHurdle.None && CanPay;

    /// <summary>The sign that the node shows; null if none. A node that isn't open gets one only when the player has enough stars.</summary>
    public UpgradeSign? Sign => Hurdle switch
    {
        UpgradeHurdle.Complete => UpgradeSign.Done,
        UpgradeHurdle.None => CanOpen ? UpgradeSign.New : UpgradeSign.Buy,
        UpgradeHurdle.Stars when IsOpen => UpgradeSign.Stars,
        _ => null,
    };

    /// <summary>The values of all nodes in the node's tree or, for a power-up, those of the node alone.</summary>
    public UpgradeEffectData Effect => Kind switch
    {
        StarType.NORMAL => Data.GetTowerUpgradeData((UpgradeType)Row)!,
        StarType.HARD => Data.GetPowerUpUpgradeData((PowerType)Row, Place)!,
        _ => Data.GetTowerUpgradePurpleData((UpgradeType)Row)!,
    };

    /// <summary>False if the node can never open: its number of stars in <see cref="UpgradeItemData"/> is missing or above a fixed limit.</summary>
    bool CanEverOpen => Data.GetLocalData<UpgradeItemData>(StarTable(Kind), Row)?.GetDataFromIndex(Place) is { } own && own.Star <= Budget;

    int Budget => Kind switch
    {
        StarType.NORMAL => User.MoneyData.StarUpgrade,
        StarType.HARD => User.MoneyData.NightmareStarUpgrade,
        _ => User.MoneyData.HellStarUpgrade,
    };

    bool CanPay => User.MoneyData.CheckCanBuyItem(Price);
    Upgrade Tree => User.InfoData.GetUpgrades(Kind)[Row];

    /// <summary>Takes the price and raises the node by a level, which counts at once. False, and nothing changes, if that isn't possible.</summary>
    public bool TryBuy()
    {
        if (Hurdle != UpgradeHurdle.None || !CanPay)
            return false;

        var price = Price;
        var next = Tree.Level;
        Raise();
        if (price.Quantity > 0)
            RewardUtils.AddSpentData(price, isSaveData: false, Source, $"{Place}");
        User.InfoData.ApplyUpgrades(Kind);
        EventDispatcher.Instance.PostEvent(Bought, Data.GetLocalData<UpgradeItemData>(StarTable(Kind), Row)?.GetStarFromIndex(next) ?? 0);
        return true;
    }

    /// <summary>Raises the node by a level without a price. The caller must then call <see cref="Info.ApplyUpgrades"/>.</summary>
    public void Raise()
    {
        var tree = Tree;
        var level = Level;
        tree.Level = Math.Max(tree.Level, Place + 1);
        tree.SetItemLevel(Place, level + 1);
    }

    /// <summary>Runs <paramref name="ask"/> as if the node had that level. There, get heroes' stats from <see cref="BaseData.GetStatsIf"/>.</summary>
    public void Try(int level, Action ask)
    {
        var trees = User.InfoData.GetUpgrades(Kind);
        var owned = Tree;
        try
        {
            trees[Row] = owned.With(Place, level);
            ApplyPowerUps();
            ask();
        }
        finally
        {
            trees[Row] = owned;
            ApplyPowerUps();
        }
    }

    /// <summary>The table of <see cref="UpgradeItemData"/> for that kind of star.</summary>
    internal static LocalDataType StarTable(StarType kind) => kind switch
    {
        StarType.NORMAL => LocalDataType.TowerUpgradeStar,
        StarType.HARD => LocalDataType.PowerUpUpgradeStar,
        _ => LocalDataType.TowerUpgradePurpleStar,
    };

    // What the player sees of the node: its icon (`Picture`), a star of the kind that it needs (`Star`), and its name (`NameKey`).
    public Picture Picture => Data.GetImageFromResources($"UpgradeIcons/{Colour}_{Row}_{Place}")!;
    public Picture Star => Data.GetImageFromResources($"popups/star-{(Kind == StarType.CHALLENGE ? "violet" : Colour)}")!;
    public string NameKey => Keys.Name + Id;

    /// <summary>Describes what the node gives or, if it isn't open yet, what it will give.</summary>
    public string Describe() => Effect.GetDescription(Place, Level, LocalizeUtils.GetText(Keys.Description + Id));

    /// <summary>Describes briefly what the node gives at its next level, or at level 2 if it isn't open yet.</summary>
    public string DescribeNext() => Effect.GetDescription(Place, Math.Max(Level + 1, 2), LocalizeUtils.GetText(Keys.Next + Id));

    void ApplyPowerUps()
    {
        if (Kind == StarType.HARD)
            UpgradeManager.Instance.ApplyUpgrade();
    }

    string Id => $"{Row}_{Place}";
    string Colour => Kind switch { StarType.NORMAL => "silver", StarType.HARD => "gold", _ => "purple" };

    (string Name, string Description, string Next) Keys => Kind switch
    {
        StarType.NORMAL => (LocalizeKey.TOWER_UPGRADE_NAME, LocalizeKey.TOWER_UPGRADE_DESCRIPTION, LocalizeKey.TOWER_UPGRADE_DESCRIPTION_NEXT),
        StarType.HARD => (LocalizeKey.POWER_UP_UPGRADE_NAME, LocalizeKey.POWER_UP_UPGRADE_DESCRIPTION, LocalizeKey.POWER_UP_UPGRADE_DESCRIPTION_NEXT),
        _ => (LocalizeKey.TOWER_UPGRADE_STAR_PURPLE_NAME, LocalizeKey.TOWER_UPGRADE_STAR_PURPLE_DESCRIPTION, LocalizeKey.TOWER_UPGRADE_STAR_PURPLE_DESCRIPTION_NEXT),
    };

    string Source => Kind switch { StarType.NORMAL => "upgrade_tower", StarType.HARD => "upgrade_power", _ => "upgrade_purple" };

    EventID Bought => Kind switch
    {
        StarType.NORMAL => EventID.UpgradeStarSilver,
        StarType.HARD => EventID.UpgradeStarGold,
        _ => EventID.UpgradeStarPurple,
    };
}
