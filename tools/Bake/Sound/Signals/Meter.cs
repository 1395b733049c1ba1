namespace Bake.Sound;

/// <summary>Measures loudness as ears hear it, in LUFS (EBU R 128).</summary>
static class Meter
{
    public const double Silence = -70;
    const double QuietPassages = 10;   // LU below the average: they don't count
    const int Step = Stereo.Rate / 10, StepsPerMoment = 4;

    /// <summary>Over the whole length, without its rests.</summary>
    public static double Whole(Stereo sound)
    {
        var heard = Moments(sound).Where(power => Lufs(power) > Silence).DefaultIfEmpty(0).ToList();
        var gate = Lufs(heard.Average()) - QuietPassages;
        return Lufs(heard.Where(power => Lufs(power) > gate).Average());
    }

    /// <summary>Of the loudest 0.4 seconds.</summary>
    public static double LoudestMoment(Stereo sound) => Lufs(Moments(sound).Max());

    static double Lufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    static IEnumerable<double> Moments(Stereo sound)
    {
        var powers = Powers(sound.Left, sound.Right);
        return Enumerable.Range(0, powers.Length - StepsPerMoment + 1).Select(first => powers[first..(first + StepsPerMoment)].Average());
    }

    /// <summary>Of each step, after the standard's two filters: a head, and an ear that is deaf to rumble.</summary>
    static double[] Powers(float[] left, float[] right)
    {
        var powers = new double[Math.Max(left.Length / Step + 1, StepsPerMoment)];
        var (leftHead, leftEar) = (Biquad.Shelf(1681.97, 4, 0.7072), Biquad.HighPass(38.14, 0.5003));
        var (rightHead, rightEar) = (leftHead, leftEar);
        for (var start = 0; start < left.Length; start += Step)
        {
            var count = Math.Min(Step, left.Length - start);
            if (!left.AsSpan(start, count).ContainsAnyExcept(0) && !right.AsSpan(start, count).ContainsAnyExcept(0))
                continue;

            var sum = 0.0;
            for (var i = start; i < start + count; i++)
            {
                var onLeft = leftEar.Next(leftHead.Next(left[i]));
                var onRight = rightEar.Next(rightHead.Next(right[i]));
                sum += onLeft * onLeft + onRight * onRight;
            }
            powers[start / Step] = sum / Step;
        }
        return powers;
    }
}
