namespace Bake.Sound;

/// <summary>Keeps peaks below a ceiling by briefly lowering the volume around each. The sound's end and start count as joined, for loops.</summary>
static class Limiter
{
    const double ReachSeconds = 0.005;

    /// <param name="sound">The sound whose peaks are measured.</param>
    /// <param name="layers">The sounds that are lowered: the measured one and those that it was mixed from.</param>
    /// <returns>True if a peak was too high.</returns>
    public static bool Apply(Stereo sound, Stereo[] layers, double decibels)
    {
        var ceiling = Runtime.Sound.Gain(decibels);
        if (sound.Peak() <= ceiling)
            return false;

        var reach = Stereo.Samples(ReachSeconds, sound.Rate);
        var allowed = AllowedGains(sound, ceiling, reach);
        var sum = Enumerable.Range(-reach, 2 * reach + 1).Sum(i => (double)allowed[Wrap(i, sound)]);
        for (var i = 0; i < sound.Length; i++)
        {
            var average = (float)(sum / (2 * reach + 1));
            foreach (var layer in layers)
            {
                layer.Left[i] *= average;
                layer.Right[i] *= average;
            }
            sum += allowed[Wrap(i + reach + 1, sound)] - allowed[Wrap(i - reach, sound)];
        }
        return true;
    }

    /// <summary>Returns the highest volume allowed at each sample. A peak lowers all samples near it, so that their average is low enough.</summary>
    static float[] AllowedGains(Stereo sound, float ceiling, int reach)
    {
        var allowed = new float[sound.Length];
        Array.Fill(allowed, 1);
        for (var i = 0; i < sound.Length; i++)
        {
            var peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            for (var near = i - reach; peak > ceiling && near <= i + reach; near++)
                allowed[Wrap(near, sound)] = Math.Min(allowed[Wrap(near, sound)], ceiling / peak);
        }
        return allowed;
    }

    static int Wrap(int index, Stereo sound) => (index % sound.Length + sound.Length) % sound.Length;
}
