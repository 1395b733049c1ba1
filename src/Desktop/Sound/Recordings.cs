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
    const double LongestKeptSeconds = 10;
    const int ChunkLength = 8192;

    readonly Dictionary<SoundTake, Recording> _kept = [];

    public Recording Of(SoundTake take) => _kept.TryGetValue(take, out var recording) ? recording : Load(take);

    /// <summary>So that the very first click is on time.</summary>
    public void PrepareInterface()
    {
        foreach (var take in SoundClip.All(files).Values.Where(clip => clip.Kind == SoundKind.Interface).SelectMany(clip => clip.Takes))
            Of(take);
    }

    Recording Load(SoundTake take)
    {
        var recording = new Recording(2 * take.Samples);
        if (take.Seconds <= LongestKeptSeconds)
            _kept[take] = recording;
        Task.Run(() => Decode(take, recording));
        return recording;
    }

    void Decode(SoundTake take, Recording recording)
    {
        try
        {
            using var reader = new VorbisReader(files.OnDisk(take.File));
            var chunk = new float[ChunkLength];
            while (recording.Missing > 0)
            {
                var count = reader.ReadSamples(chunk, 0, Math.Min(ChunkLength, recording.Missing));
                recording.Append(count > 0 ? chunk.AsSpan(0, count) : throw new EndOfStreamException("It ends too early"));
            }
        }
        catch (Exception error)
        {
            failed($"{take.File} can't be read and is left out: {error.Message}");
        }
    }
}
