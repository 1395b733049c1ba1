using System.Runtime.Intrinsics;

namespace Bake.Sound;

/// <summary>Measures loudness as ears hear it, in LUFS (EBU R 128).</summary>
static class Meter
{
    public const double Silence = -70;
    const double QuietPassages = 10;   // LU below the average: quieter passages don't count
    const int StepsPerSecond = 10, StepsPerMoment = 4;

    /// <summary>Returns the loudness of the whole sound, not counting rests.</summary>
    public static double Whole(Stereo sound) => Average(Moments(sound));

    /// <summary>Returns the average loudness of some of a sound's <see cref="Moments"/>, not counting rests.</summary>
    public static double Average(IEnumerable<double> moments)
    {
        var heard = moments.Where(power => Lufs(power) > Silence).DefaultIfEmpty(0).ToList();
        var gate = Lufs(heard.Average()) - QuietPassages;
        return Lufs(heard.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>Returns the loudness of the loudest 0.4 seconds.</summary>
    public static double LoudestMoment(Stereo sound) => Lufs(Moments(sound).Max());

    static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>Returns those <see cref="Moments"/> that lie completely between two times in seconds, but at least one.</summary>
    public static ArraySegment<double> Between(double[] moments, double begins, double ends)
    {
        var first = (int)(begins * StepsPerSecond);
        return new(moments, first, Math.Clamp((int)(ends * StepsPerSecond) - StepsPerMoment - first, 1, moments.Length - first));
    }

    /// <summary>Returns the power of overlapping stretches of 0.4 seconds, one for each tenth of a second.</summary>
    public static double[] Moments(Stereo sound)
    {
        var powers = Powers(sound);
        return [.. Enumerable.Range(0, powers.Length - StepsPerMoment + 1).Select(first => powers[first..(first + StepsPerMoment)].Average())];
    }

    /// <summary>Returns the power of each tenth of a second, after the standard's two filters. They imitate a head, and an ear that hardly hears rumble.</summary>
    static double[] Powers(Stereo sound)
    {
        var left = sound.Left;
        var right = sound.Right;
        var step = sound.Rate / StepsPerSecond;
        var powers = new double[Math.Max(left.Length / step + 1, StepsPerMoment)];
        var head = Biquad.Shelf(1681.97, 4, 0.7072, sound.Rate);
        var ear = Biquad.HighPass(38.14, 0.5003, sound.Rate);
        for (var start = 0; start < left.Length; start += step)
        {
            var count = Math.Min(step, left.Length - start);
            if (!left.AsSpan(start, count).ContainsAnyExcept(0) && !right.AsSpan(start, count).ContainsAnyExcept(0))
                continue;

            var sum = Vector128<double>.Zero;
            for (var i = start; i < start + count; i++)
            {
                var heard = ear.Next(head.Next(left[i], right[i]));
                sum += heard * heard;
            }
            powers[start / step] = Vector128.Sum(sum) / step;
        }
        return powers;
    }
}
