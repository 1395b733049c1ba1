namespace Bake.Sound;

/// <summary>Makes the game's sound font from a full one. It keeps only the instruments in the game's list.</summary>
static class InstrumentCutter
{
    const double BowSeconds = 0.05, OpenHertz = 11000, LowestKeyHertz = 8.176;

    /// <summary>The length of "-L" or "-R" at the end of a sample's name.</summary>
    const int SideLength = 2;

    static readonly string[] Muffled = ["Trumpet", "Trombone", "French Horns", "Tuba", "Clarinet", "English Horn", "Pan Flute", "Flute", "Orchestral Harp"];

    /// <summary>Samples of plucked strings that were recorded out of tune, and the cents that correct them.</summary>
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
    /// Makes some instruments livelier. The font reacts to harder notes through modulators, which the synthesizer ignores: strings would start too slowly and
    /// others sound muffled. So strings start quickly and filters are open; <see cref="Musician"/> closes those of brass again for soft notes.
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
