namespace Runtime;

/// <summary>A rig with parts and colours, as described by its file in <c>art/figures</c>.</summary>
public sealed class Figure
{
    public const string Folder = "art/figures/", Ending = ".unit";

    /// <summary>How many screen units one unit of the drawings measures, for a figure of scale 1.</summary>
    public const float BattleSize = .36f;

    static readonly ImmutableArray<string> Words = ["name", "rig", "scale", "lift", "density", "portrait", "colors", "skin", "from", "anim", "rename", "prefix"];

    readonly List<SourceLine> _slotLines = [], _colorLines = [], _skinLines = [];
    readonly RigReader _reader;

    Figure(ContentFiles files, string name, string text)
    {
        Name = name;
        Title = name;
        var drawings = text.IndexOf("<svg");
        Drawings = drawings < 0 ? null : (text[drawings..], text.AsSpan(0, drawings).Count('\n') + 1);
        _reader = new RigReader(files, Read);
        _reader.Read(SourceLine.Split(File, drawings < 0 ? text : text[..drawings]));
        Rig = RigName != "" ? _reader.Finish() : throw new ContentException(File, 1, "a figure needs a 'rig' line");

        var plain = _slotLines.Aggregate(new FigureSkin(this, name), (skin, line) => skin.Wearing(line, SlotOf(line), line[1]));
        plain = _colorLines.Aggregate(plain, (skin, line) => skin.Dyed(line, line.Words.Skip(1)));
        Skins = [plain, .. _skinLines.Select(line => plain.Varied(line))];
        if (_skinLines.GroupBy(line => line[1]).FirstOrDefault(lines => lines.Count() > 1) is { } twice)
            throw twice.Last().Mistake($"two skins are named '{twice.Key}'");
    }

    public string Name { get; }
    public string File => Folder + Name + Ending;

    /// <summary>The name for people to read, like "Guard". By default the same as <see cref="Name"/>.</summary>
    public string Title { get; private set; }
    public string RigName { get; private set; } = "";

    /// <summary>The rig, including the bones and clips that the figure adds or changes.</summary>
    public Rig Rig { get; }
    public float Scale { get; private set; } = 1;

    /// <summary>How high the figure flies, in units of its drawings.</summary>
    public float Lift { get; private set; }

    /// <summary>How many pixels are baked for one unit of the drawings, at scale 1.</summary>
    public float Density { get; private set; } = 1.25f;

    /// <summary>The point of the head in the middle of a portrait, and the distance from there to its frame, in units of the drawings.</summary>
    public (Vector2 Centre, float Radius) Portrait { get; private set; } = (new Vector2(2, -22.5f), 34);

    /// <summary>All skins, the plain one first.</summary>
    public IReadOnlyList<FigureSkin> Skins { get; }

    /// <summary>The drawings of parts at the end of the figure's own file, and the line where they begin; null if there are none.</summary>
    public (string Svg, int FirstLine)? Drawings { get; }

    public static List<string> Names(ContentFiles files) => [.. files.List(Folder, Ending).Select(path => path[Folder.Length..^Ending.Length])];

    public static List<Figure> All(ContentFiles files) => [.. Names(files).Select(name => Find(files, name)!)];

    /// <summary>Null if there is no such file. Throws a <see cref="ContentException"/> if the file has a mistake.</summary>
    public static Figure? Find(ContentFiles files, string name) =>
        files.Shared(name, static (files, name) => files.Read(Folder + name + Ending) is { } text ? new Figure(files, name, text) : null);

    internal bool HasSlot(string name) => Rig.Order.Contains(Rig.IndexOf(name));

    void Read(SourceLine line)
    {
        switch (line[0])
        {
            case "name": Title = string.Join(' ', line.Words.Skip(1)); break;
            case "scale": Scale = line.Positive(line[1]); break;
            case "lift": Lift = line.Float(1); break;
            case "density": Density = line.Positive(line[1]); break;
            case "portrait": Portrait = (line.Point(line[1]), line.Positive(line[2])); break;
            case "colors": _colorLines.Add(line); break;
            case "skin": _skinLines.Add(line); break;
            case "rig":
                RigName = line[1];
                _reader.TakeFrom(line);
                break;
            default: _slotLines.Add(line); break;
        }
    }

    string SlotOf(SourceLine line) => HasSlot(line[0])
        ? line[0]
        : throw line.Mistake($"{RigName} has no slot '{line[0]}'{Spelling.Hint(line[0], Rig.Order.Select(bone => Rig.Bones[bone].Name).Concat(Words))}");
}
