namespace Lampway.Balance;

/// <summary>
/// Plays campaign maps with one family of towers, with each pair and with all, and prints how many flames and stars each mix keeps. Then it reports what
/// makes choices pointless: a family that wins alone, one that nobody needs, and gold that needn't be spent.
/// </summary>
static class Mixes
{
    public const int UsualBattles = 10;

    /// <summary>How many further battles check whether a family is enough alone, or was only lucky.</summary>
    const int Proof = 20;

    /// <summary>From this map on, one family must not be enough. Some earlier maps don't offer all of them.</summary>
    const int FirstMap = 6;

    /// <summary>A family of towers is needed on a map if learners lose this many more flames with the best pair of families that lacks it.</summary>
    const float Missed = 2;

    /// <summary>Learners play this many times as many battles with each pair of families: in a few, chance alone can make a difference of two flames.</summary>
    const int MoreForPairs = 3;

    /// <summary>Each family should be needed on at least and at most this many maps.</summary>
    const int FewestMapsMissed = 4, MostMapsMissed = 9;

    /// <summary>How many more flames a player who saves gold should lose, on average.</summary>
    const float ThriftCosts = 3.5f;

    /// <summary>On how many maps saving gold may cost no flames.</summary>
    const int MapsOfThrift = 2;

    static readonly TowerType[] Families = [TowerType.Archer, TowerType.Barrack, TowerType.Mage, TowerType.Golem];

    static readonly ImmutableArray<TowerType>[] Singles = [.. from family in Families select ImmutableArray.Create(family)];
    static readonly ImmutableArray<TowerType>[] Pairs = [.. from one in Families from other in Families where one < other select ImmutableArray.Create(one, other)];
    static readonly ImmutableArray<TowerType>[] All = [SensibleBot.UsualMix, .. Singles, .. Pairs];

    static readonly Dictionary<string, Func<int, ImmutableArray<TowerType>, Bot>> Ways = new()
    {
        ["sensible"] = (seed, mix) => new SensibleBot(seed) { Mix = mix },
        ["learner"] = (seed, mix) => new LearnerBot(seed) { Mix = mix },
        ["thrifty"] = (seed, mix) => new ThriftyBot(seed) { Mix = mix },
    };

    /// <summary>Returns the number of battles that had errors or didn't end, or 1 if none of the maps can be used.</summary>
    public static int Play(List<Battleground> grounds, int battles)
    {
        var maps = grounds.FindAll(ground => ground.Mode == GameMode.CAMPAIGN && ground.MapId >= FirstMap);
        if (maps is [])
        {
            Console.Error.WriteLine($"Nothing is played: mixes of towers are only compared on the campaign's maps from map_{FirstMap} on.");
            return 1;
        }

        var rows = maps.ConvertAll(map => (Map: map, Ways: Ways.ToDictionary(way => way.Key, way => All.Select(mix =>
            Begin(map, way.Value, mix, way.Key == "learner" && mix.Length == 2 ? battles * MoreForPairs : battles)).ToList())));

        Console.WriteLine($"{"flames and stars",-18}{string.Concat(All.Select(mix => $"{NameOf(mix),10}"))}");
        var faults = 0;
        var played = rows.ConvertAll(row =>
        {
            var ways = row.Ways.ToDictionary(way => way.Key, way => way.Value.ConvertAll(begun => Task.WhenAll(begun).Result));
            foreach (var (way, mixes) in ways)
            {
                Console.WriteLine($"{row.Map,-7} {way,-10}{string.Concat(mixes.Select(all => $"{Flames(all),6:0.0} {Stars(all):0.0}"))}");
                faults += mixes.Sum(Battles.PrintFaults);
            }
            var fare = new Fare(row.Map, ways["sensible"], ways["learner"], ways["thrifty"]);
            Console.WriteLine($"{row.Map,-7} needs {(Families.Where(fare.Misses).Select(NameOf).ToList() is { Count: > 0 } missed ? string.Join(" and ", missed) : "nobody")}; thrift costs {fare.CostOfThrift:0.0} flames");
            return fare;
        });

        var complaints = played.SelectMany(AloneEnough).Concat(played.Count > MostMapsMissed ? ComplaintsOf(played) : []).ToList();
        Console.WriteLine(complaints is [] ? "All is within its bounds." : $"Outside their bounds:\n{string.Join('\n', complaints)}");
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static List<Task<Outcome>> Begin(Battleground map, Func<int, ImmutableArray<TowerType>, Bot> way, ImmutableArray<TowerType> mix, int battles, int first = 0) =>
        [.. Enumerable.Range(first, battles).Select(seed => Task.Run(() =>
        {
            using var trial = new Trial(map, DifficultyType.NORMAL, way(seed, mix), seed);
            return trial.Play();
        }))];

    static IEnumerable<string> AloneEnough(Fare fare) =>
        from mix in Singles
        let few = fare.Learner[IndexOf(mix)]
        where IsEnough(few)
        let all = (Outcome[])[.. few, .. Task.WhenAll(Begin(fare.Map, Ways["learner"], mix, Proof, first: few.Length)).Result]
        where IsEnough(all)
        select $"{fare.Map}: {NameOf(mix)} alone win learners three stars in {all.Count(it => it.Stars == 3)} of {all.Length} battles";

    static bool IsEnough(Outcome[] all) => 2 * all.Count(it => it.Stars == 3) >= all.Length;

    /// <summary>Reports faults that only show when all maps are compared.</summary>
    static IEnumerable<string> ComplaintsOf(List<Fare> played)
    {
        foreach (var family in Families)
        {
            if (played.Count(fare => fare.Misses(family)) is var maps and (< FewestMapsMissed or > MostMapsMissed))
                yield return $"{NameOf(family)} are needed on {maps} maps, not on {FewestMapsMissed} to {MostMapsMissed}";
        }

        if (played.Average(fare => fare.CostOfThrift) is var cost and < ThriftCosts)
            yield return $"thrift costs only {cost:0.0} flames, not {ThriftCosts}";
        if (played.Count(fare => fare.CostOfThrift <= 0) is var free and > MapsOfThrift)
            yield return $"thrift costs nothing on {free} maps";
    }

    static int IndexOf(ImmutableArray<TowerType> mix) => Array.IndexOf(All, mix);

    static double Flames(Outcome[] all) => all.Average(it => it.Lives);

    static double Stars(Outcome[] all) => all.Average(it => it.Stars ?? 0);

    static string NameOf(ImmutableArray<TowerType> mix) => mix switch
    {
        [var family] => NameOf(family),
        [var one, var other] => $"{NameOf(one)[..2]}+{NameOf(other)[..2]}",
        _ => "all",
    };

    static string NameOf(TowerType family) => family switch
    {
        TowerType.Archer => "archers",
        TowerType.Barrack => "guards",
        TowerType.Mage => "mages",
        _ => "golems",
    };

    /// <summary>The results of each mix on one map, in the order of <see cref="All"/>.</summary>
    sealed record Fare(Battleground Map, IReadOnlyList<Outcome[]> Sensible, IReadOnlyList<Outcome[]> Learner, IReadOnlyList<Outcome[]> Thrifty)
    {
        /// <summary>How many flames saving gold costs, with the pair of families that serves a saving player best.</summary>
        public double CostOfThrift
        {
            get
            {
                var best = Pairs.Select(IndexOf).MaxBy(pair => Flames(Thrifty[pair]));
                return Flames(Sensible[best]) - Flames(Thrifty[best]);
            }
        }

        /// <summary>True if learners lose clearly more flames without that family.</summary>
        public bool Misses(TowerType family) => Pairs.Max(FlamesOf) - Pairs.Where(pair => !pair.Contains(family)).Max(FlamesOf) >= Missed;

        double FlamesOf(ImmutableArray<TowerType> pair) => Flames(Learner[IndexOf(pair)]);
    }
}
