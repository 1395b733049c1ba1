namespace Lampway.Balance;

/// <summary>
/// Has several players come down the whole road, and prints what they own when they first come to each map, how that battle goes, and how often
/// they lose before they win; beside it, what <see cref="UsualPlayer"/> has there.
/// </summary>
static class WholeLife
{
    public const string Word = "life";

    public const int UsualLives = 4;

    /// <summary>The regular ones win two new maps a day. Who wins only one is the strongest who can come; who never looks back, the weakest.</summary>
    static readonly (string Name, string Way, int MapsADay)[] Players =
        [("sensible", "sensible", 2), ("learner", "learner", 2), ("patient", "sensible", 1), ("hasty", "learner", int.MaxValue)];

    /// <param name="last">With its last map they end.</param>
    /// <param name="names">Of the players. If there are none, all.</param>
    public static void Play(DifficultyType last, int lives, string[] names)
    {
        var begun = (from player in Players
                     where names is [] || names.Contains(player.Name)
                     select (player.Name, Lives: Enumerable.Range(0, lives).Select(seed => Task.Run(() => Live(player.Way, seed, player.MapsADay, last))).ToList())).ToList();
        var arrivals = (from player in begun from life in player.Lives from arrival in life.Result.Arrivals select (player.Name, Arrival: arrival)).ToList();

        Console.WriteLine($"{"",14}  day  lost  flames  alarms  {Possessions.Head}");
        foreach (var there in arrivals.GroupBy(it => (it.Arrival.Difficulty, it.Arrival.Map)).OrderBy(it => it.Key))
        {
            Console.WriteLine($"map {there.Key.Map} {there.Key.Difficulty.ToString().ToLowerInvariant()}");
            Console.WriteLine($"    {"as reckoned",-36}{Possessions.Usual(there.Key.Map, there.Key.Difficulty)}");
            foreach (var player in there.GroupBy(it => it.Name, it => it.Arrival))
            {
                Console.WriteLine($"    {player.Key,-10}{player.Average(it => it.Day),5:0.0}{player.Average(it => it.Defeats),6:0.0}"
                    + $"{player.Average(it => it.First.Lives),8:0.0}{player.Average(it => it.First.Alarms),8:0.0}{Possessions.Mean([.. player.Select(it => it.Has)])}");
            }
        }

        Console.WriteLine("gems a day beside battles");
        foreach (var (name, all) in begun)
        {
            var days = all.Sum(life => life.Result.Life.Days);
            var sources = all.SelectMany(life => life.Result.Life.Income).GroupBy(it => it.Key, it => it.Value);
            Console.WriteLine($"    {name,-10}{string.Join("  ", sources.Select(source => $"{source.Key} {(double)source.Sum() / days:0.0}"))}");
        }
    }

    static (Life Life, List<Arrival> Arrivals) Live(string way, int seed, int mapsADay, DifficultyType last)
    {
        var life = new Life(way, seed, mapsADay);
        return (life, life.Play(last));
    }
}
