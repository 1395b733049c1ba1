namespace Lampway.Balance;

/// <summary>A simulated player with one way of playing. It uses the player's own controls, and its own random numbers, so that it changes nothing else.</summary>
public abstract class Bot(int seed)
{
    /// <summary>Names of the ring's buttons on an empty spot, in the order of the tower families.</summary>
    static readonly string[] Families = ["archer", "barracks", "mage", "golem"];

    /// <summary>Creates a bot from a seed, by the name that the command line uses for its way of playing.</summary>
    public static IReadOnlyDictionary<string, Func<int, Bot>> Ways { get; } = new Dictionary<string, Func<int, Bot>>
    {
        ["master"] = seed => new MasterBot(seed),
        ["sensible"] = seed => new SensibleBot(seed),
        ["thrifty"] = seed => new ThriftyBot(seed),
        ["huddler"] = seed => new HuddlerBot(seed),
        ["heedless"] = seed => new HeedlessBot(seed),
        ["learner"] = seed => new LearnerBot(seed),
        ["careless"] = seed => new CarelessBot(seed),
        ["idle"] = seed => new IdleBot(seed),
        ["restless"] = seed => new RestlessBot(seed),
    };

    protected Random Dice { get; } = new(seed);

    protected static GameData Battle => GameData.Instance;
    protected static GameController Controller => GameController.Instance;
    protected static IReadOnlyList<TowerPointController> Spots => MapController.Instance.Spots;

    /// <summary>The first-level towers that this map allows.</summary>
    protected static List<BaseTower> Offered => [.. Controller.basicTower.Where(IsAllowed)];

    /// <summary>Called twice a second. The bot looks at the battle and may act.</summary>
    public abstract void Move();

    /// <summary>Returns what a spot's tower can become next on this map.</summary>
    protected static List<BaseTower> Upgrades(TowerPointController spot) => [.. spot.myTower?.nextLevelTower.Where(IsAllowed) ?? []];

    /// <summary>Returns the ring's offer for a new tower, or for what the present one becomes.</summary>
    protected static Offer OfTower(TowerPointController spot, BaseTower tower) => new(spot, tower.cost, spot.myTower switch
    {
        null => Families[tower.id],
        { nextLevelTower.Length: 1 } => "upgrade",
        _ => $"branch{tower.branch}",
    });

    /// <summary>Returns the next level of each skill of a specialised tower, except for those at their highest level.</summary>
    protected static List<Offer> Lessons(TowerPointController spot) => spot.myTower is not { nextLevelTower: [] } tower ? [] :
    [
        .. from skill in Enumerable.Range(0, tower.mySkills.Count)
           let tracker = tower.mySkills[skill]
           where tower.GetSkillLevel(skill) < tracker.skill.MaxLevel
           select new Offer(spot, tracker.skill.GetPrice(tower.GetSkillLevel(skill)), $"skill{skill}"),
    ];

    /// <summary>Buys something in a spot's ring. False if there isn't enough gold.</summary>
    protected static bool Buy(Offer offer) => Battle.Gold >= offer.Price && Choose(offer.Spot, offer.Button);

    /// <summary>Opens a spot's ring and presses that button twice. False if it can't be bought.</summary>
    protected static bool Choose(TowerPointController spot, string choice)
    {
        spot.OnPressed();
        var ring = TowerOption.Instance;
        if (UIManager.Instance.isLock || ring.myButton.Find(it => it.Node.Active && it.Node.Name == choice) is not { CanBeBought: true } button)
        {
            UIManager.Instance.CloseCurrentUI(isFree: true);
            return false;
        }
        button.PressButton();
        button.PressButton();
        return true;
    }

    /// <summary>Presses a hero's portrait or skill button, then taps a place, in case the order needs one.</summary>
    protected static void Order(Action press, Vector3 place)
    {
        press();
        UIManager.Instance.TapAt(place);
    }

    /// <summary>Uses a power-up from the bag at a place; Sol's lamp, on the nearest tower. Does nothing if there is none or it isn't ready.</summary>
    protected static void Use(PowerType power, Vector3 place)
    {
        if (power == PowerType.Sol && Spots.Where(spot => spot.myTower != null).MinBy(spot => Vector3.Distance(spot.Position, place)) is { } lit)
            place = lit.Position;
        InventoryButton.Instance.OnPressed();
        Order(InventoryButton.Instance.myItemButton[(int)power].OnPressed, place);
    }

    protected static void CallFirstWave()
    {
        if (Battle.CurrentWave == 0)
            Controller.CallWave(Vector3.Zero);
    }

    protected T AnyOf<T>(IReadOnlyList<T> things) => things[Dice.Next(things.Count)];

    static bool IsAllowed(BaseTower tower) => Battle.CheckTowerUnlock(tower.id, tower.level, tower.branch);

    /// <summary>Something that a button in a spot's ring sells.</summary>
    protected readonly record struct Offer(TowerPointController Spot, int Price, string Button);
}

/// <summary>Calls the first wave, then does nothing.</summary>
public sealed class IdleBot(int seed) : Bot(seed)
{
    public override void Move() => CallFirstWave();
}
