namespace Lampway;

/// <summary>The pool of a battle's towers.</summary>
public class TowerSpawner : Spawner<TowerSpawner, BaseTower>
{
    /// <summary>The towers in use, also previews, in the order in which they were taken.</summary>
    public List<BaseTower> TowersActive { get; } = [];

    /// <summary>Raised when a tower was put into play, or has left it.</summary>
    public Signal StandingChanged = new();

    /// <summary>Brings the stats of all towers up to date, because the player may have bought upgrades since the last battle.</summary>
    public override void Created()
    {
        base.Created();
        BaseData.Instance.UpdateTowers();
    }

    /// <summary>Takes a tower of the family `id` from the pool. It is a preview until the caller calls <see cref="BaseTower.InitTower"/>.</summary>
    public BaseTower? GetTower(int id, int level, int branch)
    {
        var tower = Get(id * 100 + level * 10 + branch);
        if (tower != null)
            TowersActive.Add(tower);
        return tower;
    }

    /// <inheritdoc cref="GetTower(int, int, int)"/>
    public BaseTower GetTower(BaseTower template) =>
        GetTower(template.id, template.level, template.branch) ?? throw new InvalidOperationException($"{template.Node.Name} has a wrong id, level or branch");

    /// <summary>How many towers of a family are in play. Ignores previews, and towers whose spot already has the next one.</summary>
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

    /// <summary>The three digits of the id are the family, the level and the branch.</summary>
    protected override string TemplateOf(int id) => PrefabPathUtils.Tower(id / 100, id / 10 % 10, id % 10);

    protected override void Made(BaseTower tower) => EventManager.OnTowerObjectCreated(tower);
}
