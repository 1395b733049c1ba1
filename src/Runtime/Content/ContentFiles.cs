using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>
/// The game's files and what was parsed from them, shared by all worlds. Paths begin below <c>content/</c> and have forward slashes. Those that begin
/// with <c>built/</c> lead to files made by the build.
/// </summary>
public sealed class ContentFiles
{
    public const string Built = "built/";

    readonly string? _sources, _built;
    readonly PackedContent? _pack;
    readonly Dictionary<string, string> _written;
    readonly ConcurrentDictionary<(Type, string), Lazy<object?>> _parsed = new();

    /// <summary>The files of a project.</summary>
    /// <param name="sources">The project's <c>content</c> folder.</param>
    /// <param name="built">The folder of what the build has made from that.</param>
    /// <param name="classes">The assemblies whose classes templates can name, besides the runtime's own.</param>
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

    /// <summary>The files that were published with the running program, or else those of the project folder in which it lies.</summary>
    public static ContentFiles OfProject(params Assembly[] classes)
    {
        if (Path.Combine(AppContext.BaseDirectory, PackedContent.FileName) is var pack && File.Exists(pack))
            return new ContentFiles(new PackedContent(pack), classes);
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "content", Palette.File)))
                return new ContentFiles(Path.Combine(folder.FullName, "content"), Path.Combine(folder.FullName, "build", "content"), classes);
        }
        throw new DirectoryNotFoundException($"There is no {PackedContent.FileName} in {AppContext.BaseDirectory}, and no content folder above it");
    }

    /// <summary>No files at all. <see cref="With"/> can add some that exist only in memory.</summary>
    public static ContentFiles None(params Assembly[] classes) => new(null, null, null, [], classes);

    /// <summary>The same files and some texts that exist only in memory. <see cref="Read"/> prefers these, <see cref="Open"/> ignores them.</summary>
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

    /// <summary>Opens a file of any kind; null if there is none.</summary>
    public Stream? Open(string path) => _pack != null ? _pack.Open(path) : OnDisk(path) is { } file && File.Exists(file) ? File.OpenRead(file) : null;

    /// <summary>Checks all published files for damage. Does nothing in a project, whose files have no checksums.</summary>
    /// <exception cref="IOException">A file is damaged, or the disk is gone.</exception>
    public void Check() => _pack?.Check();

    /// <summary>The lines of a file, without empty ones and comments.</summary>
    public List<SourceLine> Lines(string path) => SourceLine.Split(path, Read(path) ?? throw new ContentException(path, 1, "there is no such file"));

    /// <summary>Where a project's file is or would be on the disk. Null for published files, and for paths that lead out of the content.</summary>
    public string? OnDisk(string path)
    {
        var (folder, below) = path.StartsWith(Built) ? (_built, path[Built.Length..]) : (_sources, path);
        return folder == null || Path.IsPathRooted(below) || below.Split('/', '\\').Contains("..") ? null : Path.Combine(folder, below);
    }

    /// <summary>The paths of all files in a folder and below it whose names have this ending, always in the same order.</summary>
    public List<string> List(string folder, string ending)
    {
        folder = folder is "" or [.., '/'] ? folder : folder + '/';
        var paths = _written.Keys.Union(_pack?.Paths ?? []).Where(path => path.StartsWith(folder));
        if (OnDisk(folder) is { } root && Directory.Exists(root))
            paths = paths.Union(Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Select(file => folder + Path.GetRelativePath(root, file).Replace('\\', '/')));
        return [.. paths.Where(path => path.EndsWith(ending)).Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// Calls <paramref name="parse"/> once for each name and type of result, for all worlds and threads. The result must never change. A failure is
    /// remembered, too, and thrown again.
    /// </summary>
    public T Shared<T>(string name, Func<ContentFiles, string, T> parse) where T : class? =>
        (T)_parsed.GetOrAdd((typeof(T), name), static (key, it) => Later(it.files, key.Item2, it.parse), (files: this, parse)).Value!;

    static Lazy<object?> Later<T>(ContentFiles files, string name, Func<ContentFiles, string, T> parse) => new(() => parse(files, name));
}
