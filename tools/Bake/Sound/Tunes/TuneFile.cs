namespace Bake.Sound;

/// <summary>Reads a .tune file.</summary>
sealed class TuneFile(Tune tune)
{
    static readonly Dictionary<string, double> Dynamics = new() { ["pp"] = 58, ["p"] = 67, ["mp"] = 76, ["mf"] = 86, ["f"] = 97, ["ff"] = 109 };

    readonly Dictionary<string, Section> _sections = [];
    Section? _section;
    Slope _tempo = new(100, 100);
    Signature _signature = Signature.None;

    public static Tune Read(ContentFiles files, string path)
    {
        var tune = new Tune(path[SoundClip.Folder.Length..^Tune.Ending.Length]);
        foreach (var line in files.Lines(path))
        {
            if (line[0] == "|" && tune.Lines is [.., var above])
                tune.Lines[^1] = above with { Words = [.. above.Words, .. line.Words] };
            else
                tune.Lines.Add(line);
        }
        tune.Lines.ForEach(new TuneFile(tune).Read);
        return tune.Bars.Count > 0 ? tune : throw new ContentException(path, 1, "no line 'play' says which sections are played");
    }

    void Read(SourceLine line)
    {
        switch (line[0])
        {
            case "loop":
                tune.IsLoop = true;
                break;
            case "anew":
                tune.BeginsAnew = true;
                break;
            case "tempo":
                var speeds = line[1].Split('>').Select(word => line.Positive(word, "tempo")).ToList();
                (_section == null ? ref _tempo : ref _section.Tempo) = new Slope(speeds[0], speeds[^1]);
                break;
            case "meter":
                tune.BarEighths = Eighths(line);
                break;
            case "key":
                (_section == null ? ref _signature : ref _section.Signature) = new Signature(Altered(line, '#'), Altered(line, 'b'));
                break;
            case "loudness":
                tune.WrittenLoudness = line.Double(line[1]);
                break;
            case "breath":
                tune.Breath = line.Double(line[1]) / 100;
                break;
            case "room":
                tune.RoomSeconds = line.Positive(line[1], "room");
                break;
            case "air":
                tune.TrebleDecibels = line.Double(line[1]);
                break;
            case "part":
                Define(tune.Parts, line, new Part(line));
                break;
            case "figure":
                Define(tune.Figures, line, Rest(line, 2));
                break;
            case "section":
                BeginSection(line);
                break;
            case "chords":
                SectionOf(line).Chords = [.. Bars(line, 1).Select(bar => Chord.ReadBar(bar, tune.BarEighths, line))];
                break;
            case "lead":
                SectionOf(line).Leads = [.. line.Words.Skip(1).Select(name => line.Known(tune.Parts, name, "part"))];
                break;
            case "meant":
                SectionOf(line).MeantBars.AddRange(Enumerable.Range(1, line.Count - 1).Select(line.Int));
                break;
            case "play":
                tune.Bars.AddRange(line.Words.Skip(1).SelectMany(name => BarsOf(line.Known(_sections, name, "section"))));
                break;
            default:
                ReadPassage(line);
                break;
        }
    }

    int Eighths(SourceLine line) =>
        _section != null ? throw line.Mistake("the meter holds for the whole tune and stands above its sections")
        : line[1].Split('/') is [var beats, var note and ("2" or "4" or "8")] && int.TryParse(beats, out var count) && count > 0
            ? count * 8 / int.Parse(note)
        : throw line.Mistake($"'{line[1]}' is no meter like 3/4");

    static string Altered(SourceLine line, char sign) => string.Concat(line.Words.Skip(1)
        .Select(note => note is [>= 'a' and <= 'g', '#' or 'b'] ? note : throw line.Mistake($"'{note}' is no sharp or flat like f# or eb"))
        .Where(note => note[1] == sign).Select(note => note[0]));

    static void Define<T>(Dictionary<string, T> known, SourceLine line, T it)
    {
        if (!known.TryAdd(line[1], it))
            throw line.Mistake($"two {line[0]}s are named '{line[1]}'");
    }

    void BeginSection(SourceLine line)
    {
        _section = new Section(line, _tempo, _signature);
        if (line.Count > 2)
        {
            var model = line.Words is [_, _, "like", var name]
                ? line.Known(_sections, name, "section")
                : throw line.Mistake("write 'section NAME like OTHER'");
            _section.Chords = model.Chords;
            _section.Passages = new(model.Passages);
            _section.Leads = model.Leads;
            _section.Signature = model.Signature;
        }
        Define(_sections, line, _section);
    }

    IEnumerable<Bar> BarsOf(Section section) =>
        section.Chords.Count == 0 ? throw section.Line.Mistake("this section has no chords")
        : section.Leads.Count == 0 && tune.IsLoop ? throw section.Line.Mistake("a line 'lead' must say who carries the tune here")
        : section.Chords.Select((_, index) => new Bar(section, index));

    void ReadPassage(SourceLine line)
    {
        var part = line.Known(tune.Parts, line[0], "part");
        var passages = SectionOf(line).Passages;
        if (line.Words is [_, "-"])
        {
            passages.Remove(part);
            return;
        }
        var levels = line[1].Split('<', '>').Select(level => line.Known(Dynamics, level, "dynamic")).ToList();
        passages[part] = new Passage(line, new Slope(levels[0], levels[^1]), Bars(line, 2));
    }

    Section SectionOf(SourceLine line) => _section ?? throw line.Mistake("this needs a line 'section NAME' above it");

    static string[] Bars(SourceLine line, int first) => Rest(line, first).Split('|', StringSplitOptions.TrimEntries);

    static string Rest(SourceLine line, int first) => string.Join(' ', line.Words.Skip(first).DefaultIfEmpty(line[first]));
}
