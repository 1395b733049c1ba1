namespace Bake.Sound;

/// <summary>A piece of music as it is written: its parts, and its sections in the order in which they are played. Lengths are in eighth notes.</summary>
sealed class Tune(string name) : SoundSource(name)
{
    public const string Ending = ".tune";

    const int BattleRate = 32000;

    public bool IsLoop;

    /// <summary>True if the tune always starts from the beginning, instead of where it was interrupted.</summary>
    public bool BeginsAnew;
    public double WrittenLoudness = -20, RoomSeconds = 1.8, TrebleDecibels = 3;

    /// <summary>How much slower the fourth bar of each phrase is, as a part of its length.</summary>
    public double Breath;
    public int BarEighths = 8;

    public Dictionary<string, Part> Parts { get; } = [];
    public Dictionary<string, string> Figures { get; } = [];

    /// <summary>Samples per second. A tune for battles needs no highest treble, and renders faster without.</summary>
    public int Rate => HasFuller ? BattleRate : Stereo.FullRate;

    public bool HasFuller => Parts.Values.Any(part => part.IsFuller);

    /// <summary>All bars of the tune, in the order in which they are played.</summary>
    public List<Bar> Bars { get; } = [];

    public override SoundKind Kind => IsLoop ? SoundKind.Tune : SoundKind.Stinger;
    public override double? LoopSeconds => IsLoop ? Stereo.Samples(new Beat(this).Length, Rate) / (double)Rate : null;
    public override double Loudness => WrittenLoudness;
    public override int Takes => 1;
    public override bool NeedsInstruments => true;

    public override double LoudnessOf(Stereo sound) => Meter.Whole(sound);

    public override IEnumerable<int> Cues => Loops && !BeginsAnew ? Played.Select(it => Stereo.Samples(it.Begins)) : [];

    /// <summary>The sections in the order in which they are played.</summary>
    public List<Appearance> Played
    {
        get
        {
            var beat = new Beat(this);
            return [.. Bars.Index().Where(it => it.Item.Index == 0).Select(it =>
                new Appearance(it.Item.Section, beat.SecondsAt(it.Index * BarEighths), beat.SecondsAt((it.Index + it.Item.Section.Chords.Count) * BarEighths)))];
        }
    }

    public override Rendering Render(int take, Orchestra orchestra)
    {
        var performance = new Performance(this, orchestra);
        var mix = performance.Play();
        performance.Balance.Check();
        Master(mix, Loudness);
        return Loops ? mix : new Rendering(mix.Whole().Trimmed());
    }
}

/// <summary>An instrument's part in a tune, with its place between left and right.</summary>
sealed class Part
{
    public Part(SourceLine line)
    {
        var instrument = line.Words.Skip(2).TakeWhile(word => char.IsUpper(word[0])).ToList();
        var options = new Options(line, first: 2 + instrument.Count);
        Line = line;
        Name = line[1];
        Instrument = string.Join(' ', instrument);
        Octave = (int)options.Number("octave", or: 4);
        Level = options.Number("level");
        Pan = options.Number("pan") / 100;
        Room = options.Number("room", or: 30) / 100;
        LowestHertz = options.Has("cut") ? options.Positive("cut", or: 0) : null;
        DrumKey = options.Has("hit") ? options.Count("hit") : null;
        Sings = options.Has("sing");
        Rings = options.Has("ring");
        IsBrass = options.Has("brass");
        IsFuller = options.Has("full");
        options.RefuseUnasked();
    }

    public SourceLine Line { get; }
    public string Name { get; }
    public string Instrument { get; }
    public int Octave { get; }

    /// <summary>How loud the part is compared to the lead, in LU.</summary>
    public double Level { get; }
    public double Pan { get; }
    public double Room { get; }
    public double? LowestHertz { get; }

    /// <summary>The key of the drum that a drum grid strikes. Null for other instruments.</summary>
    public int? DrumKey { get; }

    /// <summary>True for bowed and blown instruments: their notes join and swell.</summary>
    public bool Sings { get; }

    /// <summary>True for plucked and struck instruments: their notes ring on.</summary>
    public bool Rings { get; }
    public bool IsBrass { get; }

    /// <summary>True if the part isn't always heard: in battles, it joins in when enemies come.</summary>
    public bool IsFuller { get; }
}

/// <summary>A value that changes evenly from one end of a section to the other.</summary>
readonly record struct Slope(double From, double To)
{
    public double At(double share) => From + (To - From) * share;
}

/// <summary>What a part plays in a section: a text for each bar, repeated until the section is full.</summary>
sealed record Passage(SourceLine Line, Slope Hard, string[] Bars);

sealed class Section(SourceLine line, Slope tempo, Signature signature)
{
    /// <summary>Quarter notes per minute.</summary>
    public Slope Tempo = tempo;

    public Signature Signature = signature;

    /// <summary>The chords of each bar.</summary>
    public List<Chord[]> Chords = [];

    public Dictionary<Part, Passage> Passages = [];

    /// <summary>The parts that carry the melody, together or in turn. No other part may be as loud.</summary>
    public List<Part> Leads = [];

    /// <summary>Bars, counted from 1, whose dissonances are intended. <see cref="TuneCheck"/> skips them.</summary>
    public List<int> MeantBars { get; } = [];

    public SourceLine Line => line;
}

/// <summary>One bar of a section.</summary>
/// <param name="Index">The bar's index in its section, counted from 0.</param>
sealed record Bar(Section Section, int Index)
{
    public Chord[] Chords => Section.Chords[Index];

    public override string ToString() => $"{Section.Line[1]}, bar {Index + 1}";
}
