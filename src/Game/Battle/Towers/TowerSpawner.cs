namespace Lampway;

/// <summary>Where a battle's towers come from, and wait once they are sold or replaced.</summary>
public class TowerSpawner : Spawner<TowerSpawner, BaseTower>
{
    /// <summary>Those handed out, a preview too, in the order in which they were taken.</summary>
    public List<BaseTower> TowersActive { get; } = [];

    /// <summary>A tower was put into play, or has left it.</summary>
    public Signal StandingChanged = new();

    /// <summary>Whatever changed the player's upgrades since the last battle, this one goes by them.</summary>
    public override void Created()
    {
        base.Created();
        BaseData.Instance.UpdateTowers();
    }

    /// <summary>It is a preview, until the caller calls its <see cref="BaseTower.InitTower"/>.</summary>
    public BaseTower? GetTower(int id, int level, int branch)
    {
        var tower = Get(id * 100 + level * 10 + branch);
        if (tower != null)
            TowersActive.Add(tower);
        return tower;
    }

    /// <inheritdoc cref="GetTower(int, int, int)"/>
    public BaseTower GetTower(BaseTower template) =>
        GetTower(template.id, template.level, template.branch) ?? throw new InvalidOperationException($"{template.Node.Name} has another's id, level or branch");

    /// <summary>How many of that family stand. Neither a preview counts, nor one whose successor has taken over its spot.</summary>
    public int GetTowerActive(int family)
    {
        var standing = 0;
        foreach (var tower in TowersActive)
        {
            if (tower.id == family && tower.myPoint?.myTower == tower)
                standing++;
        }
        return standing;
    }

    public void PushTower(BaseTower tower)
    {
        tower.Reset();
        TowersActive.Remove(tower);
        Push(tower);
    }

    /// <summary>Its three digits are family, level and branch.</summary>
    protected override string TemplateOf(int id) => PrefabPathUtils.Tower(id / 100, id / 10 % 10, id % 10);

    protected override void Made(BaseTower tower) => EventManager.OnTowerObjectCreated(tower);
}
