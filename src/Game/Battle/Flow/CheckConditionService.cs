namespace Lampway;

/// <summary>Counts what the player does in a battle: what a challenge's rules judge, and which hero fought best.</summary>
public class CheckConditionService : Singleton<CheckConditionService>
{
    readonly List<TowerType> _built = [];
    readonly Dictionary<int, float> _damageByHero = [];
    int _powerUps, _heroes;
    bool _isWon;

    public CheckConditionService()
    {
        EventManager.UseItem += (_, _) => _powerUps++;
        EventManager.FinishGame += isVictory => _isWon = isVictory;
    }

    /// <summary>A battle begins; the one before has taken its listeners along.</summary>
    public void Init()
    {
        _built.Clear();
        _damageByHero.Clear();
        (_powerUps, _heroes, _isWon) = (0, 0, false);
        EventManager.NewTowerBuilt += tower => _built.Add((TowerType)tower.id);
        EventManager.NewHeroSpawned += Follow;
        EventManager.HeroReveive += _ => _heroes++;
        EventManager.KillAnHero += _ => _heroes = Math.Max(_heroes - 1, 0);
    }

    /// <summary>An upgrade counts as one more tower of its family; of heroes, those count who are on their feet.</summary>
    public MapDataUse GetConditionData() =>
        new(Built(TowerType.Barrack), Built(TowerType.Archer), Built(TowerType.Golem), Built(TowerType.Mage), _powerUps, _heroes, Heart: _isWon ? 1 : 0);

    /// <summary>Who dealt most, with his share of what all heroes dealt. If none dealt anything, it is the first to have come.</summary>
    public (int HeroId, float Damage, float Share) GetHeroMVP()
    {
        var (hero, damage) = _damageByHero.DefaultIfEmpty().MaxBy(it => it.Value);
        return (hero, damage, damage > 0 ? damage / _damageByHero.Values.Sum() : 0);
    }

    int Built(TowerType family) => _built.Count(it => it == family);

    void Follow(BaseUnit? hero)
    {
        if (hero == null)
            return;

        _heroes++;
        _damageByHero[hero.id] = 0;
        hero.OnDealDamage += hit => _damageByHero[hero.id] += Math.Max(hit.Damage, 0);
    }
}
