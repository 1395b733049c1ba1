namespace Runtime;

/// <summary>The text of an attribute, or a piece of it, with its gaps filled in.</summary>
/// <param name="letterLines">If the text had gaps: the line from which each letter comes, either in a part or in the file that uses it.</param>
sealed class MarkupValue(string name, string text, MarkupLine attributeLine, MarkupLine[]? letterLines = null)
{
    const string RootName = "root";

    public string Name => name;
    public string Text => text;
    public MarkupLine AttributeLine => attributeLine;

    /// <summary>Where a mistake in the text must be corrected: in the file that uses a part, if some of the text comes from there.</summary>
    public MarkupLine Line => letterLines?.MinBy(line => line.Use.Depth) ?? attributeLine;

    /// <summary>The file from which the beginning of the text comes. Files that the text names are searched from there.</summary>
    public TemplateFile File => LineOfLetter(0).Use.File;

    /// <summary>The root of the text's file; null for a data file. <c>#name</c> is searched below it, and positions are relative to it.</summary>
    public ObjectPlan? Root => LineOfLetter(0).Use.Root;

    /// <summary>The objects that a text like <c>#name</c> means. Only valid once the whole file is planned.</summary>
    public List<ObjectPlan> Named => field ??= Root is not { } root ? [] : text[1..] == RootName ? [root] : root.FindInFile(text[1..]);

    public MarkupLine LineOfLetter(int index) => letterLines?[index] ?? attributeLine;

    public MarkupValue Slice(Range range) => new(name, text[range], attributeLine, letterLines?[range]);

    /// <summary>The text, split at all spaces that aren't inside brackets.</summary>
    public List<MarkupValue> Words()
    {
        List<MarkupValue> words = [];
        var start = 0;
        var isInBrackets = false;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && (isInBrackets || !char.IsWhiteSpace(text[i])))
            {
                isInBrackets = text[i] == '(' || (isInBrackets && text[i] != ')');
                continue;
            }

            if (i > start)
                words.Add(Slice(start..i));
            start = i + 1;
        }
        return words;
    }

    public ContentException Mistake(string what) => Line.Mistake(Line == attributeLine ? what : $"{what} - used in {attributeLine}");

    /// <summary>Makes an error like "id: 'three' is no whole number".</summary>
    public ContentException IsNo(string kind) => Mistake($"{name}: '{text}' is no {kind}");
}
