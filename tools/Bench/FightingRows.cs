using Lampway.Balance;
using Lampway.Desktop;

namespace Lampway.Bench;

/// <summary>The benchmark's targets for whole battles.</summary>
static class FightingRows
{
    const int Threads = 8, BattleSeconds = 300, LeastTimesAsFast = 200, Rounds = 9, PiecesEach = 10, YardsOfSums = 1400;
    const double LeastShareOfGain = .7, MostMegabytesAtStart = 6.5, MostMegabytesLeft = 1;

    public static Row[] All =>
    [
        new("a battle played blind, against one at normal speed", $"{LeastTimesAsFast} times as fast", Blind),
        Row.InYards("a tick of a full field", 6, TickingField),
        new("garbage on a full field in the median second", "0 bytes", Garbage),
        new("eight battles on eight threads, against one", $"{LeastShareOfGain} of the gain of sums", SideBySide),
        new("garbage of a battle's start, with a new world and its player", $"{MostMegabytesAtStart} MB", GarbageOfStart),
        new($"what {Rounds} more battles in one game leave in memory", $"{MostMegabytesLeft} MB", LeftByBattles),
        new("the same seed, drawn and blind", "equal", DrawnAndBlind),
        Row.InYards("a tick of 300 units under 600 effects", 12, TickingEffects),
        new("garbage of those effects in the best of three times 10 s", "0 bytes", GarbageOfEffects),
    ];

    static Result Blind()
    {
        Timing.WarmUp(() => Battle());
        var times = Timing.Median(Enumerable.Range(0, Rounds).Select(_ => BattleSeconds / Timing.Seconds(() => Battle())));
        return new Result($"{times:#,0} times", times >= LeastTimesAsFast);
    }

    static double TickingField() => OnFullField(field => Timing.MedianSeconds(() => field.World.Tick(1 / 60f)));

    static Result Garbage() => NoneInOne([OnFullField(field => field.SteadyGarbage())], [OnFullField(field => field.SteadyGarbage(Eye()))]);

    /// <summary>Accepts some garbage, as long as one stretch of time has none: now and then a pool grows, or a letter is drawn in a new size.</summary>
    static Result NoneInOne(long[] blind, long[] drawn) =>
        new($"{string.Join(", ", blind)} bytes blind; {string.Join(", ", drawn)} drawn", blind.Contains(0) && drawn.Contains(0));

    /// <summary>Compares how much battles and pure calculations gain from several threads. They alternate, so that both meet the same load on the machine.</summary>
    static Result SideBySide()
    {
        Timing.WarmUp(() => SecondsOn(Threads, () => Battle()));
        var rounds = Enumerable.Range(0, Rounds).Select(_ => (Battles: Gain(() => Battle()), Sums: Gain(Sums))).ToList();
        var battles = Timing.Median(rounds.Select(it => it.Battles));
        var sums = Timing.Median(rounds.Select(it => it.Sums));
        return new Result($"{battles / sums:0.00} (battles gain {battles:0.0} times, sums {sums:0.0})", battles / sums >= LeastShareOfGain);

        static void Sums()
        {
            for (var i = 0; i < YardsOfSums; i++)
                Timing.Yard();
        }
    }

    /// <summary>Takes the lowest of several measurements, because the first battles also parse files that are kept.</summary>
    static Result GarbageOfStart()
    {
        var megabytes = Enumerable.Range(0, Rounds).Min(_ => BytesOfStart()) / 1e6;
        return new Result($"{megabytes:0.0} MB", megabytes <= MostMegabytesAtStart);

        static long BytesOfStart()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            using var trial = new Trial(FullField.Map, "sensible", seed: 1);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>Compares the memory in use after some battles and after as many more. The first ones fill caches that are kept on purpose.</summary>
    static Result LeftByBattles()
    {
        using var trial = new Trial(FullField.Map, "sensible", seed: 1);
        var before = MegabytesAfterRounds();
        var megabytes = MegabytesAfterRounds() - before;
        return new Result($"{megabytes:0.0} MB", megabytes <= MostMegabytesLeft);

        double MegabytesAfterRounds()
        {
            for (var i = 0; i < Rounds; i++)
            {
                BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, GamePlayUtils.PriceToBegin!.Quantity);
                trial.Play(BattleSeconds);
                trial.Replay();
            }
            return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        }
    }

    static Result DrawnAndBlind()
    {
        var isEqual = Battle(Eye()) == Battle();
        return new Result($"{(isEqual ? "equal" : "different")} outcomes", isEqual);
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

    /// <summary>Plays the first five minutes of a battle in a new world, on the map of <see cref="FullField"/>.</summary>
    static Outcome Battle(DrawList? seen = null)
    {
        using var trial = new Trial(FullField.Map, "sensible", seed: 1) { Show = seen == null ? null : world => world.Draw(seen) };
        return trial.Play(BattleSeconds);
    }

    static T OnFullField<T>(Func<FullField, T> measure)
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 1);
        return measure(FullField.Gather(world));
    }

    /// <summary>Returns how many times as much work eight threads do as one.</summary>
    static double Gain(Action piece) => Threads * SecondsOn(1, piece) / SecondsOn(Threads, piece);

    /// <summary>
    /// Returns how many seconds so many threads need for ten pieces of work each. They start together, because otherwise the first would have the
    /// machine to itself for a while. They share the pieces, because otherwise all would wait for a core that some other program slows down.
    /// </summary>
    static double SecondsOn(int count, Action piece)
    {
        using var start = new Barrier(count + 1);
        var left = count * PiecesEach;
        var threads = Enumerable.Range(0, count).Select(_ => new Thread(() =>
        {
            start.SignalAndWait();
            while (Interlocked.Decrement(ref left) >= 0)
                piece();
        })).ToList();
        threads.ForEach(thread => thread.Start());
        return Timing.Seconds(() =>
        {
            start.SignalAndWait();
            threads.ForEach(thread => thread.Join());
        });
    }

    static DrawList Eye() => new() { Glyphs = new Glyphs() };
}
