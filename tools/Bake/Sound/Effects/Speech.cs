namespace Bake.Sound;

/// <summary>Speaks meaningless syllables: a buzz like that of vocal cords, filtered by the resonances of a mouth.</summary>
sealed class Speech
{
    const double LastBreathSeconds = 0.05;
    const double TongueSpeed = 0.0016, LipSpeed = 0.004;   // the part of the way that each sample covers: a tongue needs about 15 ms
    const int SamplesPerTuning = 16;

    static readonly Dictionary<string, Letter> Letters = new()
    {
        ["a"] = new(new(760, 1250, 2550), 0.13, Voice: 1),
        ["e"] = new(new(500, 1850, 2550), 0.12, Voice: 1),
        ["i"] = new(new(300, 2250, 3000), 0.11, Voice: 0.9),
        ["o"] = new(new(470, 860, 2450), 0.13, Voice: 1),
        ["u"] = new(new(320, 760, 2350), 0.12, Voice: 0.9),
        ["m"] = new(new(250, 1000, 2200), 0.07, Voice: 0.45),
        ["n"] = new(new(260, 1500, 2500), 0.06, Voice: 0.45),
        ["l"] = new(new(350, 1150, 2700), 0.05, Voice: 0.6),
        ["r"] = new(new(380, 1150, 1650), 0.06, Voice: 0.6),
        ["w"] = new(new(300, 650, 2200), 0.06, Voice: 0.6),
        ["y"] = new(new(280, 2200, 3000), 0.05, Voice: 0.6),
        ["b"] = new(new(200, 700, 2200), 0.045, Voice: 0.12),
        ["d"] = new(new(200, 1700, 2600), 0.04, Voice: 0.12),
        ["g"] = new(new(200, 1400, 2100), 0.045, Voice: 0.12),
        ["p"] = new(new(300, 800, 2200), 0.05, Breath: 0.5, HissHertz: 900),
        ["t"] = new(new(300, 1800, 2600), 0.05, Breath: 0.6, HissHertz: 4200),
        ["k"] = new(new(300, 1500, 2200), 0.055, Breath: 0.6, HissHertz: 1900),
        ["s"] = new(new(300, 1700, 2600), 0.08, Breath: 0.5, HissHertz: 6500),
        ["h"] = new(new(600, 1300, 2500), 0.06, Voice: 0.1, Breath: 0.5, HissHertz: 1500),
        ["f"] = new(new(300, 1100, 2300), 0.07, Breath: 0.35, HissHertz: 3800),
        ["-"] = new(new(400, 1200, 2500), 0.07),
    };

    readonly double _size, _rough;
    readonly Random _chance;
    Sweep _low = new(7), _middle = new(10), _high = new(11), _teeth = new(1.5), _lips = new(0.7);
    Vector3 _resonances;
    double _voice, _breath, _phase, _waver, _inMouth;

    Speech(Options options, Letter first, Random chance)
    {
        _size = options.Positive("size", or: 1);
        _rough = options.Number("rough", or: 0.1);
        _resonances = first.Resonances;
        _chance = chance;
        _lips.Tune(4800 / _size);
    }

    /// <summary>A speech sound: the shape of the mouth, its length, and how much of it is voice and breath.</summary>
    /// <param name="Resonances">The mouth's three lowest resonances, in hertz.</param>
    sealed record Letter(Vector3 Resonances, double Seconds, double Voice = 0, double Breath = 0, double HissHertz = 0);

    public static Stereo Say(Options options, double stretch, Random chance)
    {
        var text = options.Text("text").Select(letter => options.Line.Known(Letters, letter.ToString(), "speech sound")).ToList();
        if (text.Count == 0)
            throw options.Line.Mistake("text= is empty");

        var speed = options.Positive("speed", or: 1);
        var melody = options.Curve("pitch", or: "140");
        var seconds = text.Sum(letter => letter.Seconds) / speed;
        var samples = new float[Stereo.Samples(seconds + LastBreathSeconds)];
        var throat = new Speech(options, text[0], chance);
        text.Add(text[^1] with { Voice = 0, Breath = 0, Seconds = double.PositiveInfinity });

        var i = 0;
        var letterEnds = 0.0;
        foreach (var letter in text)
        {
            letterEnds += letter.Seconds / speed;
            for (; i < samples.Length && i <= letterEnds * Stereo.FullRate; i++)
            {
                throat.MoveTowards(letter, retune: i % SamplesPerTuning == 0);
                samples[i] = (float)throat.Next(melody[Math.Min(1, i / (seconds * Stereo.FullRate))] * stretch);
            }
        }
        return Stereo.Centred(samples);
    }

    void MoveTowards(Letter letter, bool retune)
    {
        _resonances += (letter.Resonances - _resonances) * (float)TongueSpeed;
        _voice += (letter.Voice - _voice) * LipSpeed;
        _breath += (letter.Breath - _breath) * LipSpeed;
        if (!retune)
            return;

        _low.Tune(_resonances.X / _size);
        _middle.Tune(_resonances.Y / _size);
        _high.Tune(_resonances.Z / _size);
        if (letter.HissHertz > 0)
            _teeth.Tune(letter.HissHertz / Math.Sqrt(_size));
    }

    double Next(double hertz)
    {
        var buzz = Buzz(hertz);
        var noise = Generators.Hiss(_chance);
        var source = (buzz + noise * (0.01 + 0.06 * _rough)) * _voice + noise * _breath * 0.06;
        var inMouth = _low.Next(source).Band + 0.7 * _middle.Next(source).Band + 0.4 * _high.Next(source).Band + 0.08 * source;
        var leaving = 6 * (inMouth - 0.96 * _inMouth);   // sound loses its low frequencies when it leaves the lips
        _inMouth = inMouth;
        return _lips.Next(leaving).Low + _teeth.Next(noise).Band * _breath * 0.2;
    }

    /// <summary>Returns the next sample of the vocal cords: puffs of air, never quite in time. In a rough voice every second puff is weaker.</summary>
    double Buzz(double hertz)
    {
        const double openShare = 0.6;
        _waver += (_chance.NextDouble() - 0.5 - _waver) * 0.002;
        _phase += hertz * (1 + _waver * (0.4 + 4 * _rough)) / Stereo.FullRate;
        var turn = _phase % 1;
        var puff = turn < openShare ? 2 * Math.Sin(Math.PI * turn / openShare) * (1 - turn) : 0;
        return (puff - 0.45) * (1 - _rough * 0.3 * (1 + Math.Sin(Math.PI * _phase)));
    }
}
