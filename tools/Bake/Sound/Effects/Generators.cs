namespace Bake.Sound;

/// <summary>Sounds that are computed without recordings. <c>stretch</c> multiplies their pitch.</summary>
static class Generators
{
    const double HighestHertz = 18000;

    enum Wave { Sine, Triangle, Saw, Square }

    /// <summary>Returns a random number between -1 and 1.</summary>
    public static double Hiss(Random chance) => chance.NextDouble() * 2 - 1;

    public static Stereo Noise(Options options, Random chance) => Fill(options, _ => Hiss(chance));

    public static Stereo Tone(Options options, double stretch)
    {
        var hertz = options.Curve("pitch", or: "440");
        var vibrato = options.Number("vibrato");
        var depth = options.Number("depth", or: 0.02);
        var wave = options.Choice<Wave>("wave", or: "sine");
        var phase = 0.0;
        return Fill(options, time =>
        {
            phase = (phase + hertz[time] * stretch * (1 + depth * Math.Sin(vibrato * Math.Tau * time)) / Stereo.FullRate) % 1;
            return wave switch
            {
                Wave.Sine => Math.Sin(Math.Tau * phase),
                Wave.Triangle => 1 - 4 * Math.Abs(phase - 0.5),
                Wave.Saw => 1 - 2 * phase,
                _ => phase < 0.5 ? 0.7 : -0.7,
            };
        });
    }

    /// <summary>Makes the sound of a plucked string: noise that repeats, and gets duller each time.</summary>
    public static Stereo Pluck(Options options, double stretch, Random chance)
    {
        var hertz = Math.Min(options.Positive("pitch", or: 200) * stretch, HighestHertz);
        var round = Enumerable.Range(0, (int)(Stereo.FullRate / hertz)).Select(_ => Hiss(chance)).ToArray();
        var kept = Math.Pow(10, -3 / (hertz * options.Positive("ring", or: 0.5)));
        var blur = 0.5 - options.Number("bright", or: 0.5) / 2;
        var spot = 0;
        return Fill(options, _ =>
        {
            var value = round[spot];
            var next = (spot + 1) % round.Length;
            round[spot] = kept * double.Lerp(value, round[next], blur);
            spot = next;
            return value;
        });
    }

    /// <summary>Makes the sound of a struck object: overtones at multiples of its pitch, each weaker and shorter than the one below.</summary>
    public static Stereo Ring(Options options, double stretch, Random chance)
    {
        const double sixtyDecibels = 6.9;
        var multiples = options.Text("partials", or: "1,2.76,5.4,8.9").Split(',').Select(word => options.Line.Positive(word, "a partial")).ToArray();
        var detunes = Array.ConvertAll(multiples, _ => 1 + Hiss(chance) * 0.003);
        var hertz = options.Positive("pitch", or: 800) * stretch;
        var seconds = options.Positive("ring", or: 0.5);
        var fall = options.Number("fall", or: 0.7);

        // Each overtone is a point that circles and spirals inwards, which takes one multiplication per sample. All start at 0, because a jump would click.
        var points = multiples.Select((multiple, i) => new Complex(hertz * multiple < HighestHertz ? Math.Pow(fall, i) : 0, 0)).ToArray();
        var turns = multiples.Select((multiple, i) =>
            Complex.Exp(new Complex(-sixtyDecibels / seconds * Math.Pow(multiple, 0.6), Math.Tau * hertz * multiple * detunes[i]) / Stereo.FullRate)).ToArray();
        return Fill(options, ownSeconds: seconds, sampleAt: _ =>
        {
            var sum = 0.0;
            for (var i = 0; i < points.Length; i++)
            {
                sum += points[i].Imaginary;
                points[i] *= turns[i];
            }
            return sum;
        });
    }

    /// <param name="ownSeconds">How long the sound lasts if it dies away by itself, otherwise 0.</param>
    static Stereo Fill(Options options, Func<double, double> sampleAt, double ownSeconds = 0)
    {
        var volume = options.Curve("volume", or: ownSeconds > 0 ? "1" : "0>1@0.003>0@0.3");
        var samples = new float[Stereo.Samples(Math.Max(volume.End, ownSeconds))];
        for (var i = 0; i < samples.Length; i++)
        {
            var time = i / (double)Stereo.FullRate;
            var level = volume[time];
            samples[i] = (float)(sampleAt(time) * level * level);   // squared, because ears hear that as an even fall
        }
        return Stereo.Centred(samples);
    }
}
