namespace Bake.Sound;

/// <summary>One line of an effect: a generator of sound, and the filters that are applied to it.</summary>
/// <param name="throat">The voice that speaks, if the line is speech.</param>
sealed class Layer(SourceLine line, SourceLine? throat)
{
    static readonly string[] Kinds = ["tone", "noise", "pluck", "ring", "play", "say"];

    enum Pass { Low, High, Band }

    public SourceLine[] Lines => throat == null ? [line] : [line, throat];

    public bool NeedsInstruments => line[0] == "play";

    /// <summary>Reads the line's options anew for each rendering, because similar effects share layers and are rendered in parallel.</summary>
    public Options ReadOptions() => throat == null ? new Options(line, first: 1) : new Options(line, first: 2, new Options(throat, first: 2));

    public Stereo Render(Options options, double halfTones, Random chance, Orchestra orchestra)
    {
        var stretch = Math.Pow(2, halfTones / Pitch.Octave);
        var sound = line[0] switch
        {
            "tone" => Generators.Tone(options, stretch),
            "noise" => Generators.Noise(options, chance),
            "pluck" => Generators.Pluck(options, stretch, chance),
            "ring" => Generators.Ring(options, stretch, chance),
            "play" => Play(options, (int)Math.Round(halfTones), orchestra),
            "say" => Speech.Say(options, stretch, chance),
            var unknown => throw line.Unknown("layer", unknown, Kinds),
        };
        foreach (var side in sound.Sides)
        {
            if (options.Has("drive"))
                Drive(side, options.Number("drive"));
            Filter(side, Pass.Low, options);
            Filter(side, Pass.High, options);
            Filter(side, Pass.Band, options);
        }
        return sound;
    }

    Stereo Play(Options options, int halfTones, Orchestra orchestra)
    {
        var step = options.Number("step", or: 0.08);
        var seconds = options.Positive("length", or: 0.3);
        var hard = options.Number("hard", or: 90);
        var rise = options.Number("rise");
        var octave = (int)options.Number("octave", or: 5);
        var notes = options.Text("notes", or: "g").Split(',').SelectMany((chord, i) => chord.Split('+')
            .Select(note => new Note(i * step, seconds, Pitch.Key(note, octave, Signature.None, line) + halfTones, hard + i * rise)));
        return orchestra.Find(options.Text("on").Replace('_', ' '), line).Play([.. notes], tailSeconds: 2);
    }

    static void Drive(float[] side, double drive)
    {
        for (var i = 0; i < side.Length; i++)
            side[i] = (float)Math.Tanh(side[i] * drive);
    }

    static void Filter(float[] side, Pass pass, Options options)
    {
        var name = pass.ToString().ToLowerInvariant();
        if (!options.Has(name))
            return;

        var hertz = options.Curve(name);
        var filter = new Sweep(options.Positive("sharp", or: pass == Pass.Band ? 2 : 0.7));
        for (var i = 0; i < side.Length; i++)
        {
            if (i % Sweep.SamplesPerTuning == 0)
                filter.Tune(hertz[i / (double)Stereo.FullRate]);
            var (low, band, high) = filter.Next(side[i]);
            side[i] = (float)(pass == Pass.Low ? low : pass == Pass.High ? high : band);
        }
    }
}
