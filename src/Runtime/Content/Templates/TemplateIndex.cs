namespace Runtime;

/// <summary>Which template, part or data file goes by which name.</summary>
sealed class TemplateIndex
{
    const string Extension = ".xml", DataFolder = "data/", ScreenFolder = "screens/", PartFolder = "/parts/";

    static readonly ImmutableArray<string> Folders = ["objects/", ScreenFolder, ContentFiles.Built + "objects/", DataFolder];

    readonly Dictionary<string, string> _byName = [];
    readonly Dictionary<string, List<Part>> _parts = [];   // by bare name, the innermost first
    readonly Dictionary<string, string> _clashes = [];

    TemplateIndex(ContentFiles files)
    {
        foreach (var folder in Folders)
        {
            foreach (var path in files.List(folder, Extension))
            {
                Paths.Add(path);
                Enter(path, folder);
            }
        }
        foreach (var namesakes in _parts.Values)
            namesakes.Sort((one, other) => other.Home.Length - one.Home.Length);
    }

    /// <param name="Home">The folder whose files see it: the one around its <c>parts/</c>. Empty if it is shared by all.</param>
    readonly record struct Part(string Home, string Path)
    {
        public bool IsSeenBy(string file) => file.StartsWith(Home, StringComparison.Ordinal);
    }

    public List<string> Paths { get; } = [];
    public List<string> TemplateNames { get; } = [];
    public IEnumerable<string> Names => _byName.Keys;

    public static TemplateIndex Of(ContentFiles files) => files.Shared("", static (files, _) => new TemplateIndex(files));

    public static bool IsPart(string path) => path.Contains(PartFolder);

    public static bool IsData(string path) => path.StartsWith(DataFolder);

    public static string BareName(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>The file that goes by this name everywhere.</summary>
    public string? PathOf(string name) => _byName.GetValueOrDefault(name);

    /// <summary>The file that a value names: a part that its file sees, else what goes by the name everywhere.</summary>
    public string? PathOf(MarkupValue name) => (PathOfPart(name.Text, name.File.Path), PathOf(name.Text)) switch
    {
        ({ } part, { } other) when part != other => throw name.Mistake($"two files are named '{name.Text}': {part} and {other}"),
        var (part, other) => part ?? other,
    };

    public ContentException Missing(MarkupValue name) => name.Mistake($"no file '{name.Text}'{HintFor(name.Text, name.File.Path, _byName.Keys)}");

    /// <summary>The nearest part of that name: beside the file that uses it, in a folder around that, or shared.</summary>
    public string? PathOfPart(string bareName, string user)
    {
        foreach (var part in Namesakes(bareName))
        {
            if (part.IsSeenBy(user))
                return part.Path;
        }
        return null;
    }

    /// <summary>What a file may have meant by the name of a part that it doesn't see.</summary>
    /// <param name="others">What it could have written as well.</param>
    public string HintFor(string bareName, string user, IEnumerable<string> others) => Namesakes(bareName) is [var elsewhere, ..]
        ? $"; {elsewhere.Path} is only for {elsewhere.Home.TrimEnd('/')}"
        : Spelling.Hint(bareName, _parts.Keys.Where(name => PathOfPart(name, user) != null).Concat(others));

    /// <summary>The words for it, if another file goes by the same name.</summary>
    public string? ClashOf(string path) => _clashes.GetValueOrDefault(path);

    List<Part> Namesakes(string bareName) => _parts.GetValueOrDefault(bareName) ?? [];

    void Enter(string path, string folder)
    {
        var name = path[folder.Length..^Extension.Length];
        var bareName = BareName(path);
        var isNew = TryName(name, path);
        if (IsPart(path))
        {
            EnterPart(bareName, path, folder);
            return;
        }

        // A screen's folder only says which feature it belongs to.
        if (folder == ScreenFolder && name != bareName)
            isNew = TryName(name = bareName, path);
        if (isNew && !IsData(path))
            TemplateNames.Add(name);
    }

    void EnterPart(string bareName, string path, string folder)
    {
        var home = path[..(path.LastIndexOf(PartFolder) + 1)];
        var part = new Part(home == folder ? "" : home, path);
        var namesakes = _parts.TryGetValue(bareName, out var known) ? known : _parts[bareName] = [];
        if (namesakes.Find(it => it.Home == part.Home).Path is { } other)
            NoteClash(bareName, other, path);
        else
            namesakes.Add(part);
    }

    bool TryName(string name, string path)
    {
        if (_byName.TryAdd(name, path))
            return true;

        NoteClash(name, _byName[name], path);
        return false;
    }

    void NoteClash(string name, string one, string other) => _clashes[one] = _clashes[other] = $"two files are named '{name}': {one} and {other}";
}
