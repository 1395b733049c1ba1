namespace Lampway.Balance;

/// <summary>A way of playing. It has the player's own controls, and dice of its own, so that its whims change nothing else.</summary>
public abstract class Bot(int seed)
{
    /// <summary>The ring's buttons on an empty spot, by family.</summary>
    static readonly string[] Families = ["archer", "barracks", "mage", "golem"];

    /// <summary>By the names that the command line knows.</summary>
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

    /// <summary>The first towers of the families that this map allows.</summary>
    protected static List<BaseTower> Offered => [.. Controller.basicTower.Where(IsAllowed)];

    /// <summary>It looks at the battle, as it does twice a second, and may act.</summary>
    public abstract void Move();

    /// <summary>What that spot's tower can become on this map.</summary>
    protected static List<BaseTower> Upgrades(TowerPointController spot) => [.. spot.myTower?.nextLevelTower.Where(IsAllowed) ?? []];

    /// <summary>A new tower there, or the one that stands there becomes.</summary>
    protected static Offer OfTower(TowerPointController spot, BaseTower tower) => new(spot, tower.cost, spot.myTower switch
    {
        null => Families[tower.id],
        { nextLevelTower.Length: 1 } => "upgrade",
        _ => $"branch{tower.branch}",
    });

    /// <summary>The next level of each skill that its specialised tower has not learned to the end.</summary>
    protected static List<Offer> Lessons(TowerPointController spot) => spot.myTower is not { nextLevelTower: [] } tower ? [] :
    [
        .. from skill in Enumerable.Range(0, tower.mySkills.Count)
           let tracker = tower.mySkills[skill]
           where tower.GetSkillLevel(skill) < tracker.skill.MaxLevel
           select new Offer(spot, tracker.skill.GetPrice(tower.GetSkillLevel(skill)), $"skill{skill}"),
    ];

    /// <summary>False if the gold doesn't go so far.</summary>
    protected static bool Buy(Offer offer) => Battle.Gold >= offer.Price && Choose(offer.Spot, offer.Button);

    /// <summary>Opens the ring and presses that button twice; false if it isn't on offer.</summary>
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

    /// <summary>Presses the portrait or the skill's button of a hero, then taps that place if he waits for one.</summary>
    protected static void Order(Action press, Vector3 place)
    {
        press();
        UIManager.Instance.TapAt(place);
    }

    /// <summary>Takes a power-up out of the bag and uses it there, the lamp among the towers beside. If there is none, or not yet, nothing comes of it.</summary>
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

    /// <summary>What a button of a spot's ring sells.</summary>
    protected readonly record struct Offer(TowerPointController Spot, int Price, string Button);
}

/// <summary>Calls the first wave, and watches.</summary>
public sealed class IdleBot(int seed) : Bot(seed)
{
    public override void Move() => CallFirstWave();
}
