namespace Bake.Sound;

/// <summary>
/// Puts a loop into fewer samples, or readies one that has few: the window fills in the others by going straight from one to the next. What they can't carry
/// is taken out, and the treble raised that the straight lines will dull.
/// </summary>
sealed class Thinner
{
    const int Reach = 16, Phases = 64, Partials = 64;   // taps on each side, places between two samples, cosines of which a kernel is made
    const double HighestShare = 0.46;                   // of the new rate; the half of it can't be filtered sharply

    readonly double _step;
    readonly float[][] _kernels;

    /// <param name="step">From one sample that is kept to the next.</param>
    Thinner(double step)
    {
        _step = step;
        _kernels = [.. Enumerable.Range(0, Phases + 1).Select(phase => KernelAt(phase / (double)Phases))];
    }

    public static Stereo Thin(Stereo loop, int rate)
    {
        var length = (int)(loop.Length * (long)rate / loop.Rate);
        var thinner = new Thinner(loop.Length / (double)length);
        return new(thinner.Thin(loop.Left, length), thinner.Thin(loop.Right, length), rate);
    }

    float[] Thin(float[] loop, int length)
    {
        float[] wrapped = [.. loop[^Reach..], .. loop, .. loop[..(Reach + 1)]];
        var thin = new float[length];
        for (var i = 0; i < length; i++)
        {
            var place = i * _step;
            var before = (int)place;
            var kernel = _kernels[(int)Math.Round((place - before) * Phases)];
            var sum = Vector<float>.Zero;
            for (var tap = 0; tap < kernel.Length; tap += Vector<float>.Count)
                sum += new Vector<float>(kernel, tap) * new Vector<float>(wrapped, before + 1 + tap);
            thin[i] = Vector.Sum(sum);
        }
        return thin;
    }

    /// <param name="between">Where the new sample lies: from 0, on an old one, to 1, on the next.</param>
    float[] KernelAt(double between)
    {
        var kernel = Enumerable.Range(1 - Reach, 2 * Reach).Select(sample => TapAt(sample - between)).ToList();
        var sum = kernel.Sum();
        return [.. kernel.Select(tap => (float)(tap / sum))];
    }

    double TapAt(double distance)
    {
        var sum = 0.0;
        for (var i = 0; i < Partials; i++)
        {
            var share = HighestShare * (i + 0.5) / Partials;
            var dulled = Math.Pow(Math.Sin(Math.PI * share) / (Math.PI * share), 2);
            sum += Math.Cos(2 * Math.PI * share / _step * distance) / dulled;
        }
        return sum * (1 + Math.Cos(Math.PI * Math.Min(1, Math.Abs(distance) / Reach)));
    }
}
