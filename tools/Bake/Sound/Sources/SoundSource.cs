namespace Bake.Sound;

/// <summary>A sound as it is authored: an effect or a tune.</summary>
abstract class SoundSource(string name)
{
    /// <summary>Whoever has his peaks held down is made louder again, so often at most.</summary>
    const int MostRounds = 5;
    const double Unheard = 0.3;   // decibels

    /// <summary>With its folder: <c>battle/coin</c>.</summary>
    public string Name => name;

    /// <summary>All the lines that decide how it sounds, its first one first.</summary>
    public List<SourceLine> Lines { get; } = [];

    public abstract SoundKind Kind { get; }

    /// <summary>The length of a sound whose end leads into its beginning.</summary>
    public abstract double? LoopSeconds { get; }

    public bool Loops => LoopSeconds != null;

    /// <summary>In LUFS: see <see cref="LoudnessOf"/>.</summary>
    public abstract double Loudness { get; }

    public abstract int Takes { get; }

    /// <summary>Decibels by which some takes are softer than the loudest.</summary>
    public virtual double Softer => 0;

    /// <summary>Where a phrase begins, in samples: after an interruption it goes on at one of these.</summary>
    public virtual IEnumerable<int> Cues => [];

    public abstract bool NeedsInstruments { get; }

    /// <param name="take">Counted from 1.</param>
    public abstract Rendering Render(int take, Orchestra orchestra);

    /// <summary>Measures a rendering in the way that its <see cref="Loudness"/> is meant.</summary>
    public abstract double LoudnessOf(Stereo sound);

    /// <param name="loudness">Of all of it together.</param>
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

    /// <summary>In decibels: loudness overlooks what lasts a hundredth of a second, but ears don't. Nothing knocks harder than an alarm.</summary>
    public double Ceiling => Kind switch
    {
        SoundKind.Alarm => -10,
        SoundKind.Alert => -12.5,
        SoundKind.Interface or SoundKind.Voice => -13.5,
        SoundKind.Battle => -15,   // several come at once
        SoundKind.Tune or SoundKind.Stinger => Loudness + 14,
        _ => -2,   // encoding adds up to one
    };
}

/// <summary>A sound as it was rendered.</summary>
/// <param name="Fuller">What joins in while the music is full, if anything does.</param>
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
