using System.Text.RegularExpressions;

namespace Lampway.Tests;

/// <summary>Checks that texts use one word per thing: if the English text has a term of text/terms.tsv, each translation must have one of its forms.</summary>
public partial class TermSweep
{
    const string File = "text/terms.tsv";

    [Test, Category("Content")]
    public void The_shipped_texts_call_each_thing_by_its_name() => Assert.That(string.Join('\n', Mistakes()), Is.Empty);

    static IEnumerable<string> Mistakes()
    {
        var lines = Startup.Files.Read(File)!.TrimEnd().Split('\n').Select(line => line.Split('\t')).ToList();
        var tables = lines[0].SkipLast(1).Select(code => TextTable.Of(Startup.Files, code)!).ToList();
        Assert.That(lines[0].SkipLast(1), Is.EquivalentTo(Languages.Codes));

        foreach (var (row, cells) in lines.Index().Skip(1).Where(it => it.Item[0][0] != '('))
        {
            var except = cells.Length > tables.Count ? cells[^1].Split(' ') : [];
            var term = new Regex($@"\b({Forms(cells[0])})s?\b", RegexOptions.IgnoreCase);
            var keys = tables[0].Entries.Where(it => term.IsMatch(it.Value.Text) && !Free().IsMatch(it.Key)).Select(it => it.Key).Except(except).ToList();
            if (keys.Count == 0)
                yield return $"{File}({row + 1}): no English text has '{cells[0]}'";

            foreach (var (table, cell) in tables.Zip(cells).Skip(1))
            {
                var forms = new Regex(Forms(cell), RegexOptions.IgnoreCase);
                foreach (var key in keys)
                {
                    if (table.Entries.TryGetValue(key, out var entry) && !forms.IsMatch(entry.Text.Replace("\u200B", "").Replace('\u00A0', ' ')))
                        yield return $"{table.File}({entry.Line}): {key}: '{cells[0]}' is '{cell}' in {File}";
                }
            }
        }
    }

    /// <summary>Turns a cell such as "Turm/Türm(e)" into a pattern that finds each form. Brackets stand for any ending.</summary>
    static string Forms(string cell) => Regex.Replace(Regex.Escape(cell).Replace('/', '|'), @"\\\(.*?\)", @"\w*");

    /// <summary>Keys of names and jokes, which translators may invent freely.</summary>
    [GeneratedRegex("name|_tag|_skin_|hero_role|bundle_week|advert/|gallery/|news_feed")]
    private static partial Regex Free();
}
