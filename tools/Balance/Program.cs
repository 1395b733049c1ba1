using System.Diagnostics;

namespace Lampway.Balance;

/// <summary>Has bots play many battles side by side, and prints how they went.</summary>
static class Program
{
    const int UsualBattles = 40;

    /// <summary>In the order of their type.</summary>
    static readonly string[] Difficulties = ["normal", "nightmare", "hell"];

    /// <summary>What compares many battles on one map: so many for each entry, with the named heroes or, if there are none, with all.</summary>
    static readonly Dictionary<string, Action<int, int, HeroType[]>> Contests = new()
    {
        [Contest.Word] = (map, battles, _) => Contest.Hold(map, battles),
        [HeroContest.Word] = HeroContest.Hold,
        [Pairs.Word] = Pairs.Hold,
        [BossContest.Word] = BossContest.Hold,
    };

    static int Main(string[] words)
    {
        var playable = Trial.PlayableMaps();
        var maps = playable.FindAll(map => words.Contains($"map_{map}"));
        var heroes = Chosen(word => Enum.GetNames<HeroType>().Contains(word, StringComparer.OrdinalIgnoreCase) ? Enum.Parse<HeroType>(word, ignoreCase: true) : (HeroType?)null);
        var battles = Chosen(word => int.TryParse(word, out var count) && count > 0 ? count : (int?)null);
        var difficulties = Chosen(word => Array.IndexOf(Difficulties, word) is >= 0 and var index ? (DifficultyType)index : (DifficultyType?)null);
        var ways = Array.FindAll(words, Bot.Ways.ContainsKey);
        var contests = Array.FindAll(words, Contests.ContainsKey);
        if (maps.Count + heroes.Length + battles.Length + difficulties.Length + ways.Length + contests.Length < words.Length || (contests.Length > 0 && difficulties.Length > 0))
        {
            Console.Error.WriteLine($"Name any of: maps (map_{playable[0]} to map_{playable[^1]}), ways of playing ({string.Join(", ", Bot.Ways.Keys)}), heroes (lucius), a difficulty ({string.Join(", ", Difficulties)}), and the number of battles for each row. Or, on normal, one of: {string.Join(", ", Contests.Keys)}.");
            return 2;
        }

        // All are queued at once, so that no core waits for the last battle of a row.
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
        foreach (var contest in contests)
        {
            foreach (var map in maps is [] ? playable[^1..] : maps)
                Contests[contest](map, battles.LastOrDefault(UsualBattles), heroes);
        }
        if (contests.Length > 0)
            return 0;

        var rows = from map in maps is [] ? playable : maps
                   from way in ways is [] ? Bot.Ways.Keys : (IEnumerable<string>)ways
                   select (map, way, Battles: Enumerable.Range(0, battles.LastOrDefault(UsualBattles)).Select(seed => Task.Run(() => Play(map, way, seed, heroes, difficulties.LastOrDefault()))).ToList());

        Console.WriteLine("map  way       lost     *    **   ***   lives (most of them)  alarms  gold left  minutes (most)  times as fast");
        var faults = 0;
        foreach (var (map, way, row) in rows.ToList())
            faults += Print(map, way, Task.WhenAll(row).Result);
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults == 0 ? 0 : 1;

        T[] Chosen<T>(Func<string, T?> read) where T : struct => [.. words.Select(read).OfType<T>()];
    }

    static (Outcome Outcome, double Speed) Play(int map, string way, int seed, HeroType[] heroes, DifficultyType difficulty)
    {
        using var trial = new Trial(map, Bot.Ways[way](seed), seed, heroes is [] ? null : heroes, difficulty);
        var watch = Stopwatch.StartNew();
        var outcome = trial.Play();
        return (outcome, outcome.Seconds / watch.Elapsed.TotalSeconds);
    }

    /// <summary>Answers with the number of battles that went wrong.</summary>
    static int Print(int map, string way, (Outcome Outcome, double Speed)[] played)
    {
        var all = Array.ConvertAll(played, it => it.Outcome);
        var usualLives = all.Select(it => it.Lives).Order().ToArray()[(all.Length / 6)..^(all.Length / 6)];
        Console.WriteLine($"{map,3}  {way,-8}{string.Concat(Enumerable.Range(0, 4).Select(stars => $"{all.Count(it => it.Stars == stars),6}"))}"
            + $"{all.Average(it => it.Lives),8:0.0}{$"({usualLives[0]} to {usualLives[^1]})",15}{all.Average(it => it.Alarms),8:0.0}{all.Average(it => it.Gold),11:0}   {all.Average(it => it.Seconds) / 60,9:0.0} ({all.Max(it => it.Seconds) / 60,4:0.0})"
            + $"{played.Select(it => it.Speed).Order().ElementAt(played.Length / 2),15:0}");

        var faulty = all.Index().Where(it => it.Item is not { Stars: not null, Errors: "" }).ToList();
        foreach (var (seed, outcome) in faulty.DistinctBy(it => it.Item.Errors))
            Console.WriteLine($"     seed {seed}: {(outcome.Errors != "" ? outcome.Errors : $"it stood in wave {outcome.Wave} and didn't end")}");
        return faulty.Count;
    }
}
