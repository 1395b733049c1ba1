using System.Security.Cryptography;
using System.Text;

namespace Bake;

/// <summary>One kind of content, and a function that plans its jobs from the current sources. Planning runs on every build and must be quick.</summary>
/// <param name="Code">The folders of this tool whose code does the jobs. When that code changes, all of them are done again.</param>
sealed record Station(string Name, Func<ContentFiles, IEnumerable<Job>> Plan, string[] Code);

/// <summary>The smallest piece of content that is baked separately. Jobs run in parallel.</summary>
/// <param name="Recipe">Everything that the result depends on, as text. The job is done again when it changes.</param>
/// <param name="Effort">Roughly how long the job takes, in tenths of a second. The longest start first, and the progress in percent counts these.</param>
/// <param name="IsLarge">True if the job needs a quarter of a gigabyte of memory, so that only a few run at once.</param>
/// <param name="CanWait">True if the game can start without the result, and uses it as soon as it is there.</param>
sealed record Job(string Name, string Recipe, Action<Output> Make, int Effort = 1, bool IsLarge = false, bool CanWait = false)
{
    /// <summary>Returns a file's hash, which represents the file in a recipe if it isn't text.</summary>
    public static string Fingerprint(ContentFiles files, string path) => files.Shared(path, static (files, path) =>
        File.Exists(files.OnDisk(path))
            ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(files.OnDisk(path)!)))
            : throw new ContentException(path, 1, "there is no such file"));
}

/// <summary>Collects the files that a job writes and the mistakes that it finds. Paths are relative to the folder of baked content.</summary>
sealed class Output(string folder)
{
    public List<string> Paths { get; } = [];

    /// <summary>The mistakes found. The job adds those after which it can go on; one that stops it is thrown, and added by the oven.</summary>
    public List<ContentException> Mistakes { get; } = [];

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a file in a single step, so that a running game never finds half of it.</summary>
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
