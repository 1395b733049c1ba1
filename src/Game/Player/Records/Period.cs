namespace Lampway;

/// <summary>A day, a week or a month in which something is counted. What begins in one period doesn't count for the next, even if it ends later.</summary>
/// <param name="end">Returns the end of the current period, which is stored beside the counts.</param>
public sealed class Period(Func<long> end)
{
    readonly long _end = end();

    /// <summary>True if a new period has begun, so that the counts of this one are gone.</summary>
    public bool IsOver => end() != _end;
}
