using Lampway.Desktop;

namespace Lampway.Bench;

/// <summary>The targets for whole battles.</summary>
static class FightingRows
{
    const int Threads = 8, BattleSeconds = 60, Rounds = 9, YardsOfSums = 3000;
    const double LeastShareOfGain = .7;

    public static Row[] All =>
    [
        new("garbage in steady fighting, the best of three times 10 s", "0 bytes", Garbage),
        new("eight battles on eight threads, against one", $"{LeastShareOfGain} of the gain of sums", SideBySide),
        new("the same seed and taps for 60 s, drawn and blind", "equal", DrawnAndBlind),
        Row.InYards("a tick of 300 units under 600 effects", 12, TickingEffects),
        new("garbage of those effects in the best of three times 10 s", "0 bytes", GarbageOfEffects),
    ];

    static Result Garbage() => NoneInOne(SkirmishGame.SteadyGarbage(seed: 1, stretches: 3), SkirmishGame.SteadyGarbage(seed: 1, Eye(), stretches: 3));

    /// <summary>Now and then a pool still grows, or a letter is made for a size at which it wasn't drawn yet.</summary>
    static Result NoneInOne(long[] blind, long[] drawn) =>
        new($"{string.Join(", ", blind)} bytes blind; {string.Join(", ", drawn)} drawn", blind.Contains(0) && drawn.Contains(0));

    /// <summary>Battles and sums take turns, so that both meet the same load on the machine.</summary>
    static Result SideBySide()
    {
        Timing.WarmUp(() => SkirmishGame.Outcome(seed: 1, seconds: 5));
        var rounds = Enumerable.Range(0, Rounds).Select(_ => (Battles: Gain(Battle), Sums: Gain(Sums))).ToList();
        var (battles, sums) = (Timing.Median(rounds.Select(it => it.Battles)), Timing.Median(rounds.Select(it => it.Sums)));
        return new Result($"{battles / sums:0.00} (battles gain {battles:0.0} times, sums {sums:0.0})", battles / sums >= LeastShareOfGain);

        static void Battle() => SkirmishGame.Outcome(seed: 1, BattleSeconds);

        static void Sums()
        {
            for (var i = 0; i < YardsOfSums; i++)
                Timing.Yard();
        }
    }

    static Result DrawnAndBlind()
    {
        var isEqual = SkirmishGame.Outcome(seed: 1, BattleSeconds, Eye()) == SkirmishGame.Outcome(seed: 1, BattleSeconds);
        return new Result($"{(isEqual ? "equal" : "different")} places, health and gold", isEqual);
    }

    static double TickingEffects()
    {
        var crowd = Crowd.Gather(new BlindHost());
        using var world = crowd.World;
        return Timing.MedianSeconds(() => world.Tick(1 / 60f));
    }

    static Result GarbageOfEffects()
    {
        return NoneInOne(Steady(null), Steady(Eye()));

        static long[] Steady(DrawList? seen)
        {
            var crowd = Crowd.Gather(new BlindHost());
            using var world = crowd.World;
            return crowd.SteadyGarbage(seen);
        }
    }

    /// <summary>How many times as much gets done on eight threads as on one.</summary>
    static double Gain(ThreadStart work) => Threads * SecondsOn(1, work) / SecondsOn(Threads, work);

    static double SecondsOn(int count, ThreadStart work) => Timing.Seconds(() =>
    {
        var threads = Enumerable.Range(0, count).Select(_ => new Thread(work)).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
    });

    static DrawList Eye() => new() { Glyphs = new Glyphs() };
}
