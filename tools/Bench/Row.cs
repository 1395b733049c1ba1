namespace Lampway.Bench;

/// <summary>A target: what is measured, its limit as text, and the function that measures it.</summary>
sealed record Row(string What, string Limit, Func<Result> Measure)
{
    /// <summary>Makes a target for something's duration. It is given in yards, the time of a fixed calculation, so that it is the same on all machines.</summary>
    public static Row InYards(string what, double limit, Func<double> seconds) => new(what, Yards(limit), () =>
    {
        var taken = seconds();
        var yards = taken / Timing.YardSeconds();
        return new Result($"{Yards(yards)} ({taken * 1e6:#,0.#} µs)", yards <= limit);
    });

    static string Yards(double yards) => yards <= 1 ? $"{yards:0.###} yard" : $"{yards:0.##} yards";
}

readonly record struct Result(string Figure, bool IsHeld);
