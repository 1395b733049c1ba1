using System.Security.Cryptography;
using System.Text;

namespace Bake;

/// <summary>One kind of content, and the jobs that its sources ask for now. Planning runs on every build and must be quick.</summary>
/// <param name="Code">The folders of this tool that do its work: when they change, all its jobs are done again.</param>
sealed record Station(string Name, Func<ContentFiles, IEnumerable<Job>> Plan, string[] Code);

/// <summary>The smallest thing that is built on its own. Jobs run side by side.</summary>
/// <param name="Recipe">Everything that decides its result, as text: the job is done again when this changes.</param>
/// <param name="Effort">In tenths of a second, roughly: the longest begin first, and so much further all is when it is done.</param>
/// <param name="IsLarge">It fills a quarter of a gigabyte, so few such run at once.</param>
/// <param name="CanWait">The game can begin without it, and takes it up once it is there.</param>
sealed record Job(string Name, string Recipe, Action<Output> Make, int Effort = 1, bool IsLarge = false, bool CanWait = false)
{
    /// <summary>Stands in a recipe for a file that is no text.</summary>
    public static string Fingerprint(ContentFiles files, string path) => files.Shared(path, static (files, path) =>
        File.Exists(files.OnDisk(path))
            ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(files.OnDisk(path)!)))
            : throw new ContentException(path, 1, "there is no such file"));
}

/// <summary>Takes the files that a job makes, and the mistakes that it finds. Paths count from the folder of built content.</summary>
sealed class Output(string folder)
{
    public List<string> Paths { get; } = [];

    /// <summary>A job that can't go on after one throws it instead.</summary>
    public List<ContentException> Mistakes { get; } = [];

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>At one stroke: a game that runs meanwhile finds all of it or nothing.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var file = Prepare(path);
        File.WriteAllBytes(file + ".new", bytes);
        File.Move(file + ".new", file, overwrite: true);
    }

    string Prepare(string path)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        lock (Paths)
            Paths.Add(path);
        return file;
    }
}
