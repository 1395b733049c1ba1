namespace Bake.Sound;

/// <summary>
/// Lowers a loop's sample rate. The window fills missing samples in with straight lines, which dull the treble; so the treble is raised in advance, and
/// frequencies that the lower rate can't hold are removed.
/// </summary>
sealed class Thinner
{
    const int Reach = 16, Phases = 64, Partials = 64;   // samples on each side, positions between two samples, and cosines that make up a kernel
    const double HighestShare = 0.46;                   // the highest frequency kept, as a part of the new rate: no filter can cut sharply at half of it

    readonly double _step;
    readonly float[][] _kernels;

    /// <param name="step">How many old samples there are for each new one.</param>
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

    /// <param name="between">Where the new sample lies between two old ones, from 0 to 1.</param>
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
