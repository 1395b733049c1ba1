namespace Bake.Sound;

/// <summary>Lets the band play a tune and tells who covers whom, without making anything.</summary>
static class Rehearsal
{
    const double SmallSpeakerHertz = 150;

    public static int Run(ContentFiles files, string name)
    {
        var tune = TuneFile.Read(files, $"{SoundClip.Folder}{name}{Tune.Ending}");
        var performance = new Performance(tune, Orchestra.Of(files));
        var mix = performance.Play();
        var gains = FightGains(mix.Sound, mix.Whole());
        foreach (var sound in mix.Layers)
            sound.Filter(Biquad.HighPass(SmallSpeakerHertz, 0.7, sound.Rate));
        var smallGains = FightGains(mix.Sound, mix.Whole());
        foreach (var (stretch, gain, smallGain) in performance.Balance.Stretches.Zip(gains, smallGains))
        {
            Console.WriteLine($"{stretch.Begins,5:0.0} s  {stretch.Section.Line[1]}: {string.Join(" and ", stretch.Section.Leads.Select(lead => lead.Name))} lead; "
                + (mix.Fuller == null ? "nobody joins in" : $"with those who join in {gain:+0.0;-0.0} LU, on small speakers {smallGain:+0.0;-0.0}"));
            Console.WriteLine("         " + string.Join("  ", performance.Balance.Others(stretch).Select(it => $"{it.Part.Name} {it.Level:+0.0;-0.0}")));
        }
        Console.WriteLine($"{tune.Played[^1].Ends,5:0.0} s  end");
        foreach (var fault in TuneCheck.Faults(tune))
            Console.WriteLine(fault);
        try
        {
            performance.Balance.Check();
            return 0;
        }
        catch (ContentException mistake)
        {
            Console.WriteLine(mistake.Message);
            return 1;
        }

        List<double> FightGains(Stereo core, Stereo whole)
        {
            var (calm, full) = (Meter.Moments(core), Meter.Moments(whole));
            return [.. performance.Balance.Stretches.Select(stretch => Meter.Average(stretch.Of(full)) - Meter.Average(stretch.Of(calm)))];
        }
    }
}
