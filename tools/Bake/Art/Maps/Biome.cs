namespace Bake.Art;

/// <summary>The colours and plants of one kind of landscape, read from a block in <c>art/biomes</c>.</summary>
sealed class Biome
{
    const string Folder = "art/biomes", None = "-";
    const int ToneCount = 4;

    static readonly string[] Words = ["ground", "road", "water", "colors", "foliage", "trees", "shrubs", "cover", "litter", "crags", "floor", "roadway"];

    readonly List<SourceLine> _lines;

    Biome(SourceLine head, List<SourceLine> lines, ContentFiles files)
    {
        _lines = lines;
        if (lines.Find(line => !Words.Contains(line[0])) is { } unknown)
            throw unknown.Unknown("word", unknown[0], Words);

        Palette = All("colors").Aggregate(Palette.Of(files), Bound);
        Ground = ReadTones("ground");
        Road = ReadTones("road");
        Water = ReadTones("water");
        Foliage = [.. All("foliage").Select(line => Bound(Palette, line)).DefaultIfEmpty(Palette)];
        Trees = ReadParts("trees");
        Shrubs = ReadParts("shrubs");
        Cover = ReadParts("cover");
        Litter = ReadParts("litter");
        Crags = ReadParts("crags");
        Floor = ReadPavement("floor");
        Roadway = ReadPavement("roadway");
        Recipe = string.Join('\n',
        [
            .. lines.Select(line => line.ToString()),
            .. Ground.Concat(Road).Concat(Water).Append(Deck).Select(tone => tone.ToString()),
            .. Trees.Concat(Shrubs).SelectMany(part => Foliage.Select(part.Recipe)),
            .. Cover.Concat(Litter).Concat(Crags).Select(part => part.Recipe(Palette)),
        ]);

        IEnumerable<SourceLine> All(string word) => lines.Where(line => line[0] == word);
        SourceLine One(string word) => All(word).LastOrDefault(line => line.Count > 1) ?? throw head.Mistake($"this biome needs a line '{word}' with values");
        Part[] ReadParts(string word) => [.. One(word).Words[1..].Where(id => id != None).Select(id => PartLibrary.Of(files).Get(id, One(word)))];
        Pavement? ReadPavement(string word) => All(word).LastOrDefault() is { } line && line[1] != None ? Pavement.Named(line) : null;

        Color[] ReadTones(string word) => One(word).Words[1..] is { Length: ToneCount } names
            ? [.. names.Select(name => Palette.Find(name) ?? throw One(word).Unknown("colour", name, Palette.Names))]
            : throw One(word).Mistake($"'{word}' takes {ToneCount} tones, from dark to light");

        static Palette Bound(Palette palette, SourceLine line) => palette.With(line.Words[1..], line);
    }

    public Palette Palette { get; }

    /// <summary>The ground's four tones, from dark to light.</summary>
    public Color[] Ground { get; }

    /// <summary>The four tones of roads, from dark to light.</summary>
    public Color[] Road { get; }

    /// <summary>The four tones of water, from dark to light.</summary>
    public Color[] Water { get; }

    /// <summary>The colour of wooden bridges.</summary>
    public Color Deck => Palette.Find("deck") ?? Road[1];

    /// <summary>Palettes for trees and shrubs. The last is used rarely.</summary>
    public Palette[] Foliage { get; }

    /// <summary>What woods consist of: trees, or in a desert, for example, rocks.</summary>
    public Part[] Trees { get; }

    /// <summary>What stands at the edges of woods, such as bushes.</summary>
    public Part[] Shrubs { get; }

    /// <summary>Small things in the open and along roads, such as flowers.</summary>
    public Part[] Cover { get; }

    /// <summary>Small things that lie on roads.</summary>
    public Part[] Litter { get; }

    /// <summary>The rocks that cliffs are made of.</summary>
    public Part[] Crags { get; }

    /// <summary>The pavement of the ground. Null for bare earth.</summary>
    public Pavement? Floor { get; }

    /// <summary>The pavement of the roads. Null for bare earth.</summary>
    public Pavement? Roadway { get; }

    public string Recipe { get; }

    public static Biome Get(ContentFiles files, string name, SourceLine askedBy)
    {
        var biomes = files.Shared(Folder, ReadAll);
        return biomes.GetValueOrDefault(name) ?? throw askedBy.Unknown("biome", name, biomes.Keys);
    }

    static Dictionary<string, Biome> ReadAll(ContentFiles files, string folder)
    {
        var biomes = new Dictionary<string, Biome>();
        for (var rest = files.List(folder, ".txt").SelectMany(files.Lines).ToList(); rest is [var head, ..];)
        {
            if (head.Words is not (["biome", _] or ["biome", _, "like", _]))
                throw head.Mistake("a biome begins with 'biome NAME' or 'biome NAME like OTHER'");
            var lines = rest.Skip(1).TakeWhile(line => line[0] != "biome").ToList();
            var taken = head.Count == 2 ? [] : biomes.GetValueOrDefault(head[3])?._lines ?? throw head.Unknown("earlier biome", head[3], biomes.Keys);

            // For other words, later lines replace earlier ones, but all of foliage count. So a biome's own must replace those that it takes over.
            var hasOwnHues = lines.Exists(line => line[0] == "foliage");
            if (!biomes.TryAdd(head[1], new Biome(head, [.. taken.Where(line => line[0] != "foliage" || !hasOwnHues), .. lines], files)))
                throw head.Mistake($"there is a biome '{head[1]}' already");
            rest = rest[(1 + lines.Count)..];
        }
        return biomes;
    }
}
