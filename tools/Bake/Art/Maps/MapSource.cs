using SkiaSharp;

namespace Bake.Art;

/// <summary>Points of a map with the one number that goes with them: a road's width, a cliff's height, a wood's thickness.</summary>
sealed record Course(float Measure, Vector2[] Points);

/// <summary>A map file. It is written in world units with y up, and kept here as it is painted: in screen units with y down.</summary>
sealed class MapSource
{
    const float SideMargin = 3.6f * Screen.UnitsPerWorldUnit;   // what a wide window sees past the map, left and right
    const float LongestSide = 32 * Screen.UnitsPerWorldUnit;

    static readonly string[] Words = ["biome", "seed", "size", "scale", "road", "stream", "water", "cliff", "forest", "spot", "prop"];

    public MapSource(ContentFiles files, string path)
    {
        var lines = files.Lines(path);
        Head = lines.FirstOrDefault() ?? new SourceLine(path, 1, []);
        Biome = Head.Words is ["biome", var name] ? Biome.Get(files, name, Head) : throw Head.Mistake("a map begins with 'biome NAME'");
        foreach (var line in lines.Skip(1))
            Read(line, files);
        Props = Props.ConvertAll(prop => prop with { Scale = prop.Scale * Scale });
        Recipe = string.Join('\n', [.. lines.Select(line => line.ToString()), Biome.Recipe, .. Props.Select(prop => prop.Part.Recipe(prop.Palette))]);
    }

    public SourceLine Head { get; }
    public Biome Biome { get; }
    public string Recipe { get; }
    public int Seed { get; private set; }
    public Vector2 Size { get; private set; } = new Vector2(20.48f, 11.52f) * Screen.UnitsPerWorldUnit;

    /// <summary>How large all that grows and stands is: a map of the whole world has small trees.</summary>
    public float Scale { get; private set; } = 1;

    public List<Course> Roads { get; } = [];
    public List<Course> Streams { get; } = [];
    public List<Vector2[]> Lakes { get; } = [];
    public List<Course> Cliffs { get; } = [];
    public List<Course> Forests { get; } = [];
    public List<Vector2> Spots { get; } = [];
    public List<Prop> Props { get; } = [];

    /// <summary>All that is painted: the map and its margins.</summary>
    public SKRect Sheet => Skia.Around(Vector2.Zero, Vector2.Round(Size / 2 + new Vector2(SideMargin, 0)));

    void Read(SourceLine line, ContentFiles files)
    {
        switch (line.Words)
        {
            case ["seed", _]:
                Seed = line.Int(1);
                break;
            case ["size", var width, var height]:
                Size = new Vector2(Length(width), Length(height));
                if (Math.Max(Size.X, Size.Y) > LongestSide)
                    throw line.Mistake($"no side of a map is longer than {LongestSide / Screen.UnitsPerWorldUnit} world units");
                break;
            case ["scale", var scale]:
                Scale = line.Positive(scale);
                break;
            case ["road", var width, .. var points]:
                Roads.Add(new Course(Length(width), Places(points, atLeast: 2)));
                break;
            case ["stream", var width, .. var points]:
                Streams.Add(new Course(Length(width), Places(points, atLeast: 2)));
                break;
            case ["water", .. var points]:
                Lakes.Add(Places(points, atLeast: 3));
                break;
            case ["cliff", var height, .. var points]:
                Cliffs.Add(new Course(Length(height), Places(points, atLeast: 3)));
                break;
            case ["forest", var thickness, .. var points]:
                Forests.Add(new Course(line.Positive(thickness), Places(points, atLeast: 3)));
                break;
            case ["spot", var point]:
                Spots.Add(Place(point));
                break;
            case ["prop", var id, var point, .. { Length: <= 1 } scale]:
                Props.Add(new Prop(PartLibrary.Of(files).Get(id, line), Biome.Palette, Place(point), line.Positive(scale.SingleOrDefault("1"))));
                break;
            default:
                throw Words.Contains(line[0]) ? line.Mistake($"'{line}' has too many words or too few") : line.Unknown("word", line[0], Words);
        }

        float Length(string word) => line.Positive(word) * Screen.UnitsPerWorldUnit;
        Vector2 Place(string word) => line.Point(word) * new Vector2(1, -1) * Screen.UnitsPerWorldUnit;

        Vector2[] Places(string[] words, int atLeast) =>
            words.Select(Place).Distinct().Count() >= atLeast ? [.. words.Select(Place)] : throw line.Mistake($"'{line[0]}' needs at least {atLeast} points");
    }
}
