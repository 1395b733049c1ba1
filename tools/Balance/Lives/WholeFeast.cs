namespace Lampway.Balance;

/// <summary>
/// Simulates players of several kinds during whole feasts. Prints what they earn of the currency and when they can buy prizes, for one of them day by
/// day, and then the promises that a feast breaks.
/// </summary>
static class WholeFeast
{
    /// <summary>How many players of each kind are simulated.</summary>
    public const int UsualLives = 4;

    /// <summary>How much of a feast's currency a regular player should earn: enough for two prizes, but never for all.</summary>
    const int LeastEarned = 2200, MostEarned = 3100;

    const string Regular = "regular";
    const int MapOfNewcomers = 2, MapOfRegulars = 10, MapOfVeterans = 20;

    static readonly List<string> UsualWays = ["learner", "sensible"];

    public static ImmutableArray<string> Names { get; } = [.. FeastKind.All.Select(feast => feast.Name)];

    /// <summary>Returns the number of broken promises.</summary>
    /// <param name="names">Names of feasts, and of ways of playing, which players use in turn. Without any, all feasts and the usual ways.</param>
    public static int Play(int lives, List<string> names)
    {
        var named = FeastKind.All.Where(feast => names.Contains(feast.Name)).ToList();
        var ways = names.FindAll(Bot.Ways.ContainsKey);
        var begun = (from run in (named is [] ? [.. FeastKind.All] : named).Select(FeastRun.NextOf).ToList()
                     from visitor in Visitors
                     select (run, visitor, Lives: Enumerable.Range(0, lives).Select(seed => Task.Run(() => Live(run, visitor, ways is [] ? UsualWays : ways, seed))).ToList())).ToList();

        List<string> complaints = [];
        foreach (var feast in begun.GroupBy(it => it.run))
        {
            Console.WriteLine($"{feast.Key.Title}: {feast.Key.Days} days. A regular player who wants its hero:");
            Print(feast.First().Lives[0].Result);
            Console.WriteLine($"    {"",-18}earned (least to most)  battles there, minutes a day  hero by day  or outfit  two prizes");
            foreach (var (run, visitor, all) in feast)
            {
                var fare = new Fare(Task.WhenAll(all).Result);
                Console.WriteLine($"    {$"{visitor.Name}, map {visitor.Map}",-18}{fare}");
                complaints.AddRange(ComplaintsOf(visitor, fare).Select(complaint => $"{run.Title}: {complaint}"));
            }
        }

        Console.WriteLine(complaints is [] ? "All promises are kept." : $"Promises that aren't kept:\n{string.Join('\n', complaints)}");
        return complaints.Count;
    }

    /// <summary>The kinds of players. The regular one comes first.</summary>
    static readonly ImmutableArray<Visitor> Visitors =
    [
        new(Regular, MapOfRegulars),
        new("hurried", MapOfRegulars, Sittings: 1, MostBattles: Life.BattlesASitting),
        new("newcomer", MapOfNewcomers),
        new("veteran", MapOfVeterans),
    ];

    /// <summary>Simulates one player. The seed decides the way of playing, and whether the player saves for the hero first: every other one does.</summary>
    static FeastLife Live(FeastRun run, Visitor visitor, List<string> ways, int seed)
    {
        var (round, way) = Math.DivRem(seed, ways.Count);
        var life = new FeastLife(run, visitor, ways[way], seed, wantsHero: round % 2 == 0);
        life.Play();
        return life;
    }

    static void Print(FeastLife life)
    {
        var sources = life.Days.SelectMany(day => day.Income).Where(it => it.Value > 0).Select(it => it.Key).Distinct().ToList();
        Console.WriteLine($"    day  won   {string.Concat(sources.Select(source => $"{source,14}"))}{"so far",10}  buys");
        var earned = 0;
        foreach (var (before, day) in life.Days.Index())
        {
            earned += day.Earned;
            Console.WriteLine($"    {before + 1,3}  {(day.Battles == 0 ? "away" : $"{day.Victories} of {day.Battles}"),-6}"
                + $"{string.Concat(sources.Select(source => $"{day.Income.GetValueOrDefault(source),14}"))}{earned,10}  {string.Join(", ", day.Bought)}");
        }
    }

    static IEnumerable<string> ComplaintsOf(Visitor visitor, Fare fare)
    {
        if (visitor.Name == Regular && fare.Earned is < LeastEarned or > MostEarned)
            yield return $"a regular player earns {fare.Earned:0}, not {LeastEarned} to {MostEarned}";
        if (!fare.AllHavePrizes)
            yield return $"not every {visitor.Name} player ends with a prize";
    }

    /// <summary>The results of one kind of player.</summary>
    sealed class Fare(FeastLife[] all)
    {
        public double Earned { get; } = all.Average(life => life.Earned);

        public bool AllHavePrizes { get; } = all.All(life => life.DayOf(prizes: 1) != null);

        public override string ToString()
        {
            var days = all.SelectMany(life => life.Days).Where(day => day.Battles > 0).ToList();
            return $"{Earned,6:0} {$"({all.Min(life => life.Earned)} to {all.Max(life => life.Earned)})",-17}{days.Average(day => day.Battles),14:0.0}{days.Average(day => day.Minutes),14:0}"
                + $"{LastDay(wantsHero: true),13}{LastDay(wantsHero: false),11}{$"{all.Count(life => life.DayOf(prizes: 2) != null)} of {all.Length}",12}";
        }

        /// <summary>Returns the day by which each of these players has a prize, or "never" if one gets none.</summary>
        /// <param name="wantsHero">True for the players who save for the hero first, false for those who save for the outfit.</param>
        string LastDay(bool wantsHero)
        {
            var days = all.Where(life => life.WantsHero == wantsHero).Select(life => life.DayOf(prizes: 1)).ToList();
            return days.Contains(null) ? "never" : $"{days.Max()}";
        }
    }
}
