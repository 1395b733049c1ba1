namespace Bake.Sound;

/// <summary>A sound effect made of layers that are mixed. Its takes differ slightly in pitch, timing, noise and the balance of the layers.</summary>
sealed class Effect : SoundSource
{
    public const string Ending = ".fx";
    const double RoomSize = 0.55;
    const double LooseSeconds = 0.006, LooseDecibels = 1;            // how far takes stray from what is written
    const double EvenlySpread = 0.618;                               // any number of multiples of it, modulo 1, are evenly spread
    const double ScatteredHalfTones = 2, ScatteredDecibels = 8;      // how far repeats of a layer stray in pitch, and how much softer they may be

    readonly List<Layer> _layers = [];
    readonly string _bareName;
    readonly double _shift, _vary, _room, _roomSeconds;
    readonly double? _longestSeconds;

    /// <param name="earlier">The effects above this one in the file, whose layers it can take over with <c>like</c>.</param>
    public Effect(string folder, SourceLine line, IReadOnlyDictionary<string, Effect> earlier) : base(folder + line[1])
    {
        Lines.Add(line);
        _bareName = line[1];
        var options = new Options(line, first: 2);
        Kind = options.Choice<SoundKind>("kind");
        Loudness = options.Number("loudness", or: -20);
        Takes = options.Count("takes");
        _shift = options.Number("shift");
        _vary = options.Number("vary");
        Softer = options.Number("softer");
        _room = options.Number("room") / 100;
        _roomSeconds = options.Positive("seconds", or: 0.5);
        LoopSeconds = options.Has("loop") ? options.Positive("loop", or: 0) : null;
        _longestSeconds = options.Has("length") ? options.Positive("length", or: 0) : null;
        if (options.Has("like"))
            line.Known(earlier, options.Text("like"), "earlier effect")._layers.ForEach(Add);
        options.RefuseUnasked();
    }

    public override SoundKind Kind { get; }
    public override double Loudness { get; }
    public override int Takes { get; }
    public override double Softer { get; }
    public override double? LoopSeconds { get; }
    public override bool NeedsInstruments => _layers.Exists(layer => layer.NeedsInstruments);

    public void Add(Layer layer)
    {
        _layers.Add(layer);
        Lines.AddRange(layer.Lines);
    }

    public override double LoudnessOf(Stereo sound) => Loops ? Meter.Whole(sound) : Meter.LoudestMoment(sound);

    public override Rendering Render(int take, Orchestra orchestra)
    {
        var chance = new Random(_bareName.Sum(letter => letter * 131) + take * 977);
        var halfTones = _shift + _vary * (Takes > 1 ? 2.0 * (take - 1) / (Takes - 1) - 1 : 0) + Loose(_vary * 0.2, chance);
        var strokes = _layers.SelectMany(layer => Strokes(layer, halfTones, chance, orchestra)).ToList();

        var end = strokes.Select(stroke => stroke.At + stroke.Sound.Length).Append(0).Max();
        var mix = new Stereo(Math.Max(1, LoopSeconds is { } seconds ? Stereo.Samples(seconds) : end + Stereo.Samples(_roomSeconds)));
        foreach (var stroke in strokes)
            mix.Add(stroke.Sound, stroke.At, stroke.Gain, stroke.Pan, Loops);
        if (_room > 0)
            mix.Add(Room.Answer(mix, _roomSeconds, RoomSize), gain: _room, wraps: Loops);

        var sound = new Rendering(Loops ? mix : mix.Trimmed(_longestSeconds));
        Master(sound, Loudness - Softer * (take * EvenlySpread % 1));
        return sound;
    }

    /// <summary>Renders a layer: once, or many times at random moments, for birds, sparks or crumbs.</summary>
    IEnumerable<Stroke> Strokes(Layer layer, double halfTones, Random chance, Orchestra orchestra)
    {
        var options = layer.ReadOptions();
        var times = options.Count("times");
        for (var i = 0; i < times; i++)
        {
            var at = options.Number("at");
            if (times > 1)
                at += chance.NextDouble() * options.Positive("within", or: LoopSeconds ?? 1);
            else if (at > 0)
                at += Loose(LooseSeconds, chance);

            var shift = halfTones + options.Number("shift") + (times > 1 ? Spread(ScatteredHalfTones, chance) : 0);
            var decibels = options.Number("gain") + Loose(LooseDecibels, chance) - (times > 1 ? chance.NextDouble() * ScatteredDecibels : 0);
            var sound = layer.Render(options, shift, chance, orchestra);
            yield return new Stroke(sound, Stereo.Samples(at), Runtime.Sound.Gain(decibels), options.Number("pan") / 100);
        }
        options.RefuseUnasked();
    }

    /// <summary>Returns a random deviation between takes. 0 if the effect has only one, which sounds exactly as written.</summary>
    double Loose(double width, Random chance) => Spread(Takes > 1 ? width : 0, chance);

    static double Spread(double width, Random chance) => Generators.Hiss(chance) * width;

    sealed record Stroke(Stereo Sound, int At, double Gain, double Pan);
}
