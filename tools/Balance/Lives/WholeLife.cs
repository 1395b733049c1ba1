namespace Lampway.Balance;

/// <summary>
/// Simulates several players through the whole campaign. Prints what they own when they first come to each map, how that battle goes, and how often they
/// lose before they win, next to what <see cref="UsualPlayer"/> owns there.
/// </summary>
static class WholeLife
{
    public const int UsualLives = 4;

    /// <summary>When the first career begins, counted from <see cref="BlindHost.FirstMoment"/>: in February, long before the next feast.</summary>
    static readonly TimeSpan FirstMorning = TimeSpan.FromDays(30) + TimeSpan.FromHours(20);
    static readonly TimeSpan DaysOfYear = TimeSpan.FromDays(365);

    /// <summary>
    /// The kinds of players. Regular ones win at most two new maps a day. The "patient" one wins only one, and so comes to each map stronger; the
    /// "hasty" one, who has no such limit, weaker. The last two never watch a video.
    /// </summary>
    static readonly ImmutableArray<Traveller> Players =
    [
        new("sensible", "sensible", 2), new("learner", "learner", 2), new("patient", "sensible", 1), new("hasty", "learner", int.MaxValue),
        new("unsponsored", "sensible", 2) { MinutesADay = 60, WatchesVideos = false },
        new("unaided", "learner", 2) { MinutesADay = 60, WatchesVideos = false },
    ];

    public static ImmutableArray<string> Names { get; } = [.. Players.Select(player => player.Name)];

    /// <summary>Returns the number of broken promises.</summary>
    /// <param name="last">The difficulty whose last map ends a career.</param>
    /// <param name="names">Names of the players to simulate. Without any, all.</param>
    public static int Play(DifficultyType last, int lives, List<string> names)
    {
        var begun = (from player in Players
                     where names is [] || names.Contains(player.Name)
                     select (player, Lives: Enumerable.Range(0, lives).Select(seed => Task.Run(() => Live(player, seed, lives, last))).ToList())).ToList();
        var played = begun.ConvertAll(it => new Travels(it.player, Task.WhenAll(it.Lives).Result));

        PrintArrivals(played);
        PrintIncome(played);
        var promised = played.FindAll(it => !it.Player.WatchesVideos);
        if (promised is [])
            return 0;

        Console.WriteLine($"{promised[0].Player.Name}, day by day\n{LifeDay.Head}\n{string.Join('\n', promised[0].Lives[0].Days)}");
        var complaints = (from travels in promised
                          from life in travels.Lives
                          from complaint in Promises.BrokenIn(life, last)
                          select $"{travels.Player.Name}: {complaint}").ToList();
        Console.WriteLine(complaints is [] ? "All promises are kept." : $"Promises that aren't kept:\n{string.Join('\n', complaints)}");
        return complaints.Count;
    }

    /// <summary>Simulates one career. Each begins at another time of the year, and so meets other feasts.</summary>
    static Life Live(Traveller player, int seed, int lives, DifficultyType last)
    {
        var life = new Life(player.Way, seed, player.MapsADay)
        {
            Birth = FirstMorning + DaysOfYear * seed / lives,
            MinutesADay = player.MinutesADay,
            Errands = new(player.WatchesVideos),
            Pastimes = [.. FeastKind.All.Select(feast => new FeastVisits(feast, wantsHero: true)), new TopazVisit(), new TournamentNight()],
        };
        life.Play(last);
        return life;
    }

    static void PrintArrivals(List<Travels> played)
    {
        Console.WriteLine($"{"",16}  day  lost  flames  alarms  {Possessions.Head}");
        var arrivals = from travels in played from life in travels.Lives from arrival in life.Arrivals select (travels.Player.Name, Arrival: arrival);
        foreach (var there in arrivals.GroupBy(it => (it.Arrival.Difficulty, it.Arrival.Map)).OrderBy(it => it.Key))
        {
            Console.WriteLine($"map {there.Key.Map} {there.Key.Difficulty.ToString().ToLowerInvariant()}");
            Console.WriteLine($"    {"usual player",-38}{Possessions.Usual(there.Key.Map, there.Key.Difficulty)}");
            foreach (var player in there.GroupBy(it => it.Name, it => it.Arrival))
            {
                Console.WriteLine($"    {player.Key,-12}{player.Average(it => it.Day),5:0.0}{player.Average(it => it.Defeats),6:0.0}"
                    + $"{player.Average(it => it.First.Lives),8:0.0}{player.Average(it => it.First.Alarms),8:0.0}{Possessions.Mean([.. player.Select(it => it.Has)])}");
            }
        }
    }

    static void PrintIncome(List<Travels> played)
    {
        Console.WriteLine("gems a day, besides those from the campaign's battles");
        foreach (var (player, lives) in played)
        {
            var days = lives.Sum(life => life.Days.Count);
            var sources = lives.SelectMany(life => life.Errands.Income).GroupBy(it => it.Key, it => it.Value);
            Console.WriteLine($"    {player.Name,-12}{string.Join("  ", sources.Select(source => $"{source.Key} {(double)source.Sum() / days:0.0}"))}");
        }
    }

    /// <summary>A kind of player.</summary>
    /// <param name="Way">The name of the way of fighting, in <see cref="Bot.Ways"/>.</param>
    /// <param name="MapsADay">The most new maps that the player wins in a day.</param>
    sealed record Traveller(string Name, string Way, int MapsADay)
    {
        public int MinutesADay { get; init; }

        /// <summary>False for players who never watch a video. The game promises that they can win everything too.</summary>
        public bool WatchesVideos { get; init; } = true;
    }

    sealed record Travels(Traveller Player, Life[] Lives);
}
