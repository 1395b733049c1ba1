namespace Bake.Sound;

/// <summary>A sound as it is authored: an effect or a tune.</summary>
abstract class SoundSource(string name)
{
    /// <summary>With its folder: <c>battle/coin</c>.</summary>
    public string Name => name;

    /// <summary>All the lines that decide how it sounds, its first one first.</summary>
    public List<SourceLine> Lines { get; } = [];

    public abstract SoundKind Kind { get; }

    /// <summary>Its end leads into its beginning.</summary>
    public abstract bool Loops { get; }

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
        var whole = it.Whole();
        var measured = LoudnessOf(whole);
        if (!(measured > Meter.Silence))
            throw Lines[0].Mistake($"nothing of '{Name}' can be heard");

        foreach (var layer in it.Layers.Append(whole).Distinct())
            layer.Scale(Runtime.Sound.Gain(loudness - measured));
        Limiter.Apply(whole, it.Layers);
    }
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
