namespace Lampway.Balance;

/// <summary>
/// A simulated player with one way of playing. Uses the player's own controls. Has its own random numbers, so that it doesn't change the battle's.
/// </summary>
public abstract class Bot(int seed)
{
    /// <summary>Names of the buttons that build a tower on an empty spot, in the order of the tower families.</summary>
    static readonly string[] Families = ["archer", "barracks", "mage", "golem"];

    /// <summary>All ways of playing, by their names on the command line. Each function creates a bot from a seed.</summary>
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

    /// <summary>Returns the offer to build this tower on an empty spot, or to turn the spot's present tower into it.</summary>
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

    /// <summary>Buys something for a spot. False if there isn't enough gold, or if it can't be bought now.</summary>
    protected static bool Buy(Offer offer) => Battle.Gold >= offer.Price && Choose(offer.Spot, offer.Button);

    /// <summary>Opens the buttons around a build spot, and presses the one with that name twice. False if it isn't there or can't be used.</summary>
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

    /// <summary>Presses a button, such as a hero's portrait, then taps a place, in case the order needs one.</summary>
    protected static void Order(Action press, Vector3 place)
    {
        press();
        UIManager.Instance.TapAt(place);
    }

    /// <summary>Uses a power-up at a place, but the Noon Lamp (<c>Sol</c>) on the nearest tower. Does nothing if that isn't possible now.</summary>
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

    /// <summary>Something that the player can buy for a build spot: a tower, or the next level of a tower or of its skill.</summary>
    /// <param name="Button">The name of the button that sells it.</param>
    protected readonly record struct Offer(TowerPointController Spot, int Price, string Button);
}

/// <summary>Calls the first wave, then does nothing.</summary>
public sealed class IdleBot(int seed) : Bot(seed)
{
    public override void Move() => CallFirstWave();
}
