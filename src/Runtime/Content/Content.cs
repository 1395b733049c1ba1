namespace Runtime;

/// <summary>Loads what a world needs, by name.</summary>
public sealed class Content(World world, ContentFiles files)
{
    readonly Prototypes _prototypes = new(world);
    readonly HashSet<(Type, string)> _missed = [];

    public ContentFiles Files => files;

    /// <summary>The names of all templates, except parts that only other templates use.</summary>
    public IReadOnlyList<string> TemplateNames => TemplateIndex.Of(files).TemplateNames;

    /// <summary>
    /// Loads a picture, sound, text file, data file or template, or the first component of this type on a template's root. Null if it is missing or
    /// its file has mistakes, which is logged once.
    /// </summary>
    public T? Load<T>(string name) where T : class
    {
        var found = Find<T>(name);
        if (found == null && _missed.Add((typeof(T), name)))
            ReportMissing(typeof(T), name);
        return found;
    }

    public bool Has<T>(string name) where T : class => Find<T>(name) != null;

    /// <summary>This world's prototype of a template. Code may change it. It is never active. Null if the file is missing or has mistakes.</summary>
    public Node? Template(string name) => Load<Node>(name);

    /// <summary>An attribute written in the first element of a template's file; null if it isn't there. Costs little: makes no objects.</summary>
    public string? Written(string name, string attribute) =>
        TemplateIndex.Of(files).PathOf(name) is { } path ? TemplateFile.Of(files, path).Root?.Attributes.Find(it => it.Name == attribute).Text : null;

    /// <summary>Lets go of prototypes and data that nobody uses. They are made again when they are next needed.</summary>
    public void Forget() => _prototypes.Forget();

    /// <summary>True if a component made by code, not from a template, lacks a value that a template would have to set.</summary>
    public static bool NeedsFile(Component made) => Array.Exists(TemplateMember.Of(made.GetType()), member => member.IsRequired && member.IsEmpty(made));

    /// <summary>Mistakes found in a template or data file, each with file and line, or only that there is no such file. Doesn't log them.</summary>
    public IReadOnlyList<string> Mistakes(string name) =>
        _prototypes.Named(name) is { } prototype ? [.. prototype.Mistakes.Select(it => it.Message)] : [Missing(typeof(Node), name)];

    /// <summary>Mistakes found in all templates and data files. A part's values are only checked where the part is used.</summary>
    public IReadOnlyList<string> Mistakes()
    {
        var index = TemplateIndex.Of(files);
        var mistakes = index.Paths.SelectMany(path => TemplateIndex.IsPart(path) ? TemplateFile.Of(files, path).Mistakes : _prototypes.At(path).Mistakes);
        return [.. mistakes.Select(it => it.Message).Distinct()];
    }

    internal static bool IsAsset(Type type) => type == typeof(Picture) || type == typeof(SoundClip) || type == typeof(TextFile);

    /// <summary>The picture, sound or text file with this name; null if there is none.</summary>
    internal object? Asset(Type type, string name) =>
        type == typeof(Picture) ? Picture.All(files).GetValueOrDefault(name)
        : type == typeof(SoundClip) ? SoundClip.All(files).GetValueOrDefault(name)
        : TextFile.Find(files, name);

    /// <summary>The message for a name that doesn't exist.</summary>
    internal string Missing(Type type, string name)
    {
        var (kind, known) = type == typeof(Picture) ? ("picture", Picture.All(files).Keys)
            : type == typeof(SoundClip) ? ("sound", SoundClip.All(files).Keys)
            : type == typeof(TextFile) ? ("text file", [])
            : ("file", TemplateIndex.Of(files).Names);
        return $"no {kind} '{name}'{Spelling.Hint(name, known)}";
    }

    T? Find<T>(string name) where T : class
    {
        if (IsAsset(typeof(T)))
            return (T?)Asset(typeof(T), name);
        if (_prototypes.Named(name) is not { } prototype)
            return null;
        if (prototype.Mistakes.Count == 0)
            return prototype.Made as T ?? (prototype.Made as Node)?.Get<T>();

        foreach (var mistake in prototype.Mistakes)
            world.ReportOnce(Severity.Error, mistake.Message);
        return null;
    }

    void ReportMissing(Type type, string name)
    {
        if (IsAsset(type) || _prototypes.Named(name) is not { } prototype)
            world.ReportOnce(Severity.Error, $"[Content] left out: {Missing(type, name)}");
        else if (prototype.Mistakes.Count == 0)
            world.ReportOnce(Severity.Error, $"[Content] left out: '{name}' has no {type.Name}");
    }
}
