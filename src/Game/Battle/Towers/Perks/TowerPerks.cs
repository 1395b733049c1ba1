namespace Lampway;

/// <summary>
/// How the upgrade tree for purple stars helps one tower to fight: hits by its crew or soldiers ignore a share of armour and resistance, and deal more
/// damage for each tower of the family in play. Subclasses add the family's own perk.
/// </summary>
public class TowerPerks(BaseTower tower)
{
    readonly DamageLoan _strength = new(tower);
    BaseTowerData _record = null!;
    int _treeLevel;
    float _damagePerTower;

    /// <summary>The share of an enemy's armour and resistance that hits by the tower's crew or soldiers ignore. In a golem tower, also its own hits.</summary>
    public float IgnoredDefence { get; private set; }

    Action Recount => field ??= () => Strengthen(_damagePerTower * TowerSpawner.Instance.GetTowerActive(tower.id));

    /// <summary>Starts the perks when the tower is put into play, with the upgrades that the player has at that time.</summary>
    public void Begin(BaseTowerData? record)
    {
        if (record == null)
            return;

        _record = record;
        _treeLevel = BaseUser.Instance.InfoData.GetTowerUpgradeStarPurpleLevel(record.UpgradeType);
        var tree = record.UpgradePurpleData;
        IgnoredDefence = Of(tree.ignore_armor_resistance_percents);
        _damagePerTower = Of(tree.increase_damage_per_actives);
        ReadOwn(tree);
        if (_damagePerTower > 0)
            TowerSpawner.Instance.StandingChanged += Recount;
    }

    /// <summary>Ends the perks when the tower is sold or replaced.</summary>
    public void End()
    {
        TowerSpawner.Instance.StandingChanged -= Recount;
        Strengthen(0);
    }

    protected virtual void ReadOwn(UpgradeTowerPurpleData tree) { }

    /// <summary>What a perk gives at the level to which the player has raised it; 0 if they haven't bought it.</summary>
    protected float Of(NodeValues values) => _record.Perk(values, _treeLevel);

    void Strengthen(float due)
    {
        var more = due - _strength.Amount;
        if (more == 0)
            return;

        _strength.Set(due);
        (tower as IUpdateStatChange)?.UpdateStatChange(StatType.DAMAGE, new(0, more, more, more, more));
    }
}
