namespace Lampway;

/// <summary>An upgrade at a certain level, with all numbers that a battle would then use.</summary>
public sealed class UpgradeTrial
{
    /// <summary>The level of the tower that represents its family. The same one is in the pictures of the rows.</summary>
    const int TowerStage = 1;

    /// <param name="isBetter">True for the better of the two levels that are compared.</param>
    public UpgradeTrial(UpgradeNode node, int level, bool isBetter)
    {
        Node = node;
        Level = level;
        IsBetter = isBetter;
        node.Try(level, ReadNumbers);
    }

    static BaseData Data => BaseData.Instance;

    public UpgradeNode Node { get; }
    public int Level { get; }
    public bool IsBetter { get; }

    /// <summary>The templates of the units on the stage: a tower, and a hero or one of the tower's soldiers.</summary>
    public BaseTower? Tower { get; private set; }
    public BaseUnit? Walker { get; private set; }

    public Fighter Fighter { get; private set; }
    public float Range { get; private set; }   // a tower's range, in world units
    public int Cost { get; private set; }
    public int SellValue { get; private set; }
    public float RespawnTime { get; private set; }   // in seconds
    public PowerUpItemData? Power { get; private set; }

    /// <summary>One of the numbers in the upgrade's description, at this level.</summary>
    public float Gain(int number = 0) => Node.Effect.ShownOf(Node.Place)[number].At(Level);

    void ReadNumbers()
    {
        if (Node.Kind != StarType.HARD)
        {
            if (Node.Row == (int)UpgradeType.Hero)
                Call(HeroType.Lucius);
            else
                Build(PrefabDataType.Archer + Node.Row);
            return;
        }

        Power = Data.GetLocalData<PowerUpItemData>(LocalDataType.Item, Node.Row);
        if (Power is SolItemData)
            Build(PrefabDataType.Archer);
        else if (Power is AsuraItemData)
            Call(HeroType.Asura);
    }

    void Build(PrefabDataType family)
    {
        Tower = Data.GetPrefabData<BaseTower>(family, TowerStage)!;
        Fighter = new(Tower);
        Cost = Tower.cost;
        SellValue = Tower.sellValue;
        Range = Tower.attackRange + ((Power as SolItemData)?.BonusRange ?? 0);
        if (Tower is BarrackTower barracks)
            Walker = World.Current.Content.Load<BaseUnit>(PrefabPathUtils.Soldier(barracks.soldierId));
    }

    void Call(HeroType hero)
    {
        var stats = Data.GetStatsIf((int)hero)!;
        Fighter = new(stats);
        RespawnTime = stats.RespawnTime;
        Walker = World.Current.Content.Load<BaseUnit>(PrefabPathUtils.Hero((int)hero));
    }
}
