using System.Runtime.InteropServices;
using NVorbis;

namespace Lampway.Desktop;

/// <summary>The samples of a take, left and right in turn. They can be played while another thread still fills them in.</summary>
/// <param name="start">Where it is filled from, round to there again.</param>
sealed class Recording(int length, int start = 0)
{
    readonly short[] _samples = GC.AllocateUninitializedArray<short>(length);
    volatile int _filled;

    public int Length => length;
    public int Start => start;
    public int Missing => length - _filled;

    /// <summary>All samples, if so many from this place on are there.</summary>
    public short[]? From(int place, int count) => _filled >= Math.Min((place - start + length) % length + count, length) ? _samples : null;

    public void Append(ReadOnlySpan<float> samples)
    {
        var place = (start + _filled) % length;
        foreach (var sample in samples)
        {
            _samples[place++] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
            place = place < length ? place : 0;
        }
        _filled += samples.Length;
    }
}

/// <summary>Decodes takes in the background, and keeps the short ones.</summary>
/// <param name="failed">Is told, on any thread, of a file that can't be read.</param>
sealed class Recordings(ContentFiles files, Action<string> failed)
{
    const int MostKeptSamples = 10 * SoundTake.SamplesPerSecond;
    const int ChunkLength = 8192;

    readonly Dictionary<string, Recording> _kept = [];

    /// <param name="samples">Of each side.</param>
    /// <param name="start">The place that is played first.</param>
    public Recording Of(string file, int samples, int start = 0) => _kept.TryGetValue(file, out var recording) ? recording : Load(file, samples, start);

    /// <summary>So that the very first click is on time.</summary>
    public void PrepareInterface()
    {
        foreach (var take in SoundClip.All(files).Values.Where(clip => clip.Kind == SoundKind.Interface).SelectMany(clip => clip.Takes))
            Of(take.File, take.Samples);
    }

    Recording Load(string file, int samples, int start)
    {
        var recording = new Recording(2 * samples, start);
        if (samples <= MostKeptSamples)
            _kept[file] = recording;
        Task.Run(() => Decode(file, recording));
        return recording;
    }

    void Decode(string file, Recording recording)
    {
        try
        {
            using var reader = new VorbisReader(files.Open(file) ?? throw new FileNotFoundException("It is missing"));
            var step = 2 * reader.TotalSamples / (double)recording.Length;
            var place = recording.Start / 2 * step;
            var (widener, chunk) = (new Widener(step, place % 1), new float[ChunkLength]);
            if (recording.Start > 0)   // to seek the beginning of a short file loses it
                reader.SeekTo((long)place);
            while (recording.Missing > 0)
            {
                var count = reader.ReadSamples(chunk, 0, ChunkLength);
                if (count == 0)
                {
                    reader.SeekTo(0);
                    count = reader.ReadSamples(chunk, 0, ChunkLength);
                }
                var wide = count > 0 ? widener.Widen(chunk.AsSpan(0, count)) : throw new EndOfStreamException("It is empty");
                recording.Append(wide[..Math.Min(wide.Length, recording.Missing)]);
            }
        }
        catch (Exception error)
        {
            recording.Append(new float[recording.Missing]);   // whoever runs beside it would wait for it
            failed($"{file} can't be read and is left out: {error.Message}");
        }
    }
}

/// <summary>Fills in what lies between the samples of a file that holds fewer than are to be played: nobody listens closely to wind.</summary>
/// <param name="step">From one place that is played to the next, in samples of the file.</param>
/// <param name="start">The first place, counted from the first sample.</param>
sealed class Widener(double step, double start)
{
    readonly List<float> _wide = [];
    (float Left, float Right)? _last;

    /// <summary>The next place to be played, counted from the last sample.</summary>
    double _place = start;

    /// <returns>It holds until the next call. The last sample waits for the one after it.</returns>
    public ReadOnlySpan<float> Widen(ReadOnlySpan<float> samples)
    {
        _wide.Clear();
        for (var i = 0; i < samples.Length; i += 2)
        {
            var next = (Left: samples[i], Right: samples[i + 1]);
            if (_last is { } last)
            {
                for (; _place < 1; _place += step)
                {
                    _wide.Add(float.Lerp(last.Left, next.Left, (float)_place));
                    _wide.Add(float.Lerp(last.Right, next.Right, (float)_place));
                }
                _place--;
            }
            _last = next;
        }
        return CollectionsMarshal.AsSpan(_wide);
    }
}
