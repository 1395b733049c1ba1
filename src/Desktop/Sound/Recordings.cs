using System.Runtime.InteropServices;
using NVorbis;

namespace Lampway.Desktop;

/// <summary>The samples of a take, left and right in turn. They can be played while another thread still fills them in.</summary>
sealed class Recording(int length)
{
    readonly short[] _samples = GC.AllocateUninitializedArray<short>(length);
    volatile int _filled;

    public int Missing => _samples.Length - _filled;

    /// <summary>All samples, if those before this place are there.</summary>
    public short[]? UpTo(int place) => _filled >= Math.Min(place, _samples.Length) ? _samples : null;

    public int Length => _samples.Length;

    public void Append(ReadOnlySpan<float> samples)
    {
        var place = _filled;
        foreach (var sample in samples)
            _samples[place++] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
        _filled = place;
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
    public Recording Of(string file, int samples) => _kept.TryGetValue(file, out var recording) ? recording : Load(file, samples);

    /// <summary>So that the very first click is on time.</summary>
    public void PrepareInterface()
    {
        foreach (var take in SoundClip.All(files).Values.Where(clip => clip.Kind == SoundKind.Interface).SelectMany(clip => clip.Takes))
            Of(take.File, take.Samples);
    }

    Recording Load(string file, int samples)
    {
        var recording = new Recording(2 * samples);
        if (samples <= MostKeptSamples)
            _kept[file] = recording;
        Task.Run(() => Decode(file, recording));
        return recording;
    }

    void Decode(string file, Recording recording)
    {
        try
        {
            using var reader = new VorbisReader(files.OnDisk(file));
            var widener = new Widener(2 * reader.TotalSamples / (double)recording.Length);
            var chunk = new float[ChunkLength];
            while (recording.Missing > 0)
            {
                var count = reader.ReadSamples(chunk, 0, ChunkLength);
                var wide = count > 0 ? widener.Widen(chunk.AsSpan(0, count)) : widener.Join();
                recording.Append(wide[..Math.Min(wide.Length, recording.Missing)]);
            }
        }
        catch (Exception error)
        {
            failed($"{file} can't be read and is left out: {error.Message}");
        }
    }
}

/// <summary>Fills in what lies between the samples of a file that holds fewer than are to be played: nobody listens closely to wind.</summary>
/// <param name="step">From one place that is played to the next, in samples of the file.</param>
sealed class Widener(double step)
{
    const double Least = 0.25;

    readonly double _step = step >= Least ? step : throw new EndOfStreamException("It ends too early");
    readonly List<float> _wide = [];
    (float Left, float Right)? _first, _last;

    /// <summary>The next place to be played, counted from the last sample.</summary>
    double _place;

    /// <returns>It holds until the next call.</returns>
    public ReadOnlySpan<float> Widen(ReadOnlySpan<float> samples)
    {
        _wide.Clear();
        for (var i = 0; i < samples.Length; i += 2)
            Add((samples[i], samples[i + 1]));
        return CollectionsMarshal.AsSpan(_wide);
    }

    /// <summary>From the file's end to its beginning.</summary>
    public ReadOnlySpan<float> Join()
    {
        _wide.Clear();
        Add(_first!.Value);
        return CollectionsMarshal.AsSpan(_wide);
    }

    void Add((float Left, float Right) next)
    {
        if (_last is { } last)
        {
            for (; _place < 1; _place += _step)
            {
                _wide.Add(float.Lerp(last.Left, next.Left, (float)_place));
                _wide.Add(float.Lerp(last.Right, next.Right, (float)_place));
            }
            _place--;
        }
        _first ??= next;
        _last = next;
    }
}
