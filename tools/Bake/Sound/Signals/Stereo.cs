using System.Runtime.InteropServices;

namespace Bake.Sound;

/// <summary>A piece of sound, as samples for the left and the right channel.</summary>
/// <param name="rate">Samples per second.</param>
sealed class Stereo(float[] left, float[] right, int rate = Stereo.FullRate)
{
    public const int FullRate = SoundTake.SamplesPerSecond;

    /// <summary>Samples below this part of the peak count as silence at the end of a sound.</summary>
    const float Faint = 0.003f;

    /// <summary>How many samples are mixed at a time.</summary>
    const int Patch = 4096;

    public Stereo(int length, int rate = FullRate) : this(new float[length], new float[length], rate) { }

    public float[] Left => left;
    public float[] Right => right;
    public float[][] Sides => [left, right];
    public int Length => left.Length;
    public int Rate => rate;
    public double Seconds => Length / (double)rate;

    public static int Samples(double seconds, int rate = FullRate) => (int)(seconds * rate);

    public static Stereo Centred(float[] samples) => new(samples, [.. samples]);

    public float Peak()
    {
        var peak = 0f;
        for (var i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        return peak;
    }

    /// <summary>Mixes another sound into this one.</summary>
    /// <param name="pan">From -1 (left) to 1 (right).</param>
    /// <param name="wraps">True if what runs past the end goes on at the start, for loops. Otherwise it is cut.</param>
    public void Add(Stereo other, int at = 0, double gain = 1, double pan = 0, bool wraps = false)
    {
        if (!wraps)
        {
            AddClipped(other, at, gain, pan);
            return;
        }
        for (var start = (at % Length + Length) % Length; start + other.Length > 0; start -= Length)
            AddClipped(other, start, gain, pan);
    }

    public void Scale(float gain)
    {
        for (var i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    /// <summary>Returns the sound with that many samples. Missing ones are filled in with straight lines, as the window does.</summary>
    public Stereo Stretched(int length) => new(Stretched(left, length), Stretched(right, length));

    static float[] Stretched(float[] side, int length)
    {
        var stretched = new float[length];
        var step = side.Length / (double)length;
        for (var i = 0; i < length; i++)
        {
            var place = i * step;
            var before = (int)place;
            stretched[i] = float.Lerp(side[before], side[before + 1 < side.Length ? before + 1 : 0], (float)(place - before));
        }
        return stretched;
    }

    /// <summary>Returns the sound without silence at its end. If <paramref name="longestSeconds"/> is set, keeps no more, and fades slowly.</summary>
    public Stereo Trimmed(double? longestSeconds = null)
    {
        var faint = Faint * Peak();
        var end = longestSeconds is { } seconds ? Math.Min(Length, Samples(seconds)) : Length;
        while (end > 1 && Math.Abs(left[end - 1]) < faint && Math.Abs(right[end - 1]) < faint)
            end--;

        var trimmed = new Stereo(left[..end], right[..end]);
        trimmed.FadeOut(Samples(Math.Min(trimmed.Seconds * 0.4, longestSeconds == null ? 0.02 : 1)));
        return trimmed;
    }

    /// <summary>Applies a filter to both channels. It first runs over the end, so that loops stay seamless.</summary>
    public void Filter(Biquad filter)
    {
        for (var i = Math.Max(0, Length - rate); i < left.Length; i++)
            filter.Next(left[i], right[i]);
        for (var i = 0; i < left.Length; i++)
        {
            var filtered = filter.Next(left[i], right[i]);
            left[i] = (float)filtered[0];
            right[i] = (float)filtered[1];
        }
    }

    void AddClipped(Stereo other, int at, double gain, double pan)
    {
        var (from, to) = (Math.Max(0, -at), Math.Max(0, at));
        var count = Math.Min(other.Length - from, Length - to);
        if (count <= 0)
            return;

        AddScaled(other.Left.AsSpan(from, count), left.AsSpan(to, count), (float)(gain * Math.Min(1, 1 - pan)));
        AddScaled(other.Right.AsSpan(from, count), right.AsSpan(to, count), (float)(gain * Math.Min(1, 1 + pan)));
    }

    /// <summary>Mixes samples in, skipping stretches of silence to save time.</summary>
    static void AddScaled(Span<float> from, Span<float> to, float gain)
    {
        for (var at = 0; at < from.Length; at += Patch)
        {
            var part = from.Slice(at, Math.Min(Patch, from.Length - at));
            if (part.ContainsAnyExcept(0))
                AddAll(part, to[at..], gain);
        }
    }

    static void AddAll(Span<float> from, Span<float> to, float gain)
    {
        var many = MemoryMarshal.Cast<float, Vector<float>>(from);
        var sums = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < many.Length; i++)
            sums[i] += many[i] * gain;
        for (var i = many.Length * Vector<float>.Count; i < from.Length; i++)
            to[i] += from[i] * gain;
    }

    void FadeOut(int samples)
    {
        for (var i = 0; i < samples; i++)
        {
            left[^(i + 1)] *= i / (float)samples;
            right[^(i + 1)] *= i / (float)samples;
        }
    }
}
