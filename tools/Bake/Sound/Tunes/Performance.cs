namespace Bake.Sound;

/// <summary>Plays and mixes a tune: each part alone, with its own loudness and place between left and right, and then the echo of the room.</summary>
sealed class Performance(Tune tune, Orchestra orchestra)
{
    const double LeadLoudness = -23, RoomSize = 1.25, TrebleHertz = 4000;
    const double TailSeconds = 3, OpeningSeconds = 0.1;   // silence after and before a tune that isn't a loop

    readonly Beat _beat = new(tune);

    public Balance Balance { get; } = new(tune);

    /// <summary>A buffer that all parts use in turn, because allocating memory takes as long as playing.</summary>
    Stereo? _solo;

    public Rendering Play()
    {
        var parts = tune.Parts.Values.ToLookup(part => part.IsFuller);
        return new Rendering(Play(parts[false]), parts[true].Any() ? Play(parts[true]) : null);
    }

    Stereo Play(IEnumerable<Part> parts)
    {
        var mix = Silence(_beat.Length + (tune.Loops ? 0 : TailSeconds));
        var hall = Silence(mix.Seconds + TailSeconds);
        var solo = _solo ??= Silence(hall.Seconds);
        var start = -Stereo.Samples(Musician.EarlySeconds - (tune.Loops ? 0 : OpeningSeconds), mix.Rate);
        foreach (var part in parts)
        {
            var notes = Stave.Read(tune, part);
            if (notes.Count == 0)
                continue;

            new Musician(tune, part, _beat, orchestra.Find(part.Instrument, part.Line)).Play(notes, solo);
            var moments = Meter.Moments(solo);
            var loudness = Meter.Average(moments);
            if (loudness <= Meter.Silence)
                throw part.Line.Mistake($"{part.Instrument} has no sound on the keys that '{part.Name}' plays");

            var louder = LeadLoudness + part.Level - loudness;
            Balance.Note(part, moments, louder);
            var gain = Runtime.Sound.Gain(louder);
            mix.Add(solo, start, gain, part.Pan, tune.Loops);
            hall.Add(solo, Room.FirstEcho(RoomSize, hall.Rate), gain * part.Room, part.Pan);
        }
        Room.Fill(hall, tune.RoomSeconds, RoomSize);
        mix.Add(hall, start, wraps: tune.Loops);
        mix.Filter(Biquad.Shelf(TrebleHertz, tune.TrebleDecibels, 0.7, mix.Rate));
        return mix;
    }

    Stereo Silence(double seconds) => new(Stereo.Samples(seconds, tune.Rate), tune.Rate);
}

/// <summary>Knows at which second each place of a tune is reached. In phrases of four bars, the second is a little faster and the fourth slower.</summary>
sealed class Beat
{
    const double EighthSecondsAtTempoOne = 30;

    readonly List<double> _barStarts = [0];
    readonly int _barEighths;

    public Beat(Tune tune)
    {
        _barEighths = tune.BarEighths;
        foreach (var (section, index) in tune.Bars)
        {
            var tempo = section.Tempo.At(index / (double)Math.Max(1, section.Chords.Count - 1));
            var breath = (index % 4) switch { 1 => 1 - tune.Breath / 2, 3 => 1 + tune.Breath, _ => 1 };
            _barStarts.Add(_barStarts[^1] + _barEighths * EighthSecondsAtTempoOne / tempo * breath);
        }
    }

    /// <summary>The tune's length in seconds.</summary>
    public double Length => _barStarts[^1];

    public double SecondsAt(double eighths)
    {
        var bar = Math.Min((int)(eighths / _barEighths), _barStarts.Count - 2);
        return _barStarts[bar] + (eighths / _barEighths - bar) * (_barStarts[bar + 1] - _barStarts[bar]);
    }
}
