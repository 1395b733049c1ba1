namespace Bake.Sound;

/// <summary>Finds what a listener would call wrong: notes out of an instrument's range, first beats that don't fit the chord, harsh half tones.</summary>
static class TuneCheck
{
    const double LeaningEighths = 2, GrindingEighths = 1.5;   // shorter notes don't disturb

    /// <summary>The ranges of instruments whose names begin with these words, at the pitch at which they sound.</summary>
    static readonly (string Instrument, string Lowest, string Highest)[] Ranges =
    [
        ("Flute", "c4", "c7"), ("Recorder", "c5", "d7"), ("Oboe", "b3", "f6"), ("Clarinet", "d3", "a6"), ("Bassoon", "b1", "d5"),
        ("French Horns", "b1", "f5"), ("Trumpet", "e3", "b5"), ("Trombone", "e2", "b4"),
        ("Fiddle", "g3", "b6"), ("Violins", "g3", "e7"), ("Violas", "c3", "c6"), ("Celli", "c2", "a4"), ("Basses", "c1", "g3"),
        ("Harp", "c1", "f7"), ("Celesta", "c4", "c8"),
        ("Choir", "e3", "g5"), ("Timpani", "c2", "c4"), ("Mandolin", "g3", "a6"), ("Tubular Bells", "c4", "f5"),
    ];

    sealed record Tone(Part Part, Written Note, int Key)
    {
        public override string ToString() => $"{Part.Name} {Pitch.Name(Key)}";
    }

    /// <summary>Returns all faults with file and line, except for those in bars that a line <c>meant</c> lists.</summary>
    public static IEnumerable<string> Faults(Tune tune)
    {
        var tones = tune.Parts.Values.Where(part => part.DrumKey == null)
            .SelectMany(part => Stave.Read(tune, part).SelectMany(note => note.Keys.Select(key => new Tone(part, note, key))))
            .OrderBy(tone => tone.Note.At).ToList();
        return (from it in tones.Index()
                let bar = tune.Bars[(int)(it.Item.Note.At / tune.BarEighths)]
                where !bar.Section.MeantBars.Contains(bar.Index + 1)
                from fault in FaultsOf(it.Item, bar, tune, earlier: tones.Take(it.Index))
                select bar.Section.Passages[it.Item.Part].Line.Mistake($"{bar}: {fault}").Message).Distinct();
    }

    static IEnumerable<string> FaultsOf(Tone tone, Bar bar, Tune tune, IEnumerable<Tone> earlier)
    {
        var ranges = Ranges.Where(range => tone.Part.Instrument.StartsWith(range.Instrument));
        if (ranges.Any(range => tone.Key < Pitch.Named(range.Lowest) || tone.Key > Pitch.Named(range.Highest)))
            yield return $"{tone} can't be played";

        if (tone.Note.At % tune.BarEighths == 0 && tone.Note.Eighths >= LeaningEighths && !bar.Chords[0].Holds(tone.Key))
            yield return $"{tone} is not in {bar.Chords[0].Name}";

        var chord = bar.Chords.First(chord => tone.Note.At % tune.BarEighths < chord.Ends);
        foreach (var other in earlier.Where(other => Math.Min(other.Note.End, tone.Note.End) - tone.Note.At >= GrindingEighths && Grind(tone, other, chord)))
            yield return $"{tone} clashes with {other}";
    }

    static bool Grind(Tone one, Tone other, Chord chord) => Math.Abs(one.Key - other.Key) switch
    {
        1 or Pitch.Octave + 1 => true,
        Pitch.Octave - 1 => one.Part == other.Part && !(chord.Holds(one.Key) && chord.Holds(other.Key)),   // a major seventh belongs to some chords
        _ => false,
    };
}
