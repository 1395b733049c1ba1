namespace Runtime;

/// <summary>The colours of pictures and texts, by name. <c>cloth+</c> is a step lighter than <c>cloth</c>, <c>cloth--</c> two steps darker.</summary>
public sealed class Palette
{
    public const string File = "art/palette.txt";

    // Lighter colours get closer to cream and darker ones to plum, so that shading never looks grey.
    static readonly Color Light = Color.Hex(0xFFF0BE), Dark = Color.Hex(0x26143A);

    readonly Dictionary<string, Color> _colors;

    Palette(Dictionary<string, Color> colors) => _colors = colors;

    public IEnumerable<string> Names => _colors.Keys;

    public static Palette Of(ContentFiles files) => files.Shared(File, static (files, path) =>
        SourceLine.Split(path, files.Read(path) ?? "").Aggregate(new Palette([]), (palette, line) => palette.With(line.Words, line)));

    /// <summary>The colour of a name or <c>#RRGGBB[AA]</c>, lighter by each <c>+</c> after it and darker by each <c>-</c>; null if unknown.</summary>
    public Color? Find(ReadOnlySpan<char> name)
    {
        var bare = name.TrimEnd("+-");
        var color = bare.StartsWith('#') ? Color.FromHex(bare) : _colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(bare, out var named) ? named : null;
        foreach (var step in name[bare.Length..])
            color = color is { } before ? step == '+' ? Shade(before, Light, .25f, 1.22f) : Shade(before, Dark, .32f, 1.08f) : null;
        return color;
    }

    /// <summary>A copy of the palette with new or changed colours, written like <c>skin=#7FA04A</c> or <c>cloth=foe-</c> in the given line.</summary>
    public Palette With(IEnumerable<string> bindings, SourceLine line)
    {
        var palette = new Palette(new Dictionary<string, Color>(_colors));
        foreach (var binding in bindings)
        {
            if (binding.Split('=') is not [var name, var value])
                throw line.Mistake($"'{binding}' is no colour like cloth=#2F6FC4");
            palette._colors[name] = palette.Find(value) ?? throw line.Unknown("colour", value, palette.Names);
        }
        return palette;
    }

    static Color Shade(Color color, Color towards, float part, float vividness)
    {
        var mixed = Color.Mix(color, towards, part);
        var grey = mixed.R * .3f + mixed.G * .59f + mixed.B * .11f;
        return new Color(Vivid(mixed.R), Vivid(mixed.G), Vivid(mixed.B), color.A);

        float Vivid(float channel) => Math.Clamp(grey + (channel - grey) * vividness, 0, 1);
    }
}
