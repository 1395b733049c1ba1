namespace Bake.Sound;

/// <summary>Makes the game's font from a full one: the instruments that its list names, and no others.</summary>
static class InstrumentCutter
{
    const double BowSeconds = 0.05, OpenHertz = 11000, LowestKeyHertz = 8.176;

    static readonly string[] Muffled = ["Trumpet", "Trombone", "French Horns", "Tuba", "Clarinet", "English Horn", "Pan Flute", "Flute", "Orchestral Harp"];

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
        return SampleFontFile.Write(font with { Sets = font.Sets.ConvertAll(Enliven) });
    }

    /// <summary>
    /// The font answers a harder touch through modulators, which the synthesizer doesn't know: strings would drag and others stay
    /// muffled. So bows are quick from the start and filters open; a performance closes the brass again for soft notes.
    /// </summary>
    static FontItem Enliven(FontItem set) =>
        set.Name == "Strings" ? set.With(FontSetting.AttackCents, _ => Cents(BowSeconds))
        : Muffled.Contains(set.Name) ? set.With(FontSetting.FilterCents, _ => Cents(OpenHertz / LowestKeyHertz))
        : set;

    static int Cents(double ratio) => (int)(1200 * Math.Log2(ratio));
}
