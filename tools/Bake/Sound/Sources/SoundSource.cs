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

    public abstract bool NeedsInstruments { get; }

    /// <param name="take">Counted from 1.</param>
    public abstract Stereo Render(int take, Orchestra orchestra);

    /// <summary>Measures a rendering in the way that its <see cref="Loudness"/> is meant.</summary>
    public abstract double LoudnessOf(Stereo sound);

    protected void Master(Stereo sound)
    {
        var loudness = LoudnessOf(sound);
        if (!(loudness > Meter.Silence))
            throw Lines[0].Mistake($"nothing of '{Name}' can be heard");

        sound.Scale(Runtime.Sound.Gain(Loudness - loudness));
        Limiter.Apply(sound);
    }
}
