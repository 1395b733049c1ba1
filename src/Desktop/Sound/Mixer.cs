namespace Lampway.Desktop;

/// <summary>Mixes all sounds that can be heard, block by block. One thread says which sounds those are, another one mixes.</summary>
/// <param name="recordingOf">Loads a file. Gets its name, its samples per side, and the index of the first to play (both sides alternate).</param>
sealed class Mixer(Func<string, int, int, Recording> recordingOf)
{
    /// <summary>How many samples a block has, left and right alternating: 12 ms. Volume changes are spread over a block to avoid clicks.</summary>
    public const int BlockLength = 2 * 512;

    const float SuspendingBlocks = 16;

    /// <summary>The share of full volume above which sounds, such as several alarms together, are compressed.</summary>
    const float Knee = 0.32f;

    /// <summary>The largest share of full volume that comes out.</summary>
    const float Loudest = 0.4f;

    readonly Lock _told = new();
    readonly List<Heard> _heard = [];
    bool _isSuspended;

    readonly List<Track> _tracks = [];
    readonly Stack<Track> _spare = [];
    readonly float[] _sum = new float[BlockLength];
    float _level = 1;

    public void Follow(List<Heard> heard, bool isSuspended)
    {
        lock (_told)
        {
            _heard.Clear();
            _heard.AddRange(heard);
            _isSuspended = isSuspended;
        }
    }

    public void Mix(Span<short> block)
    {
        var levelBefore = _level;
        TakeOrders();
        Array.Clear(_sum);
        if (levelBefore + _level > 0)   // while the player is in another window, sounds pause
        {
            foreach (var track in _tracks)
                track.AddTo(_sum, _level);
        }
        for (var i = 0; i < BlockLength; i++)
            block[i] = (short)(Limit(_sum[i]) * short.MaxValue);
        DropUnlisted();
    }

    void TakeOrders()
    {
        foreach (var track in _tracks)
            track.Unlist();

        lock (_told)
        {
            _level = Math.Clamp(_level + (_isSuspended ? -1 : 1) / SuspendingBlocks, 0, 1);
            foreach (var heard in _heard)
                TrackOf(heard).Follow(heard);
        }
    }

    Track TrackOf(Heard heard)
    {
        foreach (var known in _tracks)
        {
            if (known.Id == heard.Id)
                return known;
        }
        var track = _spare.TryPop(out var spare) ? spare : new Track();
        var (file, samples, fuller) = heard.Take;
        var start = 2 * (int)(heard.From * SoundTake.SamplesPerSecond);
        track.Begin(heard.Id, start, recordingOf(file, samples, start), fuller == null ? null : recordingOf(fuller, samples, start));
        _tracks.Add(track);
        return track;
    }

    void DropUnlisted()
    {
        for (var i = _tracks.Count - 1; i >= 0; i--)
        {
            if (_tracks[i].IsListed)
                continue;

            _tracks[i].End();
            _spare.Push(_tracks[i]);
            _tracks.RemoveAt(i);
        }
    }

    static float Limit(float sample)
    {
        var over = Math.Abs(sample) - Knee;
        return over <= 0 ? sample : MathF.CopySign(Knee + (Loudest - Knee) * MathF.Tanh(over / (Loudest - Knee)), sample);
    }
}
