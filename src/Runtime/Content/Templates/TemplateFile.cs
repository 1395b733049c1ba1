using System.Text.RegularExpressions;
using System.Xml;

namespace Runtime;

/// <summary>An element of a template file, as it is written there.</summary>
sealed record Markup(string Name, int Line, List<MarkupAttribute> Attributes, List<Markup> Children)
{
    public bool NamesClass => char.IsUpper(Name[0]);
}

readonly record struct MarkupAttribute(string Name, string Text, int Line);

/// <summary>A template, part or data file. Parsed once for all worlds.</summary>
sealed partial class TemplateFile
{
    static readonly XmlReaderSettings Plain = new() { IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true };

    TemplateFile(ContentFiles files, string path)
    {
        Path = path;
        BareName = TemplateIndex.BareName(path);
        if (TemplateIndex.Of(files).ClashOf(path) is { } clash)
            Mistakes.Add(new ContentException(path, 1, clash));

        try
        {
            Root = Parse(files.Read(path) ?? "");
        }
        catch (XmlException error)
        {
            Mistakes.Add(new ContentException(path, Math.Max(1, error.LineNumber), error.Message));
        }
    }

    /// <summary>A gap where a part uses an attribute: <c>{style}</c> or <c>{style=plain}</c>. Braces before a digit are plain text.</summary>
    [GeneratedRegex(@"\{(?<name>[A-Za-z]\w*)(=(?<default>([^{}]|\{\d[^{}]*\})*))?\}", RegexOptions.ExplicitCapture)]
    public static partial Regex Gap { get; }

    public string Path { get; }
    public string BareName { get; }

    /// <summary>The element that contains all others. Null if the file isn't valid XML.</summary>
    public Markup? Root { get; }

    /// <summary>The mistakes that don't depend on who uses the file: a name that another file has, wrong XML, text between the tags.</summary>
    public List<ContentException> Mistakes { get; } = [];

    /// <summary>The attributes that the file uses in its gaps.</summary>
    public HashSet<string> Offers { get; } = [];

    /// <summary>The attributes that whoever uses the file must give, because their gaps have no default.</summary>
    public HashSet<string> Needs { get; } = [];

    public static TemplateFile Of(ContentFiles files, string path) => files.Shared(path, static (files, path) => new TemplateFile(files, path));

    Markup Parse(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), Plain);
        reader.MoveToContent();
        var root = ReadElement(reader);
        reader.Read();   // throws if anything follows the root
        return root;
    }

    Markup ReadElement(XmlReader reader)
    {
        var place = (IXmlLineInfo)reader;
        var element = new Markup(reader.Name, place.LineNumber, [], []);
        var isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute())
        {
            element.Attributes.Add(new MarkupAttribute(reader.Name, reader.Value, place.LineNumber));
            NoteGaps(reader.Value);
        }

        while (!isEmpty && reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                element.Children.Add(ReadElement(reader));
            else
                Mistakes.Add(new ContentException(Path, element.Line, $"<{element.Name}> holds the loose text '{reader.Value.Trim()}'"));
        }
        return element;
    }

    void NoteGaps(string text)
    {
        if (!text.Contains('{'))
            return;

        foreach (Match gap in Gap.Matches(text))
        {
            Offers.Add(gap.Groups["name"].Value);
            if (!gap.Groups["default"].Success)
                Needs.Add(gap.Groups["name"].Value);
        }
    }
}
