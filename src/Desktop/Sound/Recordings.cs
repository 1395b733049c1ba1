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
            var chunk = new float[ChunkLength];
            while (recording.Missing > 0)
            {
                var count = reader.ReadSamples(chunk, 0, Math.Min(ChunkLength, recording.Missing));
                recording.Append(count > 0 ? chunk.AsSpan(0, count) : throw new EndOfStreamException("It ends too early"));
            }
        }
        catch (Exception error)
        {
            failed($"{file} can't be read and is left out: {error.Message}");
        }
    }
}
