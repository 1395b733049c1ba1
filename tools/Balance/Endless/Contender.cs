namespace Lampway.Balance;

/// <summary>A simulated player who takes part in the tournament.</summary>
sealed record Contender(string Name, Func<int, Bot> Bot)
{
    public const int LastMap = 20;

    const string Families = "archers guards mages golems";

    /// <summary>From this map of the campaign on, each team has a third hero, because players usually own three by then.</summary>
    const int FirstMapOfThree = 8;

    /// <summary>How many specialisations of each tower family a regular player can build. The third must be unlocked with stars from hell.</summary>
    const int Branches = 2;

    /// <summary>The heroes that the player brings. Null for the strongest team.</summary>
    public HeroType[]? Heroes { get; init; }

    /// <summary>True if the player owns what is usual on the last map on hell. Others own what is usual when players first come to a map.</summary>
    public bool IsVeteran { get; init; }

    /// <summary>Players from the weakest to the strongest, and then two who own far more than is usual.</summary>
    public static ImmutableArray<Contender> Strengths { get; } =
    [
        .. from way in (string[])["careless", "learner", "sensible", "master"] select new Contender(way, Lampway.Balance.Bot.Ways[way]),
        new("veteran", seed => new SensibleBot(seed)) { IsVeteran = true },
        new("champion", seed => new MasterBot(seed)) { IsVeteran = true },
    ];

    /// <summary>Players who play sensibly except for one trick, which may earn more than it should.</summary>
    public static ImmutableArray<Contender> Schemers { get; } =
    [
        .. from family in Enum.GetValues<TowerType>().Take(4)
           from branch in Enumerable.Range(0, Branches)
           select new Contender($"only {NameOf(family)} {branch + 1}", seed => new SensibleBot(seed) { Mix = [family], Branch = branch }),
        .. from one in Enum.GetValues<TowerType>().Take(4)
           from other in Enum.GetValues<TowerType>().Take(4)
           where one < other
           select new Contender($"{NameOf(one)} and {NameOf(other)}", seed => new SensibleBot(seed) { Mix = [one, other] }),
        new("calls at once", seed => new SensibleBot(seed) { Nerve = Nerve.Rash }),
        new("saves gold", seed => new ThriftyBot(seed)),
        new("raises first", seed => new SensibleBot(seed) { UpgradeWorth = 1.5f }),
        new("builds cheaply", seed => new GarrisonBot(seed)),
        new("heroes at the lamp", seed => new GatekeeperBot(seed)),
        new("no heroes", seed => new SensibleBot(seed)) { Heroes = [] },
    ];

    /// <summary>A learner who calls waves early, which should pay only for strong players.</summary>
    public static Contender Daredevil { get; } = new("bold learner", seed => new LearnerBot(seed) { Nerve = Nerve.Bold });

    /// <summary>Returns a player for each pair of heroes, with a third hero on maps where three are usual.</summary>
    public static List<Contender> Teams(Battleground ground)
    {
        var heroes = Trial.PlayableHeroes();
        return Pairs.Of([]).ConvertAll(pair => new Contender($"{pair[0]} and {pair[1]}", seed => new SensibleBot(seed))
        {
            Heroes = UsualPlayer.PlaceOnRoad(ground, ground.Difficulties[0]) < FirstMapOfThree ? pair : [.. pair, heroes.Find(hero => !pair.Contains(hero))],
        });
    }

    static string NameOf(TowerType family) => Families.Split(' ')[(int)family];
}
