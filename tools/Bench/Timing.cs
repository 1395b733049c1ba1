using System.Diagnostics;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Lampway.Bench;

/// <summary>Measures how long code takes once the compiler has optimised it, as it is in a running game.</summary>
static class Timing
{
    public const int Runs = 600;

    const int YardMatrices = 10_000, LeastWarmingRuns = 100;
    const double QuietSeconds = .6, MostWarmingSeconds = 10;

    /// <summary>Returns the shortest time that <see cref="Yard"/> takes on this machine: the unit in which targets are given.</summary>
    public static double YardSeconds() => Enumerable.Range(0, Runs).Min(_ => Seconds(() => Yard()));

    /// <summary>Returns the median time of many runs, in seconds, once the compiler has optimised the code.</summary>
    /// <param name="prepare">Called before each run, and not timed.</param>
    public static double MedianSeconds(Action run, Action? prepare = null)
    {
        WarmUp(() => Once());
        return Median(Enumerable.Range(0, Runs).Select(_ => Once()));

        double Once()
        {
            prepare?.Invoke();
            return Seconds(run);
        }
    }

    /// <summary>Runs code until the compiler, which works in the background, has optimised it. Gives up after ten seconds.</summary>
    public static void WarmUp(Action run)
    {
        var whole = Stopwatch.StartNew();
        var quiet = Stopwatch.StartNew();
        var compiled = 0L;
        for (var runs = 0; (runs < LeastWarmingRuns || quiet.Elapsed.TotalSeconds < QuietSeconds) && whole.Elapsed.TotalSeconds < MostWarmingSeconds; runs++)
        {
            run();
            if (compiled != JitInfo.GetCompiledMethodCount())
                quiet.Restart();
            compiled = JitInfo.GetCompiledMethodCount();
        }
    }

    public static double Seconds(Action run)
    {
        var start = Stopwatch.GetTimestamp();
        run();
        return (Stopwatch.GetTimestamp() - start) / (double)Stopwatch.Frequency;
    }

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted[sorted.Count / 2];
    }

    /// <summary>Multiplies 10,000 matrices in a chain, which uses no memory.</summary>
    [MethodImpl(MethodImplOptions.NoInlining | MethodImplOptions.AggressiveOptimization)]
    public static Matrix3x2 Yard()
    {
        var product = Matrix3x2.Identity;
        var turn = Matrix3x2.CreateRotation(.01f);
        for (var i = 0; i < YardMatrices; i++)
            product *= turn;
        return product;
    }
}
