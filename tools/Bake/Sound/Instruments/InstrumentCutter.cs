namespace Bake.Sound;

/// <summary>Makes the game's font from a full one: the instruments that its list names, and no others.</summary>
static class InstrumentCutter
{
    const double BowSeconds = 0.05, OpenHertz = 11000, LowestKeyHertz = 8.176;

    /// <summary>A sample's name ends with -L or -R.</summary>
    const int SideLength = 2;

    static readonly string[] Muffled = ["Trumpet", "Trombone", "French Horns", "Tuba", "Clarinet", "English Horn", "Pan Flute", "Flute", "Orchestral Harp"];

    /// <summary>Plucked strings that were recorded out of tune with each other, and the cents that mend it.</summary>
    static readonly (string Name, sbyte Cents)[] Retuned =
    [
        ("Pizz C3", 9), ("Pizz D#3", 10), ("Pizz A3", -17), ("Pizz C4", -19), ("Pizz E4", -3), ("Pizz G#4", 5), ("Pizz B4", -12),
        ("Pizz D#5", -3), ("Pizz F#5", -12), ("Pizz A#5", 7), ("Pizz D6", -12),
    ];

    /// <returns>The program's exit code.</returns>
    public static int Run(string fullFont, ContentFiles files)
    {
        try
        {
            File.WriteAllBytes(files.OnDisk(Orchestra.FontFile)!, Cut(File.ReadAllBytes(fullFont), files));
            return 0;
        }
        catch (Exception error) when (error is ContentException or IOException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    public static byte[] Cut(byte[] fullFont, ContentFiles files)
    {
        var full = SampleFontFile.Read(fullFont);
        var wanted = files.Lines(Orchestra.ListFile);
        foreach (var line in wanted)
            full.Require(line.ToString(), line);

        var font = full.Only(wanted.ConvertAll(line => line.ToString()));
        return SampleFontFile.Write(font with { Sets = font.Sets.ConvertAll(Enliven), Samples = font.Samples.ConvertAll(Tune) });
    }

    /// <summary>
    /// The font answers a harder touch through modulators, which the synthesizer doesn't know: strings would drag and others stay
    /// muffled. So bows are quick from the start and filters open; a performance closes the brass again for soft notes.
    /// </summary>
    static FontItem Enliven(FontItem set) =>
        set.Name == "Strings" ? set.With(FontSetting.AttackCents, _ => Cents(BowSeconds))
        : Muffled.Contains(set.Name) ? set.With(FontSetting.FilterCents, _ => Cents(OpenHertz / LowestKeyHertz))
        : set;

    static FontSample Tune(FontSample sample)
    {
        var (name, cents) = Array.Find(Retuned, it => sample.Title[..^SideLength] == it.Name);
        return name == null ? sample : sample with { Head = sample.Head with { Cents = cents } };
    }

    static int Cents(double ratio) => (int)(1200 * Math.Log2(ratio));
}
