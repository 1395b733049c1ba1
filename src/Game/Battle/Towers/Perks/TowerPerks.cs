namespace Lampway;

/// <summary>
/// What hell's stars buy a tower in battle. Two perks are here, since all families have them: its fighters' hits ignore some of every defence, and
/// are harder for each tower of its family that stands. The third is the family's own. Lower prices and better refunds come with its numbers.
/// </summary>
public class TowerPerks(BaseTower tower)
{
    readonly DamageLoan _strength = new(tower);
    BaseTowerData _record = null!;
    int _treeLevel;
    float _damagePerTower;

    /// <summary>The share of every defence.</summary>
    public float IgnoredDefence { get; private set; }

    Action Recount => field ??= () => Strengthen(_damagePerTower * TowerSpawner.Instance.GetTowerActive(tower.id));

    /// <summary>Its tower is put into play, and keeps what the tree gives now.</summary>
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

    /// <summary>It leaves play.</summary>
    public void End()
    {
        TowerSpawner.Instance.StandingChanged -= Recount;
        Strengthen(0);
    }

    protected virtual void ReadOwn(UpgradeTowerPurpleData tree) { }

    /// <summary>0 while the player hasn't bought it.</summary>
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
