using System.Runtime.Intrinsics;

namespace Bake.Sound;

/// <summary>Measures loudness as ears hear it, in LUFS (EBU R 128).</summary>
static class Meter
{
    public const double Silence = -70;
    const double QuietPassages = 10;   // LU below the average: they don't count
    const int StepsPerSecond = 10, StepsPerMoment = 4;

    /// <summary>Over the whole length, without its rests.</summary>
    public static double Whole(Stereo sound) => Average(Moments(sound));

    /// <summary>Of some of a sound's <see cref="Moments"/>, without the rests among them.</summary>
    public static double Average(IEnumerable<double> moments)
    {
        var heard = moments.Where(power => Lufs(power) > Silence).DefaultIfEmpty(0).ToList();
        var gate = Lufs(heard.Average()) - QuietPassages;
        return Lufs(heard.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>Of the loudest 0.4 seconds.</summary>
    public static double LoudestMoment(Stereo sound) => Lufs(Moments(sound).Max());

    static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>Those that lie wholly between two seconds of the sound, and at least one.</summary>
    public static ArraySegment<double> Between(double[] moments, double begins, double ends)
    {
        var first = (int)(begins * StepsPerSecond);
        return new(moments, first, Math.Clamp((int)(ends * StepsPerSecond) - StepsPerMoment - first, 1, moments.Length - first));
    }

    /// <summary>The power of 0.4 seconds each; one begins every tenth of a second.</summary>
    public static double[] Moments(Stereo sound)
    {
        var powers = Powers(sound);
        return [.. Enumerable.Range(0, powers.Length - StepsPerMoment + 1).Select(first => powers[first..(first + StepsPerMoment)].Average())];
    }

    /// <summary>Of each step, after the standard's two filters: a head, and an ear that is deaf to rumble.</summary>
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
