namespace Bake;

/// <summary>Finds texts that aren't translated into all languages. The game shows them in English, and <c>./release</c> refuses to run.</summary>
static class Translations
{
    public const string Command = "translations";

    /// <summary>Prints the missing translations. Returns exit code 1 if there are any.</summary>
    public static int Check(ContentFiles files)
    {
        var missing = Missing(files).ToList();
        missing.ForEach(Console.WriteLine);
        return missing.Count == 0 ? 0 : 1;
    }

    /// <summary>Returns a line for each incomplete text, with the languages that lack it.</summary>
    public static IEnumerable<string> Missing(ContentFiles files)
    {
        var tables = TextTable.Languages(files).ToDictionary(code => code, code => TextTable.Of(files, code)!);
        return from english in tables["en"].Entries
               let lacking = tables.Keys.Where(code => tables[code].Find(english.Key) == null).ToList()
               where lacking.Count > 0
               select $"{tables["en"].File}({english.Value.Line}): {english.Key}: not yet in {string.Join(", ", lacking)}";
    }
}
