using System.Text;
using System.Text.RegularExpressions;

namespace Runtime;

/// <summary>One use of a file: on its own, or in another file, where a line copies it in and gives it values.</summary>
/// <param name="root">The object that the file's root element describes; null for a data file.</param>
sealed class FileUse(TemplateFile file, ObjectPlan? root, MarkupLine? usedAt, Dictionary<string, MarkupValue> handed)
{
    public TemplateFile File => file;
    public ObjectPlan? Root => root;
    public MarkupLine? UsedAt => usedAt;

    /// <summary>0 for the file that is being read, 1 for the files that it copies in, 2 for those that these copy in, and so on.</summary>
    public int Depth { get; } = usedAt?.Use.Depth + 1 ?? 0;

    /// <summary>Finds the nearest use of <paramref name="other"/> among this use and those that led to it; null if there is none.</summary>
    public FileUse? Within(TemplateFile other) => other == file ? this : usedAt?.Use.Within(other);

    public MarkupLine LineOf(Markup element) => new(this, element.Line);

    /// <summary>The attributes of an element, with gaps like <c>{style}</c> filled in. Leaves out those that are empty.</summary>
    public Dictionary<string, MarkupValue> ValuesOf(Markup element)
    {
        var values = new Dictionary<string, MarkupValue>(element.Attributes.Count);
        foreach (var (name, text, number) in element.Attributes)
        {
            var line = new MarkupLine(this, number);
            var value = text.Contains('{') ? Fill(name, text, line) : new MarkupValue(name, text, line);
            if (value.Text.Length > 0)
                values[name] = value;
        }
        return values;
    }

    MarkupValue Fill(string name, string text, MarkupLine line)
    {
        var filled = new StringBuilder();
        var lines = new List<MarkupLine>();
        var done = 0;
        foreach (Match gap in TemplateFile.Gap.Matches(text))
        {
            Append(Own(text[done..gap.Index]));
            Append(handed.GetValueOrDefault(gap.Groups["name"].Value) ?? Own(gap.Groups["default"].Value));
            done = gap.Index + gap.Length;
        }
        Append(Own(text[done..]));

        var whole = filled.ToString();
        return string.IsNullOrWhiteSpace(whole) ? Own("") : new MarkupValue(name, whole, line, [.. lines]);

        MarkupValue Own(string piece) => new(name, piece, line);

        void Append(MarkupValue piece)
        {
            filled.Append(piece.Text);
            for (var i = 0; i < piece.Text.Length; i++)
                lines.Add(piece.LineOfLetter(i));
        }
    }
}

/// <summary>A line of a file, in one particular use of that file.</summary>
sealed record MarkupLine(FileUse Use, int Number)
{
    /// <summary>The line in the file being read that led to this one.</summary>
    MarkupLine Outermost => Use.UsedAt?.Outermost ?? this;

    public ContentException Mistake(string what) => new(Use.File.Path, Number, Use.UsedAt == null ? what : $"{what} - used in {Outermost}");

    public override string ToString() => $"{Use.File.Path}({Number})";
}
