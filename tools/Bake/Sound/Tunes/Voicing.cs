namespace Bake.Sound;

/// <summary>Chooses the keys of an accompaniment: three voices and a bass, which move as little as they can from chord to chord.</summary>
sealed class Voicing(int octave)
{
    const double VoicesPull = 0.6, BassPull = 0.3;   // what a half tone from the middle of the range counts, compared to 1 for each half tone of movement

    readonly int _voicesMiddle = Pitch.Octave * (octave + 1) + 7;
    readonly int _bassMiddle = Pitch.Octave * octave + 6;
    Chord _chord = null!;
    Signature _signature;
    int[] _voices = [];
    int? _bass;

    public void MoveTo(Chord chord, Signature signature)
    {
        _chord = chord;
        _signature = signature;
        _bass = NearestBass(chord);
        _voices = Enumerable.Range(_voicesMiddle - 10, 14)
            .Where(lowest => chord.Tones.Contains(Pitch.Tone(lowest)))
            .Select(lowest => chord.Tones.Select(tone => lowest + Pitch.Tone(tone - lowest)).Order().ToArray())
            .MinBy(keys => keys.Zip(_voices, (to, from) => Math.Abs(to - from)).Sum() + VoicesPull * Math.Abs(keys.Average() - _voicesMiddle))!;
    }

    /// <summary>Returns the key that a sign of a figure stands for.</summary>
    public int Key(char sign, Chord next)
    {
        var bass = _bass!.Value;
        return sign switch
        {
            'r' => bass,
            'o' => bass + Pitch.Octave,
            't' => bass + Pitch.Tone(_chord.Tones[1] - bass),
            'f' => bass + Pitch.Tone(_chord.Fifth - bass),
            '>' => StepBefore(NearestBass(next), from: bass),
            _ => _voices[(sign - '1') % _voices.Length] + Pitch.Octave * ((sign - '1') / _voices.Length),
        };
    }

    int NearestBass(Chord chord) => Enumerable.Range(_bassMiddle - 6, 14)
        .Where(key => Pitch.Tone(key) == chord.Bass)
        .MinBy(key => Math.Abs(key - (_bass ?? _bassMiddle)) + BassPull * Math.Abs(key - _bassMiddle));

    /// <summary>Returns the key's neighbour in the scale, on the side from which the bass comes.</summary>
    int StepBefore(int key, int from)
    {
        var side = from > key ? 1 : -1;
        return key + side * (_signature.Holds(key + side) ? 1 : 2);
    }
}
