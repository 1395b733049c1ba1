namespace Bake.Sound;

/// <summary>Renders a tune and reports how loud its parts are in each section, and its wrong notes. Writes no file.</summary>
static class Rehearsal
{
    const double SmallSpeakerHertz = 150;

    /// <returns>The program's exit code.</returns>
    public static int Run(ContentFiles files, string name)
    {
        try
        {
            var path = $"{SoundClip.Folder}{name}{Tune.Ending}";
            if (!files.List(SoundClip.Folder, Tune.Ending).Contains(path))
                throw new ContentException(path, 1, "there is no such tune");

            Play(TuneFile.Read(files, path), Orchestra.Of(files));
            return 0;
        }
        catch (ContentException mistake)
        {
            Console.WriteLine(mistake.Message);
            return 1;
        }
    }

    static void Play(Tune tune, Orchestra orchestra)
    {
        var performance = new Performance(tune, orchestra);
        var mix = performance.Play();
        var gains = FightGains(mix.Sound, mix.Whole());
        foreach (var sound in mix.Layers)
            sound.Filter(Biquad.HighPass(SmallSpeakerHertz, 0.7, sound.Rate));
        var smallGains = FightGains(mix.Sound, mix.Whole());
        foreach (var (place, gain, smallGain) in performance.Balance.Appearances.Zip(gains, smallGains))
        {
            Console.WriteLine($"{place.Begins,5:0.0} s  {place.Section.Line[1]}: {string.Join(" and ", place.Section.Leads.Select(lead => lead.Name))} lead; "
                + (mix.Fuller == null ? "no part is marked 'full'" : $"with the parts marked 'full' {gain:+0.0;-0.0} LU, on small speakers {smallGain:+0.0;-0.0}"));
            Console.WriteLine("         " + string.Join("  ", performance.Balance.Others(place).Select(it => $"{it.Part.Name} {it.Level:+0.0;-0.0}")));
        }
        Console.WriteLine($"{tune.Played[^1].Ends,5:0.0} s  end");
        foreach (var fault in TuneCheck.Faults(tune))
            Console.WriteLine(fault);
        performance.Balance.Check();

        List<double> FightGains(Stereo core, Stereo whole)
        {
            var calm = Meter.Moments(core);
            var full = Meter.Moments(whole);
            return [.. performance.Balance.Appearances.Select(place => Meter.Average(place.Of(full)) - Meter.Average(place.Of(calm)))];
        }
    }
}
