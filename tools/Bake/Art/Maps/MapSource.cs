using SkiaSharp;

namespace Bake.Art;

/// <summary>Points of a map, and a number for them: the width of a road or stream, the height of a cliff, or how densely a wood is planted.</summary>
sealed record Course(float Measure, Vector2[] Points);

/// <summary>An area of a map that has another biome.</summary>
/// <param name="IsBuilt">True for a yard, with straight sides and a kerb.</param>
sealed record Patch(Biome Biome, Vector2[] Points, bool IsBuilt);

/// <summary>A pool of lamplight, which the time of day doesn't darken.</summary>
sealed record Light(Color Color, float Radius, Vector2 Place);

/// <summary>A map file. Its points are written in world units with y up, and kept here in screen units with y down, as they are painted.</summary>
sealed class MapSource
{
    public const string Folder = "art/maps/", Ending = ".map";

    const float SideMargin = 3.6f / 11.52f;   // what a wide window shows beyond the map, left and right, as a part of the map's height
    const float LongestSide = 32 * Screen.UnitsPerWorldUnit;

    static readonly string[] LayoutWords = ["lane", "spot", "hero"];

    static readonly string[] Words =
    [
        "biome", "name", "icon", "seed", "size", "scale", "margin", "hour", "light", "layout", .. LayoutWords,
        "road", "stream", "water", "cliff", "patch", "yard", "forest", "blocked", "prop", "row", "figure",
    ];

    readonly ContentFiles _files;
    readonly List<SourceLine> _lines = [];

    public MapSource(ContentFiles files, string path)
    {
        _files = files;
        var lines = files.Lines(path);
        Head = lines.FirstOrDefault() ?? new SourceLine(path, 1, []);
        Biome = Head.Words is ["biome", var name] ? Biome.Get(files, name, Head) : throw Head.Mistake("a map begins with 'biome NAME'");
        foreach (var line in lines.Skip(1))
            Read(line);
        Props = Props.ConvertAll(prop => prop with { Scale = prop.Scale * Scale });
        Recipe = string.Join('\n',
        [
            .. _lines.Select(line => line.ToString()), .. Patches.Select(patch => patch.Biome).Prepend(Biome).Distinct().Select(biome => biome.Recipe),
            .. Props.DistinctBy(prop => (prop.Part, prop.Palette)).Select(prop => prop.Part.Recipe(prop.Palette)),
            .. Figures.Select(figure => new Stack([figure]).Recipe), .. Lights.Select(light => light.ToString()), Hour.ToString(),
        ]);
    }

    public SourceLine Head { get; }
    public Biome Biome { get; }
    public string Recipe { get; }
    public string Title { get; private set; } = "";

    /// <summary>Further names under which the map's icon is saved, because menus ask for it by these.</summary>
    public List<string> Icons { get; } = [];
    public int Seed { get; private set; }
    public Vector2 Size { get; private set; } = new Vector2(20.48f, 11.52f) * Screen.UnitsPerWorldUnit;

    /// <summary>The scale of all plants and props: on a map of the whole world, trees are small.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>How densely trees stand beyond the map's left and right sides.</summary>
    public float Margin { get; private set; } = .9f;

    /// <summary>The light of the time of day: colours are multiplied by it, except where lamps or windows shine.</summary>
    public Color Hour { get; private set; } = Color.White;
    public List<Light> Lights { get; } = [];

    /// <summary>The corners of the roads that enemies walk, in the order of their gates.</summary>
    public List<Vector2[]> Lanes { get; } = [];
    public List<Vector2> Spots { get; } = [];
    public List<Vector2> Rallies { get; } = [];
    public List<Vector2> HeroPlaces { get; } = [];

    public List<Course> Roads { get; } = [];
    public List<Course> Streams { get; } = [];
    public List<Vector2[]> Lakes { get; } = [];
    public List<Course> Cliffs { get; } = [];
    public List<Patch> Patches { get; } = [];
    public List<Course> Forests { get; } = [];
    public List<Vector2[]> Blocked { get; } = [];
    public List<Prop> Props { get; } = [];
    public List<Layer> Figures { get; } = [];

    /// <summary>The area of the map itself, without the margins that only wide windows show.</summary>
    public SKRect Field => Skia.Around(Vector2.Zero, Size / 2);

    /// <summary>The area that is painted: the map, and the margins to its left and right that only wide windows show.</summary>
    public SKRect Sheet => Skia.Around(Vector2.Zero, Vector2.Round(Size / 2 + new Vector2(SideMargin * Size.Y, 0)));

    void Read(SourceLine line)
    {
        _lines.Add(line);
        var colors = line.Words.Where(word => word.Contains('=')).ToList();
        var palette = colors.Count == 0 ? Biome.Palette : Biome.Palette.With(colors, line);
        switch (line.Words.Where(word => !word.Contains('=')).ToArray())
        {
            case ["name", _, ..]:
                Title = string.Join(' ', line.Words[1..]);
                break;
            case ["icon", var picture]:
                Icons.Add(picture);
                break;
            case ["seed", _]:
                Seed = line.Int(1);
                break;
            case ["size", var width, var height]:
                Size = new Vector2(Length(width), Length(height));
                if (Math.Max(Size.X, Size.Y) > LongestSide)
                    throw line.Mistake($"no side of a map may be longer than {LongestSide / Screen.UnitsPerWorldUnit} world units");
                break;
            case ["scale", var scale]:
                Scale = line.Positive(scale);
                break;
            case ["margin", var thickness]:
                Margin = line.Float(thickness);
                break;
            case ["hour", var tint]:
                Hour = ColorOf(tint);
                break;
            case ["light", var color, var radius, .. var points]:
                Lights.AddRange(Places(points, atLeast: 1).Select(place => new Light(ColorOf(color), Length(radius), place)));
                break;
            case ["layout", var other]:
                var path = Folder + other + Ending;
                foreach (var taken in (_files.Read(path) != null ? _files.Lines(path) : throw line.Mistake($"no map '{other}'")).Where(it => LayoutWords.Contains(it[0])))
                    Read(taken);
                break;
            case ["lane", .. var points]:
                Lanes.Add(Places(points, atLeast: 2));
                break;
            case ["spot", var point, .. { Length: <= 1 } rally]:
                Spots.Add(Place(point));
                Rallies.AddRange(rally.Select(Place));
                break;
            case ["hero", .. var points]:
                HeroPlaces.AddRange(Places(points, atLeast: 1));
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
            case ["patch" or "yard", var biome, .. var points]:
                Patches.Add(new Patch(Biome.Get(_files, biome, line), Places(points, atLeast: 3), IsBuilt: line[0] == "yard"));
                break;
            case ["forest", var thickness, .. var points]:
                Forests.Add(new Course(line.Positive(thickness), Places(points, atLeast: 3)));
                break;
            case ["blocked", .. var points]:
                Blocked.Add(Places(points, atLeast: 3));
                break;
            case ["prop", var id, .. { Length: > 0 } places]:
                Props.AddRange(places.Select(Stand).Select(stand => new Prop(PartOf(id), palette, stand.Place, stand.Scale)));
                break;
            case ["row", var ids, var apart, var scale, .. var points]:
                Part[] parts = [.. ids.Split(',').Select(PartOf)];
                Props.AddRange(Curves.Evenly(Places(points, atLeast: 2), Length(apart)).Select((place, i) => new Prop(parts[i % parts.Length], palette, place, line.Float(scale))));
                break;
            case ["figure", var skin, .. { Length: > 0 } places]:
                Figures.AddRange(places.Select(Stand).Select(stand => Layer.OfFigure(skin, line, _files).At(Skia.Place(stand.Place, stand.Scale * Figure.BattleSize))));
                break;
            default:
                throw Words.Contains(line[0]) ? line.Mistake($"'{line}' has too many words or too few") : line.Unknown("word", line[0], Words);
        }

        float Length(string word) => line.Positive(word) * Screen.UnitsPerWorldUnit;
        Vector2 Place(string word) => OnSheet(line.Point(word));
        Part PartOf(string id) => PartLibrary.Of(_files).Get(id, line);
        Color ColorOf(string word) => palette.Find(word) ?? throw line.Unknown("colour", word, palette.Names);

        (Vector2 Place, float Scale) Stand(string word)
        {
            var place = line.Place(word);
            return (OnSheet(new Vector2(place.TransX, place.TransY)), place.ScaleX);
        }

        Vector2[] Places(string[] words, int atLeast) =>
            words.Select(Place).Distinct().Count() >= atLeast ? [.. words.Select(Place)] : throw line.Mistake($"'{line[0]}' needs at least {atLeast} points");

        static Vector2 OnSheet(Vector2 point) => new Vector2(point.X, -point.Y) * Screen.UnitsPerWorldUnit;
    }
}
