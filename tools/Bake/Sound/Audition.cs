namespace Bake.Sound;

/// <summary>Decodes each finished take as the game will play it, and rejects it if the loudness is wrong, or if it peaks or clicks.</summary>
static class Audition
{
    /// <summary>How many decibels the encoding may change a sound's loudness and peak by.</summary>
    const double LoudnessChange = 1.5, PeakChange = 3.5;

    const float LoudestPeak = 0.98f;

    /// <summary>How far from 0 the last sample may be if the sound is no loop. A larger leap to silence would be heard as a click.</summary>
    const float UnheardLeap = 0.005f;

    /// <summary>The leap from a loop's last sample to its first may be as large as any among this many samples before and after it.</summary>
    const int Around = 500;
    const float Rounding = 1e-6f;

    /// <summary>How much louder, in LU, each section of a battle's tune must and may be when all parts play.</summary>
    const double LeastFuller = 2.5, MostFuller = 12;
    const double ShortestBattleTune = 90;   // seconds

    public static void Check(SoundSource source, Recording recording) =>
        Check(source, new Rendering(Play(recording.Sound, recording.Length, source), recording.Fuller is { } fuller ? Play(fuller, recording.Length, source) : null));

    public static void Check(SoundSource source, Rendering heard)
    {
        var whole = heard.Whole();
        var loudness = source.LoudnessOf(whole);
        if (!(loudness > source.Loudness - source.Softer - LoudnessChange && loudness < source.Loudness + LoudnessChange))
            throw Mistake(source, $"is heard at {loudness:0.0} LUFS instead of {source.Loudness:0.0}");

        var peak = whole.Peak();
        var highest = Math.Min(LoudestPeak, Runtime.Sound.Gain(source.Ceiling + PeakChange));
        if (peak >= highest)
            throw Mistake(source, $"has a peak of {peak:0.00}; it must stay below {highest:0.00}");

        if (whole.Sides.Any(side => Clicks(side, source.Loops)))
            throw Mistake(source, source.Loops ? "clicks where it begins again" : "ends with a click");

        if (heard.Fuller != null)
            CheckFullness((Tune)source, heard.Sound, whole);
    }

    static void CheckFullness(Tune tune, Stereo calm, Stereo whole)
    {
        if (whole.Seconds <= ShortestBattleTune)
            throw Mistake(tune, $"lasts {whole.Seconds:0} seconds; a battle's tune needs more than {ShortestBattleTune}");

        var few = Meter.Moments(calm);
        var everybody = Meter.Moments(whole);
        foreach (var place in tune.Played)
        {
            var gain = Meter.Average(place.Of(everybody)) - Meter.Average(place.Of(few));
            if (gain is not (>= LeastFuller and <= MostFuller))
                throw place.Section.Line.Mistake($"the parts marked 'full' make this section {gain:0.0} LU louder; {LeastFuller} to {MostFuller} are good");
        }
    }

    static bool Clicks(float[] side, bool loops) => loops
        ? Math.Abs(side[^1] - side[0]) > Math.Max(LargestLeap(side.AsSpan(^Around..)), LargestLeap(side.AsSpan(..Around))) + Rounding
        : Math.Abs(side[^1]) >= UnheardLeap;

    static float LargestLeap(ReadOnlySpan<float> samples)
    {
        var largest = 0f;
        for (var i = 1; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 1]));
        return largest;
    }

    /// <summary>Decodes a file and fills in missing samples between the others, as the window does for files with a low sample rate.</summary>
    static Stereo Play(byte[] file, int length, SoundSource source)
    {
        var samples = Vorbis.Decode(file);
        var sound = new Stereo(samples.Length / 2);
        if (sound.Length < length / 2 - 1 || sound.Length > length)
            throw Mistake(source, $"has {sound.Length} samples in its file, not {length / 2} to {length}");

        for (var i = 0; i < sound.Length; i++)
        {
            sound.Left[i] = samples[2 * i];
            sound.Right[i] = samples[2 * i + 1];
        }
        return sound.Stretched(length);
    }

    static ContentException Mistake(SoundSource source, string what) => source.Lines[0].Mistake($"'{source.Name}' {what}");
}
