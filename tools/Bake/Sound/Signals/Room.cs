using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Bake.Sound;

/// <summary>Makes the echo of a room: eight delays of different lengths that feed each other and lose their treble.</summary>
static class Room
{
    const float Brightness = 0.65f, Level = 0.35f;
    const double FirstEchoSeconds = 0.012, LowestHertz = 180;

    /// <summary>How many samples the echoes are remembered for. Must be more than the longest echo of the largest room.</summary>
    const int Memory = 4096;

    static readonly int[] EchoSamples = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    /// <summary>The volume of each echo in the left channel, and in the right one. Half of them are inverted.</summary>
    static readonly Vector256<float> OnLeft = Vector256.Create(Level, 0, -Level, 0, Level, 0, -Level, 0), OnRight = Vector256.Create(0, Level, 0, -Level, 0, Level, 0, -Level);

    /// <summary>Returns only the room's echo of a sound, without the sound itself.</summary>
    /// <param name="seconds">The time in which the echo falls by 60 dB.</param>
    /// <param name="size">Multiplies the time between echoes.</param>
    public static Stereo Answer(Stereo dry, double seconds, double size)
    {
        var wet = new Stereo(dry.Length + Stereo.Samples(seconds * 1.2, dry.Rate), dry.Rate);
        wet.Add(dry, at: FirstEcho(size, dry.Rate));
        Fill(wet, seconds, size);
        return wet;
    }

    /// <summary>Returns after how many samples the first echo of a room of that size begins.</summary>
    public static int FirstEcho(double size, int rate) => Stereo.Samples(FirstEchoSeconds * size, rate);

    /// <summary>Replaces a sound by its echo in a room, from the first echo on. What would last longer than the sound is cut.</summary>
    public static void Fill(Stereo sound, double seconds, double size)
    {
        sound.Filter(Biquad.HighPass(LowestHertz, 0.7, sound.Rate));
        Diffuse(sound.Left, DelaysOf([229, 113, 397], 1));
        Diffuse(sound.Right, DelaysOf([241, 109, 379], 1));
        var echoes = DelaysOf(EchoSamples, size);
        Resound(sound.Left, sound.Right, echoes, [.. echoes.Select(samples => (float)Math.Pow(10, -3.0 * samples / sound.Rate / seconds))]);

        int[] DelaysOf(int[] samples, double size) => Array.ConvertAll(samples, it => (int)(it * size * sound.Rate / Stereo.FullRate));
    }

    /// <summary>Turns each sharp sound into a cloud of sounds. Otherwise the echo of drums would flutter.</summary>
    static void Diffuse(float[] side, int[] delays)
    {
        foreach (var line in delays.Select(delay => new float[delay]))
        {
            for (int at = 0, count; at < side.Length; at += count)
            {
                count = Math.Min(line.Length, side.Length - at);
                Scatter(side.AsSpan(at, count), line);
            }
        }
    }

    /// <param name="line">The delay's memory: holds what was sent into it last time, and receives what is sent now.</param>
    static void Scatter(Span<float> sound, Span<float> line)
    {
        const float feedback = 0.6f, floor = (float)Biquad.Floor;
        var i = 0;
        for (; i <= sound.Length - Vector<float>.Count; i += Vector<float>.Count)
        {
            var late = new Vector<float>(line[i..]);
            var sent = new Vector<float>(sound[i..]) - late * feedback + new Vector<float>(floor);
            sent.CopyTo(line[i..]);
            (late + sent * feedback).CopyTo(sound[i..]);
        }
        for (; i < sound.Length; i++)
        {
            var late = line[i];
            line[i] = sound[i] - late * feedback + floor;
            sound[i] = late + line[i] * feedback;
        }
    }

    /// <param name="shares">How much of each echo is left when it returns.</param>
    static void Resound(float[] left, float[] right, int[] delays, float[] shares)
    {
        var kept = Vector256.Create(shares);
        var sent = new Vector256<float>[Memory];
        var echoes = Vector256<float>.Zero;
        for (var i = 0; i < left.Length; i++)
        {
            var back = Vector256.Create(At(0), At(1), At(2), At(3), At(4), At(5), At(6), At(7));
            echoes += (back * kept - echoes) * Brightness;
            var shared = Vector256.Sum(echoes) * 2 / delays.Length;
            sent[i % Memory] = echoes + Vector256.Create(Vector128.Create(left[i], right[i], left[i], right[i])) - Vector256.Create(shared);
            left[i] = Vector256.Dot(echoes, OnLeft);
            right[i] = Vector256.Dot(echoes, OnRight);

            [MethodImpl(MethodImplOptions.AggressiveInlining)]
            float At(int echo) => sent[(i - delays[echo]) & (Memory - 1)].GetElement(echo);
        }
    }
}
