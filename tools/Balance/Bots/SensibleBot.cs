namespace Lampway.Balance;

/// <summary>
/// Plays as an attentive beginner does: builds mixed towers where they see most of the roads that are least guarded, and sends the
/// heroes to whoever is nearest the gate. It never sells, calls no wave early, and opens its bag only when half of its flames are gone.
/// </summary>
/// <param name="doubt">How far it may misjudge what a spot sees of a road, either way.</param>
public partial class SensibleBot(int seed, float doubt = .15f) : Bot(seed)
{
    const float TowerReach = 3;

    /// <summary>Of its moves in distress it remembers its bag in one of so many.</summary>
    const int MovesAPower = 10;

    public static readonly ImmutableArray<TowerType> UsualMix = [TowerType.Archer, TowerType.Barrack, TowerType.Mage, TowerType.Archer, TowerType.Golem, TowerType.Mage];

    Offer? _savingFor;
    int _turn;

    /// <summary>The families that it builds, in turns.</summary>
    public ImmutableArray<TowerType> Mix { get; set; } = UsualMix;

    /// <summary>The specialisation that it always chooses, by its place in the ring; none if it takes whatever comes to its mind.</summary>
    public int? Branch { get; init; }

    /// <summary>What an upgrade does for its gold, where a new tower does 1.</summary>
    public float UpgradeWorth { get; init; } = .8f;

    /// <summary>The day's quests ask for a power-up, so it uses one without need.</summary>
    public bool HasPowerQuest { get; set; }

    /// <summary>Whether it looks at the ground and leads heroes out of what is announced there.</summary>
    protected virtual bool HeedsThreats => true;

    /// <summary>Where it would build.</summary>
    protected virtual IEnumerable<TowerPointController> Ground => Spots;

    protected static IReadOnlyList<Road> Roads => MapController.Instance.GetPaths();

    /// <summary>For each spot, how much it sees of each road.</summary>
    Dictionary<TowerPointController, float[]> Views => field ??= Spots.ToDictionary(spot => spot, spot => Roads.Select(road => View(spot, road)).ToArray());

    public override void Move()
    {
        Spend();
        CallFirstWave();
        LeadHeroes();
        UseTheGround();
        CallNextWave();
    }

    /// <summary>Whatever there is, on one wish after the other.</summary>
    protected virtual void Spend()
    {
        while (BuyNext()) { }
    }

    /// <summary>False if it has to save for its next wish, or has none left.</summary>
    protected bool BuyNext()
    {
        if ((_savingFor ??= NextPurchase()) is not { } offer)
            return false;

        var isNew = offer.Spot.myTower == null;
        if (!Buy(offer))
            return false;

        _savingFor = null;
        _turn += isNew ? 1 : 0;
        return true;
    }

    float View(TowerPointController spot, Road road) =>
        road.wayPoint[0].points.Count(point => MathUtils.IsInCircleRange(point, spot.Position, TowerReach)) * (1 + doubt * (2 * Dice.NextSingle() - 1));

    /// <summary>What a tower may become: all of it, unless this player has a favourite.</summary>
    protected virtual List<BaseTower> Wanted(TowerPointController spot) =>
        Upgrades(spot) is { Count: > 1 } choices && Branch is { } favourite ? choices.FindAll(tower => tower.branch == favourite) : Upgrades(spot);

    Offer? NextPurchase()
    {
        var needs = Enumerable.Range(0, Roads.Count).Select(Need).ToList();
        var best = Ground.Where(spot => spot.myTower == null || Wanted(spot).Count > 0 || Lessons(spot).Count > 0)
            .MaxBy(spot => Views[spot].Zip(needs, (view, need) => view * need).Sum() * MathF.Pow(UpgradeWorth, StepsOf(spot.myTower)));
        return best switch
        {
            null => null,
            { myTower: null } => OfTower(best, NextFamily()),
            _ when Wanted(best) is { Count: > 0 } upgrades => OfTower(best, AnyOf(upgrades)),
            _ => NextLesson(best),
        };
    }

    /// <summary>How often it was paid for.</summary>
    static int StepsOf(BaseTower? tower) => tower == null ? 0 : tower.level + 1 + tower.GetSkillLevel(0) + tower.GetSkillLevel(1);

    /// <summary>In turns, the dearer first: of the marksmen's two, the other does nothing without it.</summary>
    static Offer NextLesson(TowerPointController spot) => Lessons(spot).MinBy(lesson => (spot.myTower!.GetSkillLevel(lesson.Button[^1] - '0'), -lesson.Price));

    /// <summary>How many come by that gate in the next waves, against the gold that guards its road.</summary>
    float Need(int gate) => (1f + Battle.enemyWaves.Skip(Math.Max(Battle.CurrentWave - 1, 0)).Take(4).Sum(wave => wave.listEnemies.Count(enemy => enemy.gate == gate)))
        / (1000 + Spots.Sum(spot => Views[spot][gate] * spot.myTower?.GetSellCost() ?? 0));

    BaseTower NextFamily()
    {
        var mix = Mix.Select(family => Offered.Find(tower => tower.id == (int)family)).OfType<BaseTower>().ToList();
        return mix[_turn % mix.Count];
    }

    protected virtual void UsePowers(BaseEnemy foremost)
    {
        var isDue = Battle.CurrentHealth <= Battle.TotalHealth / 2 || (HasPowerQuest && Battle.PowerUpUsed == 0);
        if (isDue && IsPastHalfWay(foremost) && Dice.Next(MovesAPower) == 0)
            Use((PowerType)Dice.Next((int)PowerType.None), foremost.Position);
    }
}
