namespace Lampway;

/// <summary>Counts what the player does in a battle, for the rules of challenges, the best hero, and reports about towers and heroes.</summary>
public class CheckConditionService : Singleton<CheckConditionService>
{
    readonly List<TowerType> _built = [];
    readonly List<TowerAnalytics> _sold = [];
    readonly OrderedDictionary<int, HeroAnalytics> _fighters = [];
    int _powerUps, _heroesStanding;
    bool _isWon;

    public CheckConditionService()
    {
        EventManager.UseItem += (_, _) =>
        {
            _powerUps++;
            Changed?.Invoke();
        };
        EventManager.FinishGame += isVictory => _isWon = isVictory;
    }

    /// <summary>Called when something has changed that rules of challenges limit, such as the number of towers.</summary>
    public event Action? Changed;

    /// <summary>Starts counting for a new battle. The listeners of the last one are already gone.</summary>
    public void Init()
    {
        _built.Clear();
        _sold.Clear();
        _fighters.Clear();
        _powerUps = 0;
        _heroesStanding = 0;
        _isWon = false;
        EventManager.NewTowerBuilt += HandleNewTowerBuilt;
        EventManager.SellTower += tower => _sold.Add(new(tower));
        EventManager.NewHeroSpawned += HandleNewHeroSpawned;
        EventManager.HeroReveive += HandleHeroRevive;
        EventManager.KillAnHero += _ => CountHeroes(-1);
        EventManager.HeroSkill += hero => RecordOf(hero)?.skills += 1;
    }

    /// <summary>Returns what the player has used, for a challenge's rules. An upgrade counts as another tower. Only living heroes count.</summary>
    public MapDataUse GetConditionData() =>
        new(Built(TowerType.Barrack), Built(TowerType.Archer), Built(TowerType.Golem), Built(TowerType.Mage), _powerUps, _heroesStanding, Heart: _isWon ? 1 : 0);

    /// <summary>Returns the hero who dealt the most damage, with his share of all heroes' damage. If nobody dealt any, it is Lucius.</summary>
    public (int HeroId, float Damage, float Share) GetHeroMVP()
    {
        var best = _fighters.Values.MaxBy(it => it.damage);
        return best is { damage: > 0 } ? (best.hero_id, best.damage, best.damage / _fighters.Values.Sum(it => it.damage)) : ((int)HeroType.Lucius, 0, 0);
    }

    /// <summary>The report on all towers that stand now.</summary>
    public IEnumerable<TowerAnalytics> GetTowersAnalytics() =>
        from tower in TowerSpawner.Instance.TowersActive where tower.myPoint?.myTower == tower select new TowerAnalytics(tower);

    public IReadOnlyList<TowerAnalytics> GetTowersSellAnalytics() => _sold;

    public IEnumerable<HeroAnalytics> GetHeroesAnalytics() => _fighters.Values;

    int Built(TowerType family) => _built.Count(it => it == family);

    HeroAnalytics? RecordOf(BaseUnit? hero) => _fighters.GetValueOrDefault(hero?.id ?? -1);

    void HandleNewTowerBuilt(BaseTower tower)
    {
        _built.Add((TowerType)tower.id);
        Changed?.Invoke();
    }

    void HandleNewHeroSpawned(BaseUnit? hero)
    {
        if (hero == null)
            return;

        var record = _fighters[hero.id] = new(hero.id, BaseUser.Instance.InfoData.GetLevelHero(hero.id));
        hero.OnDealDamage += hit => record.damage += Math.Max(hit.Damage, 0);
        CountHeroes(1);
    }

    void HandleHeroRevive(BaseUnit? hero)
    {
        RecordOf(hero)?.revive += 1;
        CountHeroes(1);
    }

    void CountHeroes(int change)
    {
        _heroesStanding += change;
        Changed?.Invoke();
    }
}

/// <summary>The report on a tower: its family, its level, and the levels of its two skills.</summary>
public record TowerAnalytics(int tower_id, int tower_level, int skill_1, int skill_2)
{
    public TowerAnalytics(BaseTower tower) : this(tower.id, tower.level, tower.GetSkillLevel(0), tower.GetSkillLevel(1)) { }
}

/// <summary>The report on a hero: his level in the profile, how often the player cast his skill, and his revivals. `damage` isn't reported.</summary>
public class HeroAnalytics(int hero, int level)
{
    public readonly int hero_id = hero, level_hero = level;
    public int skills, revive;
    public float damage;
}
