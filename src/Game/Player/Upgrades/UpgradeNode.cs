namespace Lampway;

/// <summary>What keeps a node from its next level, apart from the price.</summary>
public enum UpgradeHurdle { None, Stars, NodeBefore, Closed, Complete }

/// <summary>What a node tells at a glance: it can be opened, or raised, or waits for stars, or has all its levels.</summary>
public enum UpgradeSign { New, Buy, Stars, Done }

/// <summary>One node of the player's upgrades: how far it is, what the next level asks for, and how that is had.</summary>
/// <param name="Row">Whose it is: an <see cref="UpgradeType"/>, or a <see cref="PowerType"/> for golden stars.</param>
/// <param name="Place">In its row, from 0. They open in this order.</param>
public readonly record struct UpgradeNode(StarType Kind, int Row, int Place)
{
    static BaseUser User => BaseUser.Instance;
    static BaseData Data => BaseData.Instance;

    public bool IsOpen => Tree.Level > Place;

    /// <summary>0 until it is open.</summary>
    public int Level => IsOpen ? Tree.GetItemLevel(Place) : 0;

    /// <summary>What the next level asks for. The player keeps the stars.</summary>
    public int Stars => Data.UpgradeData.GetStar(Kind, Place, Level);
    public int Gems => Data.UpgradeData.GetCost(Kind, Level + 1);
    public BaseItem Price => new(0, Gems, ItemType.Ruby);

    public UpgradeHurdle Hurdle =>
        Level >= ConfigStatics.LimitItemUpgradeLevel ? UpgradeHurdle.Complete
        : Tree.Level < Place ? UpgradeHurdle.NodeBefore
        : !IsOpen && !CanEverOpen ? UpgradeHurdle.Closed
        : User.InfoData.GetNumberStar(Kind) < Stars ? UpgradeHurdle.Stars
        : UpgradeHurdle.None;

    /// <summary>It is the next of its row, and stars and gems are all that it waits for.</summary>
    public bool IsNext => !IsOpen && Hurdle is UpgradeHurdle.None or UpgradeHurdle.Stars;

    /// <summary>It is the next of its row, and the player has all that it asks for.</summary>
    public bool CanOpen => !IsOpen && Hurdle == UpgradeHurdle.None && CanPay;

    /// <summary>One that isn't open has a plate with its stars, and a sign only once they are won.</summary>
    public UpgradeSign? Sign => Hurdle switch
    {
        UpgradeHurdle.Complete => UpgradeSign.Done,
        UpgradeHurdle.None => CanOpen ? UpgradeSign.New : UpgradeSign.Buy,
        UpgradeHurdle.Stars when IsOpen => UpgradeSign.Stars,
        _ => null,
    };

    /// <summary>What it does to whom, in numbers.</summary>
    public UpgradeEffectData Effect => Kind switch
    {
        StarType.NORMAL => Data.GetTowerUpgradeData((UpgradeType)Row)!,
        StarType.HARD => Data.GetPowerUpUpgradeData((PowerType)Row, Place)!,
        _ => Data.GetTowerUpgradePurpleData((UpgradeType)Row)!,
    };

    /// <summary>One that its table of stars leaves out, or that stands for more than the budget, stays closed.</summary>
    bool CanEverOpen => Data.GetLocalData<UpgradeItemData>(StarTable(Kind), Row)?.GetDataFromIndex(Place) is { } own && own.Star <= Budget;

    int Budget => Kind switch
    {
        StarType.NORMAL => User.MoneyData.StarUpgrade,
        StarType.HARD => User.MoneyData.NightmareStarUpgrade,
        _ => User.MoneyData.HellStarUpgrade,
    };

    bool CanPay => User.MoneyData.CheckCanBuyItem(Price);
    Upgrade Tree => User.InfoData.GetUpgrades(Kind)[Row];

    /// <summary>Takes the price and raises it by a level, which counts from then on; or does neither.</summary>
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

    /// <summary>For whoever has paid in another way, and applies the upgrades when he has them all.</summary>
    public void Raise()
    {
        var tree = Tree;
        var level = Level;
        tree.Level = Math.Max(tree.Level, Place + 1);
        tree.SetItemLevel(Place, level + 1);
    }

    /// <summary>Whoever asks for any number meanwhile gets what it would be with this node at that level. The player's own tree isn't touched.</summary>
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

    /// <summary>The table of the stars that the nodes stand for.</summary>
    internal static LocalDataType StarTable(StarType kind) => kind switch
    {
        StarType.NORMAL => LocalDataType.TowerUpgradeStar,
        StarType.HARD => LocalDataType.PowerUpUpgradeStar,
        _ => LocalDataType.TowerUpgradePurpleStar,
    };

    // What the player sees and reads. The numbers are those that the battle takes.
    public Picture Picture => Data.GetImageFromResources($"UpgradeIcons/{Colour}_{Row}_{Place}")!;
    public Picture Star => Data.GetImageFromResources($"popups/star-{(Kind == StarType.CHALLENGE ? "violet" : Colour)}")!;
    public string NameKey => Keys.Name + Id;

    /// <summary>What it gives, or will give once it is open.</summary>
    public string Describe() => Effect.GetDescription(Place, Level, LocalizeUtils.GetText(Keys.Description + Id));

    /// <summary>In a few words, what it gives a level later.</summary>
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
