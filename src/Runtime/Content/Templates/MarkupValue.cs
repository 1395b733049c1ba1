namespace Runtime;

/// <summary>An attribute's text with its gaps filled.</summary>
/// <param name="letterLines">If it had gaps: the line of each letter, since a part and its user may each write a piece.</param>
sealed class MarkupValue(string name, string text, MarkupLine attributeLine, MarkupLine[]? letterLines = null)
{
    const string RootName = "root";

    public string Name => name;
    public string Text => text;
    public MarkupLine AttributeLine => attributeLine;

    /// <summary>Where a mistake in it is to be mended: with the user of a part, if any of it was handed in.</summary>
    public MarkupLine Line => letterLines?.MinBy(line => line.Use.Depth) ?? attributeLine;

    /// <summary>The file in which it begins: the files that it names are looked for from there.</summary>
    public TemplateFile File => LineOfLetter(0).Use.File;

    /// <summary>That file's root, from which <c>#name</c> and places are counted.</summary>
    public ObjectPlan? Root => LineOfLetter(0).Use.Root;

    /// <summary>The objects that it names, if it is written as <c>#name</c>. Only to be asked once the whole file is planned.</summary>
    public List<ObjectPlan> Named => field ??= Root is not { } root ? [] : text[1..] == RootName ? [root] : root.FindInFile(text[1..]);

    public MarkupLine LineOfLetter(int index) => letterLines?[index] ?? attributeLine;

    public MarkupValue Slice(Range range) => new(name, text[range], attributeLine, letterLines?[range]);

    /// <summary>What spaces separate, but for those in brackets.</summary>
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

    /// <summary>"id: 'three' is no whole number".</summary>
    public ContentException IsNo(string kind) => Mistake($"{name}: '{text}' is no {kind}");
}
