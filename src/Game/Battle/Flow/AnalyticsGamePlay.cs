namespace Lampway;

/// <summary>Counts, for testers, the damage that each kind of unit deals and takes. Only works in test builds with `IsShowAnalyticsPopup`.</summary>
public class AnalyticsGamePlay : Singleton<AnalyticsGamePlay>
{
    readonly Dictionary<string, AnalyticsUnitData> _units = [];

    /// <summary>Starts counting a new battle's damage, for testers. Until then, the last battle's numbers are kept.</summary>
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

    /// <summary>Counts the damage that the unit deals and takes from now on. If it was followed before, each hit still counts only once.</summary>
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

    /// <summary>Counts the damage that the event reports, which is usually the health that the victim really lost.</summary>
    void HandleDealDamage(CombatEvent hit)
    {
        if (hit.Attacker == null || hit.Damage <= 0)
            return;

        var attacker = GetOrCreateData(hit.Attacker);
        attacker.TotalDamage += hit.DamageType == DamageType.KO ? hit.Damage : 0;
        attacker.DealHealth += hit.Damage;
        GetOrCreateData(hit.Target).TakeHealth += hit.Damage;
    }

    /// <summary>Returns the damage numbers that a unit shares with all of its name and C# class. The crew on a tower shares the tower's.</summary>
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

/// <summary>How much damage one kind of unit has dealt and taken in a battle. Only shown to testers, never sent.</summary>
public record AnalyticsUnitData(string Name, int Id, ItemType ItemType, Picture? Sprite)
{
    /// <summary>The damage that units of this kind dealt, before armour and resistance. For an instant kill, the victim's lost health.</summary>
    public float TotalDamage { get; set; }

    /// <summary>About how much health the victims of this kind of unit lost.</summary>
    public float DealHealth { get; set; }

    /// <summary>About how much health units of this kind lost to others.</summary>
    public float TakeHealth { get; set; }
}
