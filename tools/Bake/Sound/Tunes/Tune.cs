namespace Bake.Sound;

/// <summary>A piece of music as it is written: parts, and the sections in the order they are played. Lengths count eighth notes.</summary>
sealed class Tune(string name) : SoundSource(name)
{
    public const string Ending = ".tune";

    const int BattleRate = 32000;

    public bool IsLoop;

    /// <summary>It never goes on where it was left.</summary>
    public bool BeginsAnew;
    public double WrittenLoudness = -20, RoomSeconds = 1.8, TrebleDecibels = 3;

    /// <summary>The share by which every fourth bar is slower.</summary>
    public double Breath;
    public int BarEighths = 8;

    public Dictionary<string, Part> Parts { get; } = [];
    public Dictionary<string, string> Figures { get; } = [];

    /// <summary>The samples in a second. What is played under a battle needs no highest treble, and takes so much less time.</summary>
    public int Rate => HasFuller ? BattleRate : Stereo.FullRate;

    public bool HasFuller => Parts.Values.Any(part => part.IsFuller);

    /// <summary>From its first to its last.</summary>
    public List<Bar> Bars { get; } = [];

    public override SoundKind Kind => IsLoop ? SoundKind.Tune : SoundKind.Stinger;
    public override double? LoopSeconds => IsLoop ? Stereo.Samples(new Beat(this).Length, Rate) / (double)Rate : null;
    public override double Loudness => WrittenLoudness;
    public override int Takes => 1;
    public override bool NeedsInstruments => true;

    public override double LoudnessOf(Stereo sound) => Meter.Whole(sound);

    public override IEnumerable<int> Cues => Loops && !BeginsAnew ? Played.Select(it => Stereo.Samples(it.Begins)) : [];

    /// <summary>The sections in the order of the tune.</summary>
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

/// <summary>An instrument and its seat.</summary>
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

    /// <summary>In LU against the lead.</summary>
    public double Level { get; }
    public double Pan { get; }
    public double Room { get; }
    public double? LowestHertz { get; }

    /// <summary>What a grid strikes.</summary>
    public int? DrumKey { get; }

    /// <summary>Bowed or blown: joined notes that swell.</summary>
    public bool Sings { get; }

    /// <summary>Plucked or struck: notes sound on.</summary>
    public bool Rings { get; }
    public bool IsBrass { get; }

    /// <summary>It joins in only while the music is full.</summary>
    public bool IsFuller { get; }
}

/// <summary>A value that goes evenly from one end of a section to the other.</summary>
readonly record struct Slope(double From, double To)
{
    public double At(double share) => From + (To - From) * share;
}

/// <summary>What a part plays in a section: a text for each bar, repeated until the section is full.</summary>
sealed record Passage(SourceLine Line, Slope Hard, string[] Bars);

sealed class Section(SourceLine line, Slope tempo, Signature signature)
{
    /// <summary>In quarters a minute.</summary>
    public Slope Tempo = tempo;

    public Signature Signature = signature;

    /// <summary>For each bar.</summary>
    public List<Chord[]> Chords = [];

    public Dictionary<Part, Passage> Passages = [];

    /// <summary>Who carry the tune there, at once or in turn: nobody else is as loud.</summary>
    public List<Part> Leads = [];

    /// <summary>Counted from 1: what grinds or misses its chord there is meant to.</summary>
    public List<int> MeantBars { get; } = [];

    public SourceLine Line => line;
}

/// <param name="Index">In its section.</param>
sealed record Bar(Section Section, int Index)
{
    public Chord[] Chords => Section.Chords[Index];

    public override string ToString() => $"{Section.Line[1]}, bar {Index + 1}";
}
