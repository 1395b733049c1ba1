using System.Text;

namespace Bake.Fonts;

/// <summary>Checks that all text tables can be read, and that the fonts have each of their letters.</summary>
static class FontJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files)
    {
        var allFonts = files.Read(FontList.File) + string.Concat(FontList.Of(files).Entries.Select(font => Job.Fingerprint(files, font.Source)));
        return TextTable.Languages(files).Select(language =>
            new Job($"letters/{language}", allFonts + files.Read(TextTable.PathOf(language)), output => output.Mistakes.AddRange(MistakesIn(files, language))));
    }

    static IEnumerable<ContentException> MistakesIn(ContentFiles files, string language)
    {
        var table = TextTable.Of(files, language)!;
        foreach (var mistake in table.Mistakes)
            yield return mistake;

        foreach (var font in Enum.GetValues<Font>())
        {
            var faces = FontList.Of(files).Serving(font, language).Select(it => (it.Language, Face: Typeface.Of(files, it.Source, it.Line))).ToList();
            var own = faces.Find(it => it.Language == language).Face;
            foreach (var entry in table.Entries.Values)
            {
                foreach (var letter in entry.Text.EnumerateRunes())
                {
                    // Chinese characters must be in the language's own font: another one would draw them, and the whole text with them, in a foreign form.
                    if (!(own != null && Letters.IsHan(letter) ? own.Has(letter) : faces.Exists(it => it.Face.Has(letter))))
                        yield return new ContentException(table.File, entry.Line, Missing(letter, language));
                }
            }
        }
    }

    static string Missing(Rune letter, string language) =>
        $"no font for '{language}' has '{letter}' (U+{letter.Value:X4}); write it another way, or cut the fonts anew from the full ones, " +
        $"which {FontList.File} names: dotnet run --project tools/Bake -p:BakeContent=false -- {FontSources.Command} FOLDER_OF_FULL_FONTS";
}
