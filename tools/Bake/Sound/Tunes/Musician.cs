namespace Bake.Sound;

/// <summary>Plays one part as a person would: phrases swell, some beats are stressed, and no note is quite exact.</summary>
sealed class Musician(Tune tune, Part part, Beat beat, Instrument instrument)
{
    /// <summary>How far into the sound the first beat lies. Slow instruments must start earlier to be heard in time.</summary>
    public const double EarlySeconds = 0.4;
    const double LooseSeconds = 0.007, TurnSeconds = 0.04;
    const double GraceSeconds = 0.07, GraceLeadSeconds = 0.075;
    const double RestEighths = 0.9;   // a longer gap ends a phrase

    // How much harder or softer some notes are struck, on a scale of 1 to 127.
    const double Loose = 3, Lean = 5, Accent = 14, Light = 10, UnderVoice = 4;

    readonly Random _hand = new(part.Name.Sum(letter => letter * 31) + Path.GetFileName(tune.Name).Length);
    readonly List<Note> _notes = [];
    readonly List<Turn> _turns = [];

    public void Play(List<Written> written, Stereo sound)
    {
        for (int first = 0, end = 1; end <= written.Count; end++)
        {
            if (end < written.Count && written[end].At <= written[end - 1].End + RestEighths)
                continue;

            PlayPhrase(written[first..end]);
            first = end;
        }
        instrument.Play(_notes, _turns, sound);
        if (part.LowestHertz is { } hertz)
            sound.Filter(Biquad.HighPass(hertz, 0.7, sound.Rate));
        if (part.IsBrass)
            DullSoftNotes(sound);
    }

    void PlayPhrase(List<Written> phrase)
    {
        var middleKey = phrase.Average(note => note.Keys[0]);
        var begins = phrase[0].At;
        var eighths = phrase[^1].End - begins;
        foreach (var (index, note) in phrase.Index())
        {
            var hard = note.Hard + Loose * Unsteadiness() + Stress(note);
            if (part.Sings)
                hard += Arch((note.At - begins) / eighths, note.Keys[0] - middleKey);

            var at = EarlySeconds - instrument.Onset(note.Keys[0]) + beat.SecondsAt(note.At) + LooseSeconds * Unsteadiness();
            var seconds = beat.SecondsAt(note.End) - beat.SecondsAt(note.At);
            var sounding = SoundingSeconds(note, seconds, endsPhrase: index == phrase.Count - 1);
            var rollSeconds = part.Rings ? 0.016 : 0.003;
            if (note.Grace is { } grace)
                _notes.Add(new Note(at - GraceLeadSeconds, GraceSeconds, grace, hard - Accent));
            _notes.AddRange(note.Keys.Select((key, i) => new Note(at + rollSeconds * i, sounding, key, hard - (i > 0 ? UnderVoice : 0))));
            if (part.Sings)
                Swell(at, seconds);
        }
    }

    /// <summary>Returns a random number between -1 and 1, mostly near 0.</summary>
    double Unsteadiness() => _hand.NextDouble() + _hand.NextDouble() - 1;

    /// <summary>Returns how much harder a note is struck because of its marks and its place in the bar: first beats are stressed.</summary>
    double Stress(Written note)
    {
        var inBar = note.At % tune.BarEighths;
        return (inBar == 0 ? Lean : inBar % 2 == 0 ? 0 : -Lean) + (note.IsAccented ? Accent : 0) - (note.IsShort && !part.Sings ? Light : 0);
    }

    /// <summary>Returns how much harder a note is struck because of its place in the phrase, which rises towards its middle and its high notes.</summary>
    static double Arch(double share, double halfTonesAboveMiddle) => 7 * Math.Sin(Math.PI * share) - 3 + Math.Clamp(halfTonesAboveMiddle / 2, -4, 4);

    double SoundingSeconds(Written note, double seconds, bool endsPhrase) =>
        note.IsShort ? seconds * 0.45
        : part.Rings ? Math.Max(seconds, 0.4) + 0.9
        : !part.Sings ? seconds * 0.85
        : endsPhrase ? seconds * 0.9   // leaves time to breathe
        : seconds + 0.015;             // runs into the next note

    /// <summary>Makes long notes swell, and adds vibrato after a moment.</summary>
    void Swell(double at, double seconds)
    {
        for (var time = 0.0; time < seconds; time += TurnSeconds)
        {
            _turns.Add(new Turn(at + time, Knob.Expression, seconds < 0.6 ? 106 : 92 + 24 * Math.Sin(Math.PI * (0.1 + 0.85 * time / seconds))));
            _turns.Add(new Turn(at + time, Knob.Vibrato, seconds < 0.5 || part.IsBrass ? 0 : Math.Clamp((time - 0.25) * 90, 0, 42)));
        }
    }

    /// <summary>Takes treble from soft notes, because brass is dull when soft and bright when loud.</summary>
    void DullSoftNotes(Stereo sound)
    {
        var (left, right) = (sound.Left, sound.Right);
        const double glide = 0.0005;   // the part of the way to the wanted frequency that each sample covers
        var (onLeft, onRight) = (new Sweep(0.7, sound.Rate), new Sweep(0.7, sound.Rate));
        var hertz = 1500.0;
        var i = 0;
        foreach (var (index, note) in _notes.Index())
        {
            var wanted = 900 * Math.Pow(2, (note.Hard - 40) / 22);
            for (var until = index + 1 < _notes.Count ? _notes[index + 1].At * sound.Rate : left.Length; i < until; i++)
            {
                hertz += (wanted - hertz) * glide;
                if (i % Sweep.SamplesPerTuning == 0)
                {
                    onLeft.Tune(hertz);
                    onRight.Tune(hertz);
                }
                left[i] = (float)onLeft.Next(left[i]).Low;
                right[i] = (float)onRight.Next(right[i]).Low;
            }
        }
    }
}
