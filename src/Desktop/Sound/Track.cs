namespace Lampway.Desktop;

/// <summary>One sound that the <see cref="Mixer"/> is playing: how far it has come, and how loud it is.</summary>
sealed class Track
{
    readonly Strip _sound = new(), _fuller = new();
    int _place;
    bool _loops;

    public long Id { get; private set; }

    public bool IsListed { get; private set; }

    /// <param name="fuller">A second file, with instruments that join in during a fight, for example. Plays exactly in step with the first.</param>
    public void Begin(long id, int start, Recording recording, Recording? fuller)
    {
        Id = id;
        _place = start;
        float? gain = _place > 0 ? 0 : null;
        _sound.Begin(recording, gain);
        _fuller.Begin(fuller, gain);
    }

    public void Follow(Heard heard)
    {
        IsListed = true;
        _loops = heard.Loops;
        _sound.WantedGain = heard.Gain;
        _fuller.WantedGain = heard.Gain * heard.Fullness;
    }

    public void Unlist()
    {
        IsListed = false;
        _sound.WantedGain = 0;
        _fuller.WantedGain = 0;
    }

    /// <summary>Releases the samples, because a tune has many.</summary>
    public void End()
    {
        _sound.Begin(null);
        _fuller.Begin(null);
    }

    public void AddTo(Span<float> sum, float level)
    {
        if (!_sound.IsThere(_place, sum.Length) || !_fuller.IsThere(_place, sum.Length))
            return;

        _fuller.AddTo(sum, level, _place, _loops);
        _place = _sound.AddTo(sum, level, _place, _loops);
    }

    /// <summary>One file of a sound, whether effect or tune, with a volume that changes gradually.</summary>
    sealed class Strip
    {
        Recording? _recording;

        /// <summary>The current volume. Null before a sound plays from the start of its file: it isn't faded in, so that clicks stay sharp.</summary>
        float? _gain;

        public float WantedGain;

        public void Begin(Recording? recording, float? gain = null)
        {
            _recording = recording;
            _gain = gain;
        }

        public bool IsThere(int place, int count) => _recording == null || _recording.Has(place, count);

        /// <summary>Adds samples of the file to the sum, from this place on. Returns the place of the next ones.</summary>
        public int AddTo(Span<float> sum, float level, int place, bool loops)
        {
            if (_recording == null)
                return place;

            Span<short> samples = stackalloc short[Mixer.BlockLength];
            _recording.Read(place, samples);
            var wanted = WantedGain * level / short.MaxValue;
            var gain = _gain ?? wanted;
            var step = (wanted - gain) / (sum.Length / 2);
            _gain = wanted;
            for (var i = 0; i < sum.Length; i += 2)
            {
                if (place == _recording.Length)
                {
                    if (!loops)
                        break;
                    place = 0;
                }
                gain += step;
                sum[i] += samples[i] * gain;
                sum[i + 1] += samples[i + 1] * gain;
                place += 2;
            }
            return place;
        }
    }
}
