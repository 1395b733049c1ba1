namespace Runtime;

/// <summary>Finds templates, parts and data files by name.</summary>
sealed class TemplateIndex
{
    const string Extension = ".xml", DataFolder = "data/", ScreenFolder = "screens/", PartFolder = "/parts/";

    static readonly ImmutableArray<string> Folders = ["objects/", ScreenFolder, ContentFiles.Built + "objects/", DataFolder];

    readonly Dictionary<string, string> _byName = [];
    readonly Dictionary<string, List<Part>> _parts = [];   // by file name; of those that a file can use, the one in the nearest folder comes first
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

    /// <summary>The path of a part, and who can use it.</summary>
    /// <param name="Home">The folder whose files can use the part: the one that contains its <c>parts/</c>. Empty if all files can.</param>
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

    /// <summary>The path of the file that all others can use by this name; null if there is none.</summary>
    public string? PathOf(string name) => _byName.GetValueOrDefault(name);

    /// <summary>The path of the file that a value names: a part that the value's file can use, or a file that all can. Null if missing.</summary>
    public string? PathOf(MarkupValue name) => (PathOfPart(name.Text, name.File.Path), PathOf(name.Text)) switch
    {
        ({ } part, { } other) when part != other => throw name.Mistake($"two files are named '{name.Text}': {part} and {other}"),
        var (part, other) => part ?? other,
    };

    public ContentException Missing(MarkupValue name) => name.Mistake($"no file '{name.Text}'{HintFor(name.Text, name.File.Path, _byName.Keys)}");

    /// <summary>The path of the nearest part with this name: in parts/ beside its user or further up, or shared by all. Null if missing.</summary>
    /// <param name="user">The path of the file that uses the part.</param>
    public string? PathOfPart(string bareName, string user)
    {
        foreach (var part in Namesakes(bareName))
        {
            if (part.IsSeenBy(user))
                return part.Path;
        }
        return null;
    }

    /// <summary>The end of a message that a file can't use a part with this name: where it can be used, or which name was probably meant.</summary>
    /// <param name="others">Other names that could have been meant.</param>
    public string HintFor(string bareName, string user, IEnumerable<string> others) => Namesakes(bareName) is [var elsewhere, ..]
        ? $"; {elsewhere.Path} is only for {elsewhere.Home.TrimEnd('/')}"
        : Spelling.Hint(bareName, _parts.Keys.Where(name => PathOfPart(name, user) != null).Concat(others));

    /// <summary>The message that another file has the same name; null if none has.</summary>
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

        // The folder of a screen only tells its feature, so the file name alone is enough.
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
