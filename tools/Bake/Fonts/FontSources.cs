namespace Bake.Fonts;

/// <summary>Cuts some of the fonts in <c>content/fonts</c> from full ones, which are too large to keep with the game.</summary>
static class FontSources
{
    public const string Command = "recut-fonts";

    /// <summary>Cuts fonts to their language's common letters, those in its texts, and the signs in all texts. Returns the exit code.</summary>
    /// <param name="folder">The folder that has the full fonts, also in folders below.</param>
    public static int Recut(ContentFiles files, string folder)
    {
        try
        {
            foreach (var font in FontList.Of(files).Entries)
            {
                if (font.Line.Option("from") is { } full)
                    Recut(files, font, Find(full, folder) ?? throw font.Line.Mistake($"there is no {full} in or below {folder}"));
            }
            return 0;
        }
        catch (ContentException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 1;
        }
    }

    static string? Find(string name, string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, name, SearchOption.AllDirectories).FirstOrDefault() : null;

    static void Recut(ContentFiles files, FontList.Entry font, string fullFont)
    {
        var used = TextTable.Languages(files)
            .SelectMany(language => Letters.OfTable(files, language).Where(letter => language == font.Language || !System.Text.Rune.IsLetter(letter)));
        var face = (int)font.Line.Float(font.Line.Option("face") ?? "0");
        var cut = FontCutter.Cut(fullFont, face, Letters.Always.Concat(Letters.Common(font.Line)).Concat(used), font.Line);
        File.WriteAllBytes(files.OnDisk(font.Source)!, cut);
        Console.WriteLine($"{font.Source}: {cut.Length / 1024} KB");
    }
}
