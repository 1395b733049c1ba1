namespace Bake.Sound;

/// <summary>A sound as it is authored: an effect or a tune.</summary>
abstract class SoundSource(string name)
{
    /// <summary>How often a sound is brought to its loudness at most. Lowering its peaks makes it a little softer each time.</summary>
    const int MostRounds = 5;
    const double Unheard = 0.3;   // decibels: a difference that nobody hears

    /// <summary>The sound's name with its folder, such as <c>battle/coin</c>.</summary>
    public string Name => name;

    /// <summary>All lines that decide how the sound is made, with its own first line in front.</summary>
    public List<SourceLine> Lines { get; } = [];

    public abstract SoundKind Kind { get; }

    /// <summary>The length of a loop, whose end leads into its beginning. Null for other sounds.</summary>
    public abstract double? LoopSeconds { get; }

    public bool Loops => LoopSeconds != null;

    /// <summary>The loudness that the sound must have, in LUFS. <see cref="LoudnessOf"/> says how it is measured.</summary>
    public abstract double Loudness { get; }

    public abstract int Takes { get; }

    /// <summary>By how many decibels a take may be softer than <see cref="Loudness"/>.</summary>
    public virtual double Softer => 0;

    /// <summary>The samples at which a tune can go on after an interruption: the starts of its sections. Empty for other sounds.</summary>
    public virtual IEnumerable<int> Cues => [];

    public abstract bool NeedsInstruments { get; }

    /// <param name="take">Counted from 1.</param>
    public abstract Rendering Render(int take, Orchestra orchestra);

    /// <summary>Measures a sound's loudness: <see cref="Loudness"/> may mean that of the whole sound or of its loudest moment.</summary>
    public abstract double LoudnessOf(Stereo sound);

    /// <summary>Brings a rendered sound to its loudness, and its peaks below <see cref="Ceiling"/>.</summary>
    /// <param name="loudness">The loudness of all layers together, in LUFS.</param>
    protected void Master(Rendering it, double loudness)
    {
        if (loudness >= 0)
            throw Lines[0].Mistake($"the loudness of '{Name}' must be less than 0");

        var whole = it.Whole();
        Stereo[] all = [.. it.Layers.Append(whole).Distinct()];
        for (var round = 0; round < MostRounds; round++)
        {
            var measured = LoudnessOf(whole);
            if (!(measured > Meter.Silence))
                throw Lines[0].Mistake($"nothing of '{Name}' can be heard");
            if (round > 0 && loudness - measured < Unheard)
                break;

            foreach (var layer in all)
                layer.Scale(Runtime.Sound.Gain(loudness - measured));
            if (!Limiter.Apply(whole, all, Ceiling))
                break;
        }
    }

    /// <summary>The highest peak allowed, in decibels. Loudness ignores very short peaks, but ears don't.</summary>
    public double Ceiling => Kind switch
    {
        SoundKind.Alarm => -10,
        SoundKind.Alert => -12.5,
        SoundKind.Interface or SoundKind.Voice => -13.5,
        SoundKind.Battle => -15,   // several come at once
        SoundKind.Tune or SoundKind.Stinger => Loudness + 14,
        _ => -2,   // encoding adds up to 1 dB
    };
}

/// <summary>A sound after rendering, before it is encoded.</summary>
/// <param name="Fuller">The instruments that aren't always heard: in battles, they join in when enemies come. Null for most sounds.</param>
sealed record Rendering(Stereo Sound, Stereo? Fuller = null)
{
    public Stereo[] Layers => Fuller == null ? [Sound] : [Sound, Fuller];

    public Stereo Whole()
    {
        if (Fuller == null)
            return Sound;

        var whole = new Stereo(Sound.Length, Sound.Rate);
        Array.ForEach(Layers, layer => whole.Add(layer));
        return whole;
    }
}
