using System.Diagnostics;

namespace Lampway.Balance;

/// <summary>Plays maps with several kinds of bots, and prints a line of results for each map and bot.</summary>
static class Battles
{
    public const int Usual = 40;

    /// <summary>Returns the number of battles that had errors or didn't end.</summary>
    public static int Play(List<Battleground> grounds, List<DifficultyType> difficulties, List<string> ways, int battles, List<HeroType> heroes)
    {
        var rows = from ground in grounds
                   from difficulty in ground.Difficulties.Count == 1 ? ground.Difficulties : difficulties is [] ? [DifficultyType.NORMAL] : difficulties
                   from way in ways is [] ? Bot.Ways.Keys : ways
                   select (ground, way, Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(ground, difficulty, way, seed, heroes))).ToList());

        Console.WriteLine("Late is the last third of the waves. An alarm means that enemies came close to the gate.\n"
            + "map              way       lost     *    **   ***  flames (most of them)  lost late  alarms  late in  gold left  minutes (most)  times as fast");
        var faults = 0;
        foreach (var (ground, way, row) in rows.ToList())
            faults += Print(ground, way, Task.WhenAll(row).Result);
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static (Outcome Outcome, double Speed) Play(Battleground ground, DifficultyType difficulty, string way, int seed, List<HeroType> heroes)
    {
        using var trial = new Trial(ground, difficulty, Bot.Ways[way](seed), seed, heroes is [] ? null : [.. heroes]);
        var watch = Stopwatch.StartNew();
        var outcome = trial.Play();
        return (outcome, outcome.Seconds / watch.Elapsed.TotalSeconds);
    }

    /// <summary>Prints the line for one kind of bot. Returns the number of battles that had errors or didn't end.</summary>
    static int Print(Battleground ground, string way, (Outcome Outcome, double Speed)[] played)
    {
        var all = Array.ConvertAll(played, it => it.Outcome);
        var usualLives = all.Select(it => it.Lives).Order().ToArray()[(all.Length / 6)..^(all.Length / 6)];
        Console.WriteLine($"{ground,-16} {way,-8}{string.Concat(Enumerable.Range(0, 4).Select(stars => $"{all.Count(it => it.Stars == stars),6}"))}"
            + $"{all.Average(it => it.Lives),8:0.0}{$"({usualLives[0]} to {usualLives[^1]})",15}{all.ShareOfLateLosses(),9:0 %}{all.Average(it => it.Alarms),10:0.0}{all.ShareWithLateAlarms(),9:0 %}{all.Average(it => it.Gold),11:0}   {all.Average(it => it.Seconds) / 60,9:0.0} ({all.Max(it => it.Seconds) / 60,4:0.0})"
            + $"{played.Select(it => it.Speed).Order().ElementAt(played.Length / 2),15:0}");
        return PrintFaults(all);
    }

    /// <summary>Returns the number of battles that had errors or didn't end. Prints what went wrong in each, but the same only once.</summary>
    public static int PrintFaults(IReadOnlyList<Outcome> played)
    {
        var faulty = played.Index().Where(it => it.Item is not { Stars: not null, Errors: "" }).ToList();
        foreach (var (seed, outcome) in faulty.DistinctBy(it => it.Item.Errors))
            Console.WriteLine($"     seed {seed}: {(outcome.Errors != "" ? outcome.Errors : $"it stood in wave {outcome.Wave} and didn't end")}");
        return faulty.Count;
    }
}
