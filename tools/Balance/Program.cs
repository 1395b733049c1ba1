using System.Diagnostics;

namespace Lampway.Balance;

/// <summary>Has bots play many battles side by side, and prints how they went.</summary>
static class Program
{
    const int UsualBattles = 40;

    /// <summary>In the order of their type.</summary>
    static readonly string[] Difficulties = ["normal", "nightmare", "hell"];

    /// <summary>What compares many battles on one map of the campaign: so many for each entry, with the named heroes or, if there are none, with all.</summary>
    static readonly Dictionary<string, Action<int, int, HeroType[]>> Contests = new()
    {
        [Contest.Word] = (map, battles, _) => Contest.Hold(map, battles),
        [HeroContest.Word] = HeroContest.Hold,
        [Pairs.Word] = Pairs.Hold,
        [BossContest.Word] = BossContest.Hold,
    };

    /// <summary>What plays everything there is, or a whole life.</summary>
    static readonly string[] Wholes = [WholeRoad.Word, Mixes.Word, WholeLife.Word, WholeFeast.Word, WholeTournament.Word, HeroTrials.Word, Evening.Word];

    static int Main(string[] words)
    {
        if (words is [Handover.Word, var lived, var folder] && int.TryParse(lived, out var days))
        {
            Handover.Leave(days, folder);
            return 0;
        }

        var all = Trial.Battlegrounds();
        var grounds = all.FindAll(ground => words.Contains(ground.Name));
        var heroes = Chosen(word => Enum.GetNames<HeroType>().Contains(word, StringComparer.OrdinalIgnoreCase) ? Enum.Parse<HeroType>(word, ignoreCase: true) : (HeroType?)null);
        var battles = Chosen(word => int.TryParse(word, out var count) && count > 0 ? count : (int?)null);
        var difficulties = Chosen(word => Array.IndexOf(Difficulties, word) is >= 0 and var index ? (DifficultyType)index : (DifficultyType?)null);
        var contests = Array.FindAll(words, Contests.ContainsKey);
        var wholes = Array.FindAll(words, Wholes.Contains);
        var ways = Array.FindAll(words, wholes.Contains(WholeLife.Word) ? WholeLife.Knows : Bot.Ways.ContainsKey);
        var feasts = FeastKind.All.Where(feast => wholes.Contains(WholeFeast.Word) && words.Contains(feast.Name)).ToList();
        var known = grounds.Count + heroes.Length + battles.Length + difficulties.Length + ways.Length + contests.Length + feasts.Count + wholes.Length;
        if (known < words.Length || (contests.Length > 0 && (difficulties.Length > 0 || grounds.Exists(ground => ground.Mode != GameMode.CAMPAIGN))))
        {
            Console.Error.WriteLine($"Name any of: battlegrounds ({string.Join(", ", all)}), ways of playing ({string.Join(", ", Bot.Ways.Keys)}), heroes (lucius), difficulties ({string.Join(", ", Difficulties)}), and the number of battles for each row. "
                + $"'{WholeRoad.Word}' plays every battleground on every difficulty, '{Mixes.Word}' the campaign with one family of towers, two and all, '{WholeLife.Word}' one profile from the prologue to the end of a difficulty, '{WholeTournament.Word}' the endless maps with players of all strengths and all tricks, '{HeroTrials.Word}' each hero's trial, '{Evening.Word}' the campaign, to count how often each sound is heard, '{WholeFeast.Word}' the feasts ({string.Join(", ", FeastKind.All.Select(feast => feast.Name))}) day by day. On the campaign's maps, on normal, there are also: {string.Join(", ", Contests.Keys)}.");
            return 2;
        }

        // All are queued at once, so that no core waits for the last battle of a row.
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
        if (wholes.Contains(WholeRoad.Word))
            return WholeRoad.Play(grounds is [] ? all : grounds, difficulties, battles.LastOrDefault(WholeRoad.UsualBattles)) == 0 ? 0 : 1;

        if (wholes.Contains(Mixes.Word))
            return Mixes.Play(grounds is [] ? all : grounds, battles.LastOrDefault(Mixes.UsualBattles)) == 0 ? 0 : 1;

        if (wholes.Contains(WholeTournament.Word))
            return WholeTournament.Play((grounds is [] ? all : grounds).FindAll(ground => ground.Mode == GameMode.TOURNAMENT), battles.LastOrDefault(WholeTournament.UsualBattles), ways) == 0 ? 0 : 1;

        if (wholes.Contains(HeroTrials.Word))
            return HeroTrials.Play(battles.LastOrDefault(HeroTrials.UsualBattles)) == 0 ? 0 : 1;

        if (wholes.Contains(Evening.Word))
            return Evening.Play((grounds is [] ? all : grounds).FindAll(ground => ground.Mode == GameMode.CAMPAIGN)) == 0 ? 0 : 1;

        if (wholes.Contains(WholeLife.Word))
            return WholeLife.Play(difficulties.Append(DifficultyType.NORMAL).Max(), battles.LastOrDefault(WholeLife.UsualLives), ways) == 0 ? 0 : 1;

        if (wholes.Contains(WholeFeast.Word))
            return WholeFeast.Play(feasts is [] ? FeastKind.All : feasts, battles.LastOrDefault(WholeFeast.UsualLives), ways) == 0 ? 0 : 1;

        foreach (var contest in contests)
        {
            foreach (var ground in grounds is [] ? all.FindAll(it => it.Mode == GameMode.CAMPAIGN)[^1..] : grounds)
                Contests[contest](ground.MapId, battles.LastOrDefault(UsualBattles), heroes);
        }
        if (contests.Length > 0)
            return 0;

        var rows = from ground in grounds is [] ? all : grounds
                   from difficulty in ground.Difficulties.Count == 1 ? ground.Difficulties : difficulties is [] ? [DifficultyType.NORMAL] : difficulties
                   from way in ways is [] ? Bot.Ways.Keys : (IEnumerable<string>)ways
                   select (ground, way, Battles: Enumerable.Range(0, battles.LastOrDefault(UsualBattles)).Select(seed => Task.Run(() => Play(ground, difficulty, way, seed, heroes))).ToList());

        Console.WriteLine("ground           way       lost     *    **   ***   lives (most of them)  lost late  alarms  late in  gold left  minutes (most)  times as fast");
        var faults = 0;
        foreach (var (ground, way, row) in rows.ToList())
            faults += Print(ground, way, Task.WhenAll(row).Result);
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults == 0 ? 0 : 1;

        T[] Chosen<T>(Func<string, T?> read) where T : struct => [.. words.Select(read).OfType<T>()];
    }

    static (Outcome Outcome, double Speed) Play(Battleground ground, DifficultyType difficulty, string way, int seed, HeroType[] heroes)
    {
        using var trial = new Trial(ground, difficulty, Bot.Ways[way](seed), seed, heroes is [] ? null : heroes);
        var watch = Stopwatch.StartNew();
        var outcome = trial.Play();
        return (outcome, outcome.Seconds / watch.Elapsed.TotalSeconds);
    }

    /// <summary>Answers with the number of battles that went wrong.</summary>
    static int Print(Battleground ground, string way, (Outcome Outcome, double Speed)[] played)
    {
        var all = Array.ConvertAll(played, it => it.Outcome);
        var usualLives = all.Select(it => it.Lives).Order().ToArray()[(all.Length / 6)..^(all.Length / 6)];
        Console.WriteLine($"{ground,-16} {way,-8}{string.Concat(Enumerable.Range(0, 4).Select(stars => $"{all.Count(it => it.Stars == stars),6}"))}"
            + $"{all.Average(it => it.Lives),8:0.0}{$"({usualLives[0]} to {usualLives[^1]})",15}{all.ShareOfLateLosses(),9:0 %}{all.Average(it => it.Alarms),10:0.0}{all.ShareWithLateAlarms(),9:0 %}{all.Average(it => it.Gold),11:0}   {all.Average(it => it.Seconds) / 60,9:0.0} ({all.Max(it => it.Seconds) / 60,4:0.0})"
            + $"{played.Select(it => it.Speed).Order().ElementAt(played.Length / 2),15:0}");
        return PrintFaults(all);
    }

    /// <summary>Each error once, with the first battle that had it. Answers with how many battles had any, or didn't end.</summary>
    public static int PrintFaults(IReadOnlyList<Outcome> played)
    {
        var faulty = played.Index().Where(it => it.Item is not { Stars: not null, Errors: "" }).ToList();
        foreach (var (seed, outcome) in faulty.DistinctBy(it => it.Item.Errors))
            Console.WriteLine($"     seed {seed}: {(outcome.Errors != "" ? outcome.Errors : $"it stood in wave {outcome.Wave} and didn't end")}");
        return faulty.Count;
    }
}
