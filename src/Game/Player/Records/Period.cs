namespace Lampway;

/// <summary>A day, a week or a month by which something is counted. What has begun in it takes nothing from the next, however late it is done.</summary>
/// <param name="end">When the present one ends, as the record that counts has it.</param>
public sealed class Period(Func<long> end)
{
    readonly long _end = end();

    /// <summary>The record counts anew, and has forgotten this one.</summary>
    public bool IsOver => end() != _end;
}
