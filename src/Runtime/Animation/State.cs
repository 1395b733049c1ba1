namespace Runtime;

/// <summary>One of the states of a <see cref="StateAnimator"/>.</summary>
public class State
{
    public string name = "";

    /// <summary>The clip to play; if empty, the one with the state's name. If there is no such clip, the objects are shown at rest.</summary>
    public string clip = "";
    public string tag = "";

    /// <summary>The name of a value that multiplies the clip's speed. It is 1 until the animator's <c>Set</c> changes it.</summary>
    public string speed = "";
    public bool loop;
}

/// <summary>A transition from one state to another. Without <see cref="from"/>, it is possible from any state.</summary>
public class Transition
{
    public string from = "", to = "";

    /// <summary>The condition: a trigger, "flag", "!flag", "value&gt;1" or "value&lt;1". If empty, it is always true.</summary>
    public string when = "";

    /// <summary>If true, the transition waits for the end of the clip or of its current round.</summary>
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
