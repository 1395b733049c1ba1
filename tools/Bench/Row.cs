namespace Lampway.Bench;

/// <summary>One target: what is measured, its limit in words, and how to measure it.</summary>
sealed record Row(string What, string Limit, Func<Result> Measure)
{
    /// <summary>A target for the seconds that something takes.</summary>
    public static Row InYards(string what, double limit, Func<double> seconds) => new(what, Yards(limit), () =>
    {
        var taken = seconds();
        var yards = taken / Timing.YardSeconds();
        return new Result($"{Yards(yards)} ({taken * 1e6:#,0.#} µs)", yards <= limit);
    });

    static string Yards(double yards) => yards <= 1 ? $"{yards:0.###} yard" : $"{yards:0.##} yards";
}

readonly record struct Result(string Figure, bool IsHeld);
