namespace Lampway.Desktop;

/// <summary>One sound on its way through the mixer: how far it has come, and how loud it is.</summary>
sealed class Track
{
    readonly Strip _sound = new(), _fuller = new();
    int _place;
    bool _loops;

    public long Id { get; private set; }

    public bool IsListed { get; private set; }

    /// <param name="fuller">Runs beside the other, sample by sample.</param>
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

    /// <summary>Lets go of the samples: those of a tune are many.</summary>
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

    /// <summary>One file, and its own way from gain to gain.</summary>
    sealed class Strip
    {
        Recording? _recording;

        /// <summary>None before its first block, which begins at full gain: a ramp would blunt a click. What begins in the middle of its file has one.</summary>
        float? _gain;

        public float WantedGain;

        public void Begin(Recording? recording, float? gain = null)
        {
            _recording = recording;
            _gain = gain;
        }

        public bool IsThere(int place, int count) => _recording == null || _recording.Has(place, count);

        /// <returns>The place that comes next.</returns>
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
