using System.Runtime.CompilerServices;

namespace Bake.Sound;

/// <summary>A room: eight echoes of prime lengths that feed each other and lose their treble.</summary>
static class Room
{
    const double Brightness = 0.65, Level = 0.35;
    const double FirstEchoSeconds = 0.012, LowestHertz = 180;

    static readonly int[] EchoSamples = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    /// <summary>Only the room's answer, with its tail; the dry sound is not in it.</summary>
    /// <param name="seconds">Until it has fallen by 60 dB.</param>
    /// <param name="size">Stretches the time between echoes.</param>
    public static Stereo Answer(Stereo dry, double seconds, double size)
    {
        var wet = new Stereo(dry.Length + Stereo.Samples(seconds * 1.2));
        wet.Add(dry, at: Stereo.Samples(FirstEchoSeconds * size));
        Diffuse(wet.Left, 229, 113, 397);
        Diffuse(wet.Right, 241, 109, 379);
        Resound(wet.Left, wet.Right, [.. EchoSamples.Select(samples => new Echo((int)(samples * size), seconds))]);
        return wet;
    }

    /// <summary>Takes the rumble out and turns each stroke into a cloud of them, so that drums don't flutter.</summary>
    static void Diffuse(float[] side, params int[] delays)
    {
        const float feedback = 0.6f;
        var filter = Biquad.HighPass(LowestHertz, 0.7);
        for (var i = 0; i < side.Length; i++)
            side[i] = (float)(filter.Next(side[i]) + Biquad.Floor);

        foreach (var line in delays.Select(delay => new float[delay]))
        {
            for (int i = 0, spot = 0; i < side.Length; i++, spot = spot + 1 == line.Length ? 0 : spot + 1)
            {
                var late = line[spot];
                line[spot] = side[i] - feedback * late;
                side[i] = late + feedback * line[spot];
            }
        }
    }

    static void Resound(float[] left, float[] right, Echo[] echoes)
    {
        for (var i = 0; i < left.Length; i++)
        {
            var sum = 0.0;
            foreach (ref var echo in echoes.AsSpan())
                sum += echo.Return();

            var shared = 2 * sum / echoes.Length;
            for (var j = 0; j < echoes.Length; j += 2)
            {
                echoes[j].Send(left[i] - shared);
                echoes[j + 1].Send(right[i] - shared);
            }
            left[i] = (float)(Level * (echoes[0].Value - echoes[2].Value + echoes[4].Value - echoes[6].Value));
            right[i] = (float)(Level * (echoes[1].Value - echoes[3].Value + echoes[5].Value - echoes[7].Value));
        }
    }

    struct Echo(int samples, double ringSeconds)
    {
        readonly float[] _line = new float[samples];
        readonly double _kept = Math.Pow(10, -3.0 * samples / Stereo.Rate / ringSeconds);
        int _spot;

        public double Value { get; private set; }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public double Return() => Value += (_line[_spot] * _kept - Value) * Brightness;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Send(double added)
        {
            _line[_spot] = (float)(Value + added);
            _spot = _spot + 1 == _line.Length ? 0 : _spot + 1;
        }
    }
}
