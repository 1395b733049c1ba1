namespace Runtime;

/// <summary>Something that a <see cref="StateAnimator"/> can be doing.</summary>
public class State
{
    public string name = "";

    /// <summary>Left out, the clip of the state's name if there is one; else nothing moves.</summary>
    public string clip = "";
    public string tag = "";

    /// <summary>The name of the value that drives it; while that isn't set, it counts as 1.</summary>
    public string speed = "";
    public bool loop;
}

/// <summary>A way from one state, or without <see cref="from"/> from any, to another.</summary>
public class Transition
{
    public string from = "", to = "";

    /// <summary>A trigger, "flag", "!flag", "value&gt;1" or "value&lt;1"; left out, it always holds.</summary>
    public string when = "";

    /// <summary>It waits for the end of the clip, or of its round.</summary>
    public bool atEnd;

    internal bool IsWellWritten => Comparison < 0 || float.TryParse(when.AsSpan(Comparison + 1), out _);

    int Comparison => when.AsSpan().IndexOfAny('<', '>');

    internal bool Holds(Dictionary<string, float> values)
    {
        if (when == "")
            return true;

        var comparison = Comparison;
        var isDenied = when[0] == '!';
        values.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(comparison >= 0 ? when.AsSpan(0, comparison) : when.AsSpan(isDenied ? 1 : 0), out var value);
        if (comparison < 0)
            return isDenied ? value == 0 : value != 0;
        return float.TryParse(when.AsSpan(comparison + 1), out var limit) && (when[comparison] == '>' ? value > limit : value < limit);
    }
}
