using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Bake.Sound;

/// <summary>A second-order filter with fixed settings, for both channels at once. It is a struct, so a copy has its own state.</summary>
struct Biquad(double now, double before, double earlier, double fedBack, double fedBackEarlier)
{
    /// <summary>A tiny number that is added to feedback. Otherwise numbers in silence would get so small that calculating takes a hundred times as long.</summary>
    public const double Floor = 1e-18;

    readonly Vector128<double> _now = Vector128.Create(now), _before = Vector128.Create(before), _earlier = Vector128.Create(earlier);
    readonly Vector128<double> _fedBack = Vector128.Create(-fedBack), _fedBackEarlier = Vector128.Create(-fedBackEarlier);
    Vector128<double> _carry, _nextCarry;

    public static Biquad HighPass(double hertz, double sharpness, int rate)
    {
        var warp = Math.Tan(Math.PI * hertz / rate);
        return Normalised(1, -2, 1, warp, sharpness);
    }

    /// <summary>Makes a filter that raises everything above a frequency.</summary>
    public static Biquad Shelf(double hertz, double decibels, double sharpness, int rate)
    {
        var warp = Math.Tan(Math.PI * hertz / rate);
        var high = Math.Pow(10, decibels / 20);
        var band = Math.Pow(high, 0.4997) * warp / sharpness;
        var low = warp * warp;
        return Normalised(high + band + low, 2 * (low - high), high - band + low, warp, sharpness);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector128<double> Next(Vector128<double> sample)
    {
        var result = Vector128.FusedMultiplyAdd(_now, sample, _carry);
        _carry = Vector128.FusedMultiplyAdd(_fedBack, result, Vector128.FusedMultiplyAdd(_before, sample, _nextCarry));
        _nextCarry = Vector128.FusedMultiplyAdd(_fedBackEarlier, result, Vector128.FusedMultiplyAdd(_earlier, sample, Vector128.Create(Floor)));
        return result;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector128<double> Next(float left, float right) => Next(Vector128.Create((double)left, right));

    static Biquad Normalised(double now, double before, double earlier, double warp, double sharpness)
    {
        var whole = 1 + warp / sharpness + warp * warp;
        return new(now / whole, before / whole, earlier / whole, 2 * (warp * warp - 1) / whole, (1 - warp / sharpness + warp * warp) / whole);
    }
}

/// <summary>A filter whose frequency can change while it runs.</summary>
struct Sweep(double sharpness, int rate = Stereo.FullRate)
{
    /// <summary>How many samples pass between changes of the frequency, which cost more than filtering. More often wouldn't be heard.</summary>
    public const int SamplesPerTuning = 32;

    readonly double _damping = 1 / sharpness;
    double _warp, _scale = 1, _band, _low;

    public void Tune(double hertz)
    {
        _warp = Math.Tan(Math.PI * Math.Clamp(hertz, 20, rate * 0.45) / rate);
        _scale = 1 / (1 + _damping * _warp + _warp * _warp);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public (double Low, double Band, double High) Next(double sample)
    {
        var high = (sample + Biquad.Floor - (_damping + _warp) * _band - _low) * _scale;
        var band = _warp * high + _band;
        var low = _warp * band + _low;
        _band = _warp * high + band;
        _low = _warp * band + low;
        return (low, band * _damping, high);
    }
}
