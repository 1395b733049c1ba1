using System.Runtime.InteropServices;
using NVorbis;

namespace Lampway.Desktop;

/// <summary>
/// The samples of a sound file, left and right alternating. They can be played while another thread still adds to them. Of a long file, only the next seconds
/// are kept: it has a single listener, and is refilled while it plays.
/// </summary>
/// <param name="start">The index of the first sample to fill in, left and right alternating. After the end, it continues from 0.</param>
/// <param name="room">How many samples are kept at a time. By default, all.</param>
sealed class Recording(int length, int start = 0, int room = int.MaxValue)
{
    readonly short[] _samples = GC.AllocateUninitializedArray<short>(Math.Min(length, room));
    long _filled, _heard;
    Action? _fill;
    Task _filling = Task.CompletedTask;

    public int Length => length;
    public int Start => start;
    public bool IsWhole => room >= length;

    /// <summary>How many samples can be added now.</summary>
    public int Missing => (int)(_samples.Length - Volatile.Read(ref _filled) + Volatile.Read(ref _heard));

    /// <summary>Begins to fill the recording on another thread. A long one is refilled whenever half of what it keeps has been played.</summary>
    /// <param name="fill">Adds the missing samples. Never called on two threads at once.</param>
    public void Begin(Action fill)
    {
        var filling = Task.Run(fill);
        if (IsWhole)
            return;   // a short file is read in one go, so its decoder needn't be kept

        _fill = fill;
        _filling = filling;
    }

    /// <summary>True if this many samples are ready from this place on. If not, they will be soon.</summary>
    public bool Has(int place, int count)
    {
        if (IsWhole)
            return length - Missing >= Math.Min((place - start + length) % length + count, length);

        if (Missing > room / 2 && _filling.IsCompleted && _fill != null)
            _filling = Task.Run(_fill);
        return room - Missing >= count;
    }

    /// <summary>Copies samples from this place on, and after the end from 0. A long file ignores the place: it goes on after the last call.</summary>
    public void Read(int place, Span<short> samples)
    {
        var count = samples.Length;
        for (var next = IsWhole ? place % length : (int)(_heard % room); samples.Length > 0; next = 0)
        {
            var part = _samples.AsSpan(next, Math.Min(samples.Length, _samples.Length - next));
            part.CopyTo(samples);
            samples = samples[part.Length..];
        }
        if (!IsWhole)
            Volatile.Write(ref _heard, _heard + count);
    }

    public void Append(ReadOnlySpan<float> samples)
    {
        var place = (int)((IsWhole ? start + _filled : _filled) % _samples.Length);
        foreach (var sample in samples)
        {
            _samples[place++] = (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
            place = place < _samples.Length ? place : 0;
        }
        Volatile.Write(ref _filled, _filled + samples.Length);
    }
}

/// <summary>Decodes sound files in the background, and keeps short ones that were used recently.</summary>
/// <param name="failed">Called with a message if a file can't be read, on any thread.</param>
sealed class Recordings(ContentFiles files, Action<string> failed)
{
    const int SamplesAhead = 6 * SoundTake.SamplesPerSecond;
    const int ChunkLength = 8192;

    /// <summary>How many samples of short sounds, of both sides, are collected before older ones are dropped. Up to twice as many stay.</summary>
    const int MostRecentSamples = 12 << 20;

    /// <summary>Short recordings by file name: those used lately, and those used before. When `_recent` is full, it replaces `_before`.</summary>
    Dictionary<string, Recording> _recent = [], _before = [];
    int _recentSamples;

    /// <summary>Returns the recording of a sound file, and begins to decode it if it isn't kept yet.</summary>
    /// <param name="samples">How many samples each side has.</param>
    /// <param name="start">The index of the first sample to play, left and right alternating.</param>
    public Recording Of(string file, int samples, int start = 0)
    {
        if (_recent.TryGetValue(file, out var recording))
            return recording;

        recording = _before.GetValueOrDefault(file) ?? Load(file, samples, start);
        if (recording.IsWhole)
            Keep(file, recording);
        return recording;
    }

    /// <summary>Decodes the sounds of buttons and popups in advance, so that even the first click is heard in time.</summary>
    public void PrepareInterface()
    {
        foreach (var take in SoundClip.All(files).Values.Where(clip => clip.Kind == SoundKind.Interface).SelectMany(clip => clip.Takes))
            Of(take.File, take.Samples);
    }

    void Keep(string file, Recording recording)
    {
        _recentSamples += recording.Length;
        if (_recentSamples > MostRecentSamples)
        {
            _before = _recent;
            _recent = [];
            _recentSamples = recording.Length;
        }
        _recent[file] = recording;
    }

    Recording Load(string file, int samples, int start)
    {
        var recording = new Recording(2 * samples, start, samples <= SoundTake.LongestReadAtOnce ? int.MaxValue : 2 * SamplesAhead);
        var decoding = Decode(file, recording).GetEnumerator();
        recording.Begin(() =>
        {
            try
            {
                if (decoding.MoveNext())
                    return;   // paused; the next call continues
            }
            catch (Exception error)
            {
                failed($"{file} can't be read and is left out: {error.Message}");
            }
            recording.Append(new float[recording.Missing]);   // silence if the file broke off: a second file that plays in step would wait for the rest
        });
        return recording;
    }

    /// <summary>Decodes a file into a recording. Each value only marks a pause, for example until the recording has room again.</summary>
    IEnumerable<bool> Decode(string file, Recording recording)
    {
        // The first time the project is built, the game already runs while some sounds are still being baked.
        while (!recording.IsWhole && files.OnDisk(file) is { } path && !File.Exists(path))
            yield return false;

        using var reader = new VorbisReader(files.Open(file) ?? throw new FileNotFoundException("It is missing"));
        var step = 2 * reader.TotalSamples / (double)recording.Length;
        var place = recording.Start / 2 * step;
        var widener = new Widener(step, place % 1);
        var chunk = new float[ChunkLength];
        var leastRoom = recording.IsWhole ? 1 : 2 * (int)Math.Ceiling(ChunkLength / 2 / step + 1);   // enough for what a chunk becomes after widening
        if (recording.Start > 0)   // seeking the beginning of a short file would lose it
            reader.SeekTo((long)place);
        while (recording.Missing > 0 || !recording.IsWhole)
        {
            while (recording.Missing < leastRoom)
                yield return false;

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
}

/// <summary>Calculates the missing samples of a file that has fewer per second than are played. Good enough for wind, for example.</summary>
/// <param name="step">The distance between two samples to play, in samples of the file.</param>
/// <param name="start">The place of the first sample to play, in samples of the file, counted from the first that is passed in.</param>
sealed class Widener(double step, double start)
{
    readonly List<float> _wide = [];
    (float Left, float Right)? _last;

    /// <summary>The place of the next sample to play: 0 is the file's sample that was passed in last, 1 the one after it.</summary>
    double _place = start;

    /// <returns>The samples at the rate at which they are played, valid until the next call. The last one passed in comes with that.</returns>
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
