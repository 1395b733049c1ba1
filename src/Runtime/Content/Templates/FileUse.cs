using System.Text;
using System.Text.RegularExpressions;

namespace Runtime;

/// <summary>One use of a file: on its own, or as a part that some line of another file copies and hands values to.</summary>
/// <param name="root">The object that its root element becomes; null for a data file.</param>
sealed class FileUse(TemplateFile file, ObjectPlan? root, MarkupLine? usedAt, Dictionary<string, MarkupValue> handed)
{
    public TemplateFile File => file;
    public ObjectPlan? Root => root;
    public MarkupLine? UsedAt => usedAt;

    /// <summary>How many files lie between it and the one that is being read.</summary>
    public int Depth { get; } = usedAt?.Use.Depth + 1 ?? 0;

    /// <summary>The nearest use of that file among this one and those that led to it.</summary>
    public FileUse? Within(TemplateFile other) => other == file ? this : usedAt?.Use.Within(other);

    public MarkupLine LineOf(Markup element) => new(this, element.Line);

    /// <summary>An element's attributes with their gaps filled. One that comes out empty counts as left out.</summary>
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

/// <summary>A line of a file, in one use of that file.</summary>
sealed record MarkupLine(FileUse Use, int Number)
{
    /// <summary>The line of the file being read that led here.</summary>
    MarkupLine Outermost => Use.UsedAt?.Outermost ?? this;

    public ContentException Mistake(string what) => new(Use.File.Path, Number, Use.UsedAt == null ? what : $"{what} - used in {Outermost}");

    public override string ToString() => $"{Use.File.Path}({Number})";
}
