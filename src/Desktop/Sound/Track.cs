namespace Lampway.Desktop;

/// <summary>One sound on its way through the mixer: how far it has come, and how loud it is.</summary>
sealed class Track
{
    Recording? _recording;
    int _place;
    float _wantedGain;
    bool _loops;

    /// <summary>None before its first block, which begins at full gain: a ramp would blunt a click.</summary>
    float? _gain;

    public long Id { get; private set; }

    public bool IsListed { get; private set; }

    public void Begin(long id, Recording recording) => (Id, _recording, _place, _gain) = (id, recording, 0, null);

    public void Follow(Heard heard) => (IsListed, _wantedGain, _loops) = (true, heard.Gain, heard.Loops);

    public void Unlist() => (IsListed, _wantedGain) = (false, 0);

    /// <summary>Lets go of the samples: those of a tune are many.</summary>
    public void End() => _recording = null;

    public void AddTo(Span<float> sum, float level)
    {
        if (_recording!.UpTo(_place + sum.Length) is not { } samples)
            return;

        var wanted = _wantedGain * level / short.MaxValue;
        var gain = _gain ?? wanted;
        var step = (wanted - gain) / (sum.Length / 2);
        _gain = wanted;
        for (var i = 0; i < sum.Length; i += 2)
        {
            if (_place == samples.Length)
            {
                if (!_loops)
                    return;
                _place = 0;
            }
            gain += step;
            sum[i] += samples[_place++] * gain;
            sum[i + 1] += samples[_place++] * gain;
        }
    }
}
