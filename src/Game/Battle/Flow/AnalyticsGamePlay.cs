namespace Lampway;

/// <summary>Counts the damage that each kind of unit deals and takes in a battle. Only works in test builds that show it.</summary>
public class AnalyticsGamePlay : Singleton<AnalyticsGamePlay>
{
    readonly Dictionary<string, AnalyticsUnitData> _units = [];

    /// <summary>Starts counting for a new battle. Until then, the numbers of the last one are kept.</summary>
    public void StartStage()
    {
        _units.Clear();
        EventManager.SoldierObjectCreated -= Follow;   // the other events have lost their listeners with the last battle
        if (LockScene.Instance is not { IsTest: true, IsShowAnalyticsPopup: true })
            return;

        EventManager.SoldierObjectCreated += Follow;
        EventManager.NewTowerBuilt += Follow;
        EventManager.NewHeroSpawned += Follow;
        EventManager.NewEnemySpawned += Follow;
    }

    public List<AnalyticsUnitData> GetListData() => [.. _units.Values];

    /// <summary>Counts the unit's damage from now on. A pooled unit may have been followed before, but is counted only once.</summary>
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

        // The damage of an instant kill has no meaning. The victim's lost health is counted instead, in HandleDealDamage.
        if (hit.DamageType != DamageType.KO)
            GetOrCreateData(hit.Attacker).TotalDamage += hit.Damage;

        // Summoned heroes aren't announced, so they are followed from their first hit on.
        if (hit.Attacker is BaseHero hero)
            Follow(hero);
    }

    /// <summary>Counts the health that the victim really lost.</summary>
    void HandleDealDamage(CombatEvent hit)
    {
        if (hit.Attacker == null || hit.Damage <= 0)
            return;

        var attacker = GetOrCreateData(hit.Attacker);
        attacker.TotalDamage += hit.DamageType == DamageType.KO ? hit.Damage : 0;
        attacker.DealHealth += hit.Damage;
        GetOrCreateData(hit.Target).TakeHealth += hit.Damage;
    }

    /// <summary>Returns the numbers for a unit. Units with the same name and class share them. What a crew does counts for its tower.</summary>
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

/// <summary>The damage numbers of one kind of unit.</summary>
public record AnalyticsUnitData(string Name, int Id, ItemType ItemType, Picture? Sprite)
{
    /// <summary>The damage before armour and resistance, even if the victims had less health left.</summary>
    public float TotalDamage { get; set; }

    /// <summary>The health that its victims really lost.</summary>
    public float DealHealth { get; set; }

    /// <summary>The health that it lost to other units.</summary>
    public float TakeHealth { get; set; }
}
