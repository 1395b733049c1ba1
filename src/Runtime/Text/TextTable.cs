using System.Text;
using System.Text.RegularExpressions;

namespace Runtime;

/// <summary>The texts of one language. Read from a CSV file with <c>key,text</c> in each line, where <c>\n</c> stands for a line break.</summary>
public sealed partial class TextTable
{
    const string Folder = "text/", Ending = ".csv", English = "en";

    readonly Dictionary<string, Entry> _entries = [];

    public sealed record Entry(string Text, int Line);

    TextTable(string file, string csv)
    {
        File = file;
        var rows = Rows(csv.ReplaceLineEndings("\n") + '\n');
        if (rows is not [(["key", "text"], _), ..])
            throw new ContentException(file, 1, "the first line must be 'key,text'");

        foreach (var (cells, line) in rows.Skip(1))
        {
            if (cells is not [[_, ..], _])
                Mistakes.Add(new ContentException(file, line, "a row is a key, a comma and a text; a text with commas stands in quotes"));
            if (cells is [var key, var text, ..] && !_entries.TryAdd(key, new Entry(text.Replace("\\n", "\n"), line)))
                Mistakes.Add(new ContentException(file, line, $"'{key}' stands in line {_entries[key].Line} already"));
        }
    }

    public string File { get; }
    public IReadOnlyDictionary<string, Entry> Entries => _entries;

    /// <summary>Mistakes in the rows. Such rows are still read as far as possible, so that everything else can be checked.</summary>
    public List<ContentException> Mistakes { get; } = [];

    /// <summary>The codes of all languages that have a table.</summary>
    public static List<string> Languages(ContentFiles files) => [.. files.List(Folder, Ending).Select(path => path[Folder.Length..^Ending.Length])];

    /// <summary>The path of a language's table, whether it exists or not.</summary>
    public static string PathOf(string language) => Folder + language + Ending;

    /// <summary>The table of a language; null if there is none. Leaves out texts whose values, like {0}, aren't those of the English text.</summary>
    public static TextTable? Of(ContentFiles files, string language) => files.Shared(PathOf(language), static (files, path) =>
    {
        var table = files.Read(path) is { } csv ? new TextTable(path, csv) : null;
        if (path != PathOf(English) && Of(files, English) is { } english)
            table?.DropOutdated(english);
        return table;
    });

    /// <summary>The text for a key; null if there is none.</summary>
    public string? Find(string key) => _entries.GetValueOrDefault(key)?.Text;

    void DropOutdated(TextTable english)
    {
        foreach (var (key, entry) in _entries)
        {
            if (english.Find(key) is { } original && !ValuesIn(entry.Text).SetEquals(ValuesIn(original)))
                _entries.Remove(key);
        }
    }

    /// <summary>The numbers of the placeholders that show a value, as {0}. Not of those that only choose a word: some languages don't need them.</summary>
    static HashSet<string> ValuesIn(string text) => [.. ShownValue().Matches(text).Select(it => it.Groups[1].Value)];

    [GeneratedRegex(@"\{(\d+)[,:}]")]
    private static partial Regex ShownValue();

    List<(List<string> Cells, int Line)> Rows(string csv)
    {
        List<(List<string>, int)> rows = [];
        for (int at = 0, line = 1; at < csv.Length;)
        {
            var start = at;
            List<string> cells = [];
            do
                cells.Add(csv[at] == '"' ? QuotedCell(csv, ref at, line) : PlainCell(csv, ref at));
            while (csv[at++] == ',');

            if (cells is not [""])
                rows.Add((cells, line));
            line += csv.AsSpan(start..at).Count('\n');
        }
        return rows;
    }

    string QuotedCell(string csv, ref int at, int line)
    {
        var cell = new StringBuilder();
        while (true)
        {
            var quote = csv.IndexOf('"', at + 1);
            if (quote < 0)
                throw new ContentException(File, line, "a quote is never closed");

            cell.Append(csv.AsSpan((at + 1)..quote));
            at = quote + 1;
            if (csv[at] is ',' or '\n')
                return cell.ToString();
            if (csv[at] != '"')
                throw new ContentException(File, line, "the text goes on after its closing quote; a quote inside quotes is written twice");
            cell.Append('"');
        }
    }

    static string PlainCell(string csv, ref int at)
    {
        var start = at;
        at += csv.AsSpan(at).IndexOfAny(',', '\n');
        return csv[start..at];
    }
}
