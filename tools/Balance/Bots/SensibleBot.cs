namespace Lampway.Balance;

/// <summary>
/// Plays like an attentive beginner: builds mixed towers where they cover the least guarded roads best, and sends the heroes to the enemy nearest the
/// gate. It never sells. Unless its properties say otherwise, it calls no waves early, and uses power-ups only when half of its flames are lost.
/// </summary>
/// <param name="doubt">How wrongly it judges how much of a road a tower on a spot would cover: .15 means up to 15 % too much or too little.</param>
public partial class SensibleBot(int seed, float doubt = .15f) : Bot(seed)
{
    const float TowerReach = 3;

    /// <summary>In need, it uses a power-up in one of so many moves.</summary>
    const int MovesAPower = 10;

    public static readonly ImmutableArray<TowerType> UsualMix = [TowerType.Archer, TowerType.Barrack, TowerType.Mage, TowerType.Archer, TowerType.Golem, TowerType.Mage];

    Offer? _savingFor;
    int _turn;

    /// <summary>The tower families that it builds, one after the other.</summary>
    public ImmutableArray<TowerType> Mix { get; set; } = UsualMix;

    /// <summary>The number of the specialisation that it gives all its towers, counted from 0. Null if it chooses at random.</summary>
    public int? Branch { get; init; }

    /// <summary>How useful it considers a tower's first upgrade, compared to 1 for a new tower. The second one is worth the square of this.</summary>
    public float UpgradeWorth { get; init; } = .8f;

    /// <summary>True if a daily quest asks for a power-up, so that it uses one even without need.</summary>
    public bool HasPowerQuest { get; set; }

    /// <summary>True if it leads heroes out of marked areas, where an enemy's skill is about to strike.</summary>
    protected virtual bool HeedsThreats => true;

    /// <summary>The spots on which it builds.</summary>
    protected virtual IEnumerable<TowerPointController> Ground => Spots;

    protected static IReadOnlyList<Road> Roads => MapController.Instance.GetPaths();

    /// <summary>How much of each road a tower on each spot would cover.</summary>
    Dictionary<TowerPointController, float[]> Views => field ??= Spots.ToDictionary(spot => spot, spot => Roads.Select(road => View(spot, road)).ToArray());

    public override void Move()
    {
        Spend();
        CallFirstWave();
        LeadHeroes();
        UseTheGround();
        CallNextWave();
    }

    /// <summary>Buys one thing after the other while there is enough gold.</summary>
    protected virtual void Spend()
    {
        while (BuyNext()) { }
    }

    /// <summary>Buys what it wants next. False if it must save for that, or if nothing is left to buy.</summary>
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

    /// <summary>Returns the upgrades that it considers for a tower: all, or only its favourite specialisation.</summary>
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

    /// <summary>How many times gold was spent on a tower: its levels and those of its skills.</summary>
    static int StepsOf(BaseTower? tower) => tower == null ? 0 : tower.level + 1 + tower.GetSkillLevel(0) + tower.GetSkillLevel(1);

    /// <summary>Returns the tower's skill with the lowest level, the dearer of two first: one of the cheaper ones does nothing alone.</summary>
    static Offer NextLesson(TowerPointController spot) => Lessons(spot).MinBy(lesson => (spot.myTower!.GetSkillLevel(lesson.Button[^1] - '0'), -lesson.Price));

    /// <summary>Returns how badly a road needs towers: how many enemies come in this wave and the next ones, for the value of its towers.</summary>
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
