using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>
/// The game's files and what was parsed from them, shared by all worlds. Paths are counted from <c>content/</c>, with
/// forward slashes; those that begin with <c>built/</c> lead to what the build made from it.
/// </summary>
public sealed class ContentFiles
{
    public const string Built = "built/";

    readonly string? _sources, _built;
    readonly PackedContent? _pack;
    readonly Dictionary<string, string> _written;
    readonly ConcurrentDictionary<(Type, string), Lazy<object?>> _parsed = new();

    /// <param name="classes">The assemblies whose classes templates may name, beside the runtime's own.</param>
    public ContentFiles(string sources, string built, params Assembly[] classes) : this(sources, built, null, [], classes) { }

    public ContentFiles(PackedContent pack, params Assembly[] classes) : this(null, null, pack, [], classes) { }

    ContentFiles(string? sources, string? built, PackedContent? pack, Dictionary<string, string> written, IEnumerable<Assembly> classes)
    {
        _sources = sources;
        _built = built;
        _pack = pack;
        _written = written;
        Classes = [.. classes.Prepend(typeof(World).Assembly).Distinct()];
    }

    public IReadOnlyList<Assembly> Classes { get; }

    /// <summary>What was published with the running program, else the files of the project in which it was built.</summary>
    public static ContentFiles OfProject(params Assembly[] classes)
    {
        if (Path.Combine(AppContext.BaseDirectory, PackedContent.FileName) is var pack && File.Exists(pack))
            return new ContentFiles(new PackedContent(pack), classes);
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "content", Palette.File)))
                return new ContentFiles(Path.Combine(folder.FullName, "content"), Path.Combine(folder.FullName, "build", "content"), classes);
        }
        throw new DirectoryNotFoundException($"There is no content folder above {AppContext.BaseDirectory}");
    }

    /// <summary>No files at all: <see cref="With"/> gives a test its own.</summary>
    public static ContentFiles None(params Assembly[] classes) => new(null, null, null, [], classes);

    /// <summary>These files with more that lie in memory, in place of those of the same path.</summary>
    public ContentFiles With(params (string Path, string Text)[] files)
    {
        var written = new Dictionary<string, string>(_written);
        foreach (var (path, text) in files)
            written[path] = text;
        return new ContentFiles(_sources, _built, _pack, written, Classes);
    }

    /// <summary>The text of a file, or null if there is none.</summary>
    public string? Read(string path)
    {
        if (_written.TryGetValue(path, out var text))
            return text;

        using var file = Open(path);
        return file == null ? null : new StreamReader(file).ReadToEnd();
    }

    /// <summary>A file that is no text, or null if there is none.</summary>
    public Stream? Open(string path) => _pack != null ? _pack.Open(path) : OnDisk(path) is { } file && File.Exists(file) ? File.OpenRead(file) : null;

    /// <summary>Looks through all that was published. A project's own files are judged as they are built.</summary>
    /// <exception cref="IOException">Some of it is damaged, or the disk is gone.</exception>
    public void Check() => _pack?.Check();

    /// <summary>The lines of a file that say something.</summary>
    public List<SourceLine> Lines(string path) => SourceLine.Split(path, Read(path) ?? throw new ContentException(path, 1, "there is no such file"));

    /// <summary>Where a file of the project lies or would lie; null for a path that leads out of the content.</summary>
    public string? OnDisk(string path)
    {
        var (folder, below) = path.StartsWith(Built) ? (_built, path[Built.Length..]) : (_sources, path);
        return folder == null || Path.IsPathRooted(below) || below.Split('/', '\\').Contains("..") ? null : Path.Combine(folder, below);
    }

    /// <summary>The paths of the files in and below a folder whose names end so, in a fixed order.</summary>
    public List<string> List(string folder, string ending)
    {
        folder = folder is "" or [.., '/'] ? folder : folder + '/';
        var paths = _written.Keys.Union(_pack?.Paths ?? []).Where(path => path.StartsWith(folder));
        if (OnDisk(folder) is { } root && Directory.Exists(root))
            paths = paths.Union(Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Select(file => folder + Path.GetRelativePath(root, file).Replace('\\', '/')));
        return [.. paths.Where(path => path.EndsWith(ending)).Order(StringComparer.Ordinal)];
    }

    /// <summary>What is parsed once for all worlds and threads. It must never change afterwards. A failure is kept too, and thrown again.</summary>
    public T Shared<T>(string name, Func<ContentFiles, string, T> parse) where T : class? =>
        (T)_parsed.GetOrAdd((typeof(T), name), static (key, it) => Later(it.files, key.Item2, it.parse), (files: this, parse)).Value!;

    static Lazy<object?> Later<T>(ContentFiles files, string name, Func<ContentFiles, string, T> parse) => new(() => parse(files, name));
}
