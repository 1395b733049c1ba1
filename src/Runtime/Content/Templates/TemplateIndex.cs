namespace Runtime;

/// <summary>Which template, part or data file goes by which name.</summary>
sealed class TemplateIndex
{
    const string Extension = ".xml", DataFolder = "data/";

    static readonly string[] Folders = ["objects/", "maps/", "screens/", ContentFiles.Built + "objects/", DataFolder];

    readonly Dictionary<string, string> _byName = [], _parts = [];
    readonly Dictionary<string, string> _clashes = [];

    TemplateIndex(ContentFiles files)
    {
        foreach (var folder in Folders)
        {
            foreach (var path in files.List(folder, Extension))
            {
                var name = path[folder.Length..^Extension.Length];
                Paths.Add(path);
                if (Enter(_byName, name, path) && !IsPart(path) && !IsData(path))
                    TemplateNames.Add(name);
                if (IsPart(path))
                    Enter(_parts, BareName(path), path);
            }
        }
    }

    public List<string> Paths { get; } = [];
    public List<string> TemplateNames { get; } = [];
    public IEnumerable<string> Names => _byName.Keys.Concat(_parts.Keys);
    public IEnumerable<string> PartNames => _parts.Keys;

    public static TemplateIndex Of(ContentFiles files) => files.Shared("", static (files, _) => new TemplateIndex(files));

    public static bool IsPart(string path) => path.Contains("/parts/");

    public static bool IsData(string path) => path.StartsWith(DataFolder);

    public static string BareName(string path) => Path.GetFileNameWithoutExtension(path);

    public string? PathOf(string name) => _byName.GetValueOrDefault(name) ?? PathOfPart(name);

    public string? PathOfPart(string bareName) => _parts.GetValueOrDefault(bareName);

    /// <summary>The words for it, if another file goes by the same name.</summary>
    public string? ClashOf(string path) => _clashes.GetValueOrDefault(path);

    bool Enter(Dictionary<string, string> paths, string name, string path)
    {
        if (paths.TryAdd(name, path))
            return true;

        _clashes[path] = _clashes[paths[name]] = $"two files are named '{name}': {paths[name]} and {path}";
        return false;
    }
}
