namespace Bake.Sound;

/// <summary>Reads the words of a line that are written name=value, or just name for a switch. An option that no code asks for is a mistake.</summary>
sealed class Options
{
    readonly Dictionary<string, (string Value, SourceLine Line)> _values = [];
    readonly HashSet<string> _asked = [];

    /// <param name="first">The index of the first word that is an option.</param>
    /// <param name="inherited">Options that count where this line doesn't set them.</param>
    public Options(SourceLine line, int first, Options? inherited = null)
    {
        Line = line;
        foreach (var (name, value) in inherited?._values ?? [])
            _values[name] = value;
        foreach (var halves in line.Words.Skip(first).Select(word => word.Split('=', 2)))
            _values[halves[0]] = (halves.ElementAtOrDefault(1) ?? "", line);
    }

    public SourceLine Line { get; }

    public bool Has(string name)
    {
        _asked.Add(name);
        return _values.ContainsKey(name);
    }

    public string Text(string name, string? or = null) => Has(name) ? _values[name].Value : or ?? throw Line.Mistake($"{name}= is missing");

    public double Number(string name, double or = 0) => Has(name) ? LineOf(name).Double(Text(name)) : or;

    public double Positive(string name, double or) => Has(name) ? LineOf(name).Positive(Text(name), name) : or;

    public int Count(string name) => (int)Math.Ceiling(Positive(name, or: 1));

    public Curve Curve(string name, string? or = null) => new(Text(name, or), LineOf(name));

    /// <summary>Reads an option whose value is one of an enum's names.</summary>
    public T Choice<T>(string name, string? or = null) where T : struct, Enum =>
        LineOf(name).Known(Enum.GetValues<T>().ToDictionary(it => it.ToString().ToLowerInvariant()), Text(name, or), name);

    public void RefuseUnasked()
    {
        if (_values.Keys.FirstOrDefault(name => !_asked.Contains(name)) is { } unasked)
            throw LineOf(unasked).Mistake($"'{unasked}' means nothing here{Spelling.Hint(unasked, _asked)}");
    }

    SourceLine LineOf(string name) => _values.TryGetValue(name, out var it) ? it.Line : Line;
}

/// <summary>Reads words of a line. A wrong one is reported as a mistake in that line.</summary>
static class Words
{
    public static double Double(this SourceLine line, string word) =>
        double.TryParse(word, out var value) && double.IsFinite(value) ? value : throw line.Mistake($"'{word}' is no number");

    public static double Positive(this SourceLine line, string word, string what) =>
        line.Double(word) is > 0 and var value ? value : throw line.Mistake($"{what} must be more than 0");

    public static T Known<T>(this SourceLine line, IReadOnlyDictionary<string, T> known, string name, string what) =>
        known.TryGetValue(name, out var found) ? found : throw line.Unknown(what, name, known.Keys);
}
