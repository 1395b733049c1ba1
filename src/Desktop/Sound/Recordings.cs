using System.Runtime.InteropServices;
using NVorbis;

namespace Lampway.Desktop;

/// <summary>
/// The samples of a take, left and right in turn. They can be played while another thread still fills them in. Of a long take there is room
/// only for the next seconds: it has one listener, and is filled again as he goes on.
/// </summary>
/// <param name="start">Where it is filled from, round to there again.</param>
/// <param name="room">How many it holds; without a number, all.</param>
sealed class Recording(int length, int start = 0, int room = int.MaxValue)
{
    readonly short[] _samples = GC.AllocateUninitializedArray<short>(Math.Min(length, room));
    long _filled, _heard;
    Action? _fill;
    Task _filling = Task.CompletedTask;

    public int Length => length;
    public int Start => start;
    public bool IsWhole => room >= length;

    /// <summary>So many fit in now.</summary>
    public int Missing => (int)(_samples.Length - Volatile.Read(ref _filled) + Volatile.Read(ref _heard));

    /// <param name="fill">Appends what is missing; called on other threads, but never on two at once.</param>
    public void Begin(Action fill)
    {
        var filling = Task.Run(fill);
        if (IsWhole)
            return;   // the decoder isn't needed any more

        _fill = fill;
        _filling = filling;
    }

    /// <summary>Whether so many samples from this place on are there. If not, they soon are.</summary>
    public bool Has(int place, int count)
    {
        if (IsWhole)
            return length - Missing >= Math.Min((place - start + length) % length + count, length);

        if (Missing > room / 2 && _filling.IsCompleted && _fill != null)
            _filling = Task.Run(_fill);
        return room - Missing >= count;
    }

    /// <summary>From this place on, round to the beginning. A long take has only those that follow on the last.</summary>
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

/// <summary>Decodes takes in the background, and keeps the short ones that are heard now and then.</summary>
/// <param name="failed">Is told, on any thread, of a file that can't be read.</param>
sealed class Recordings(ContentFiles files, Action<string> failed)
{
    const int SamplesAhead = 6 * SoundTake.SamplesPerSecond;
    const int ChunkLength = 8192;

    /// <summary>Of both sides together: 24 MB.</summary>
    const int MostRecentSamples = 12 << 20;

    /// <summary>Once the recent ones are so many, those before are forgotten.</summary>
    Dictionary<string, Recording> _recent = [], _before = [];
    int _recentSamples;

    /// <param name="samples">Of each side.</param>
    /// <param name="start">The place that is played first.</param>
    public Recording Of(string file, int samples, int start = 0)
    {
        if (_recent.TryGetValue(file, out var recording))
            return recording;

        recording = _before.GetValueOrDefault(file) ?? Load(file, samples, start);
        if (recording.IsWhole)
            Keep(file, recording);
        return recording;
    }

    /// <summary>So that the very first click is on time.</summary>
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
                    return;   // it pauses
            }
            catch (Exception error)
            {
                failed($"{file} can't be read and is left out: {error.Message}");
            }
            recording.Append(new float[recording.Missing]);   // of a file that broke off: whoever runs beside it would wait for it
        });
        return recording;
    }

    /// <summary>Pauses whenever there is no more room.</summary>
    IEnumerable<bool> Decode(string file, Recording recording)
    {
        // The first game in a project runs while the last of them are still baked.
        while (!recording.IsWhole && files.OnDisk(file) is { } path && !File.Exists(path))
            yield return false;

        using var reader = new VorbisReader(files.Open(file) ?? throw new FileNotFoundException("It is missing"));
        var step = 2 * reader.TotalSamples / (double)recording.Length;
        var place = recording.Start / 2 * step;
        var widener = new Widener(step, place % 1);
        var chunk = new float[ChunkLength];
        var leastRoom = recording.IsWhole ? 1 : 2 * (int)Math.Ceiling(ChunkLength / 2 / step + 1);   // for all that a chunk becomes
        if (recording.Start > 0)   // to seek the beginning of a short file loses it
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
