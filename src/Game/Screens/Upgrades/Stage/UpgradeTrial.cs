namespace Lampway;

/// <summary>An upgrade at a certain level, with the numbers that a unit or power-up would then have in a battle.</summary>
public sealed class UpgradeTrial
{
    /// <summary>The level, from 0, of the tower that represents its family. The pictures beside the upgrades show the same one.</summary>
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

    /// <summary>The template of the tower that demonstrates the upgrade; null if none does.</summary>
    public BaseTower? Tower { get; private set; }

    /// <summary>The template of the hero, or of the tower's soldiers, that demonstrates the upgrade; null if neither does.</summary>
    public BaseUnit? Walker { get; private set; }

    public Fighter Fighter { get; private set; }
    public float Range { get; private set; }   // a tower's range, in world units
    public int Cost { get; private set; }
    public int SellValue { get; private set; }
    public float RespawnTime { get; private set; }   // a hero's, in seconds
    public PowerUpItemData? Power { get; private set; }

    /// <summary>The value with this number, from 0, in the upgrade's description, at this level. Percentages are fractions.</summary>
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
