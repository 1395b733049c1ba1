namespace Lampway;

/// <summary>What each kind of unit does and suffers in a battle. Only test builds that show it keep count.</summary>
public class AnalyticsGamePlay : Singleton<AnalyticsGamePlay>
{
    readonly Dictionary<string, AnalyticsUnitData> _units = [];

    /// <summary>The figures of the battle before stay until then.</summary>
    public void StartStage()
    {
        _units.Clear();
        EventManager.SoldierObjectCreated -= Follow;   // the others have gone with the last battle
        if (LockScene.Instance is not { IsTest: true, IsShowAnalyticsPopup: true })
            return;

        EventManager.SoldierObjectCreated += Follow;
        EventManager.NewTowerBuilt += Follow;
        EventManager.NewHeroSpawned += Follow;
        EventManager.NewEnemySpawned += Follow;
    }

    public List<AnalyticsUnitData> GetListData() => [.. _units.Values];

    /// <summary>Once, though it may have been followed in an earlier life.</summary>
    void Follow(BaseUnit? unit)
    {
        if (unit == null)
            return;

        unit.OnTakeDamage.PutLast(HandleTakeDamage);
        unit.OnDealDamage.PutLast(HandleDealDamage);
    }

    void HandleTakeDamage(CombatEvent hit)
    {
        if (hit.Attacker == null || hit.Damage <= 0)
            return;

        // What fells outright has no measure of its own.
        if (hit.DamageType != DamageType.KO)
            GetOrCreateData(hit.Attacker).TotalDamage += hit.Damage;

        // One who was summoned comes unannounced.
        if (hit.Attacker is BaseHero hero)
            Follow(hero);
    }

    /// <summary>It tells the health that was really lost.</summary>
    void HandleDealDamage(CombatEvent hit)
    {
        if (hit.Attacker == null || hit.Damage <= 0)
            return;

        var attacker = GetOrCreateData(hit.Attacker);
        attacker.TotalDamage += hit.DamageType == DamageType.KO ? hit.Damage : 0;
        attacker.DealHealth += hit.Damage;
        GetOrCreateData(hit.Target).TakeHealth += hit.Damage;
    }

    /// <summary>All of one name and class share one. What a crew does is its tower's.</summary>
    AnalyticsUnitData GetOrCreateData(BaseUnit unit)
    {
        if (unit is TowerCrew crew)
            unit = crew.myTower;

        var key = $"{unit.MyName}_{unit.GetType().Name}";
        return _units.TryGetValue(key, out var data) ? data : _units[key] = new(key, unit.id, TypeOf(unit), GetSprite(unit));
    }

    static Picture? GetSprite(BaseUnit unit) =>
        unit is BaseHero hero ? BaseData.Instance.GetHeroImageFromResources(hero.id, hero.SkinId) : unit.myAvatar;

    static ItemType TypeOf(BaseUnit unit) => unit switch
    {
        BaseTower or Soldier => ItemType.Tower,
        BaseHero => ItemType.Hero,
        BaseEnemy => ItemType.Enemy,
        _ => ItemType.None,
    };
}

/// <summary>The figures of one kind of unit.</summary>
public record AnalyticsUnitData(string Name, int Id, ItemType ItemType, Picture? Sprite)
{
    /// <summary>Before armour and the like, and whether or not its victims had so much health left.</summary>
    public float TotalDamage { get; set; }

    /// <summary>What its victims really lost.</summary>
    public float DealHealth { get; set; }

    /// <summary>What it lost itself to other units.</summary>
    public float TakeHealth { get; set; }
}
