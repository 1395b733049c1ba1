using System.IO.Compression;
using System.Text;

namespace Lampway;

/// <summary>Files that came after the game was installed, as a zip or a folder. They are kept in memory, and nothing is unpacked to disk.</summary>
public sealed class ContentPack
{
    readonly SortedDictionary<string, byte[]> _files = new(StringComparer.Ordinal);

    ContentPack(IEnumerable<(string Name, long Length, Func<Stream> Open)> files)
    {
        long room = Transfer.MostBytes;
        foreach (var (name, length, open) in files)
        {
            if (name.Contains(':') || name.Any(char.IsControl) || name.Split('/').Any(step => step is "" or "." or ".."))
                throw new InvalidDataException($"The file name '{name}' isn't allowed in a pack");
            if (length > room)
                throw new InvalidDataException($"Unpacked it is larger than {Transfer.MostBytes} bytes");

            room -= length;
            _files.Add(name, new byte[length]);
            using var stream = open();
            stream.ReadExactly(_files[name]);
        }
        VersionHash = HashOf(Encoding.UTF8.GetBytes(string.Concat(_files.Select(file => $"{HashOf(file.Value)}  {file.Key}\n"))));
    }

    /// <summary>The SHA-256, as lower-case hex, of a text with a line per file, sorted by name: its SHA-256, two spaces, its name, \n.</summary>
    public string VersionHash { get; }

    /// <summary>The contents of all files, by their paths inside the pack, like "maps/bay.xml".</summary>
    public IReadOnlyDictionary<string, byte[]> Files => _files;

    internal static ContentPack OfZip(byte[] bytes)
    {
        using var zip = new ZipArchive(new MemoryStream(bytes));
        return new ContentPack(zip.Entries
            .Select(entry => (Name: GameUtils.FormatToForwardSlashPath(entry.FullName), entry.Length, (Func<Stream>)entry.Open))
            .Where(entry => !entry.Name.EndsWith('/')));
    }

    /// <summary>Reads a pack from a folder. Leaves out links, because they could lead anywhere.</summary>
    internal static ContentPack OfFolder(string folder)
    {
        EnumerationOptions withoutLinks = new() { RecurseSubdirectories = true, IgnoreInaccessible = false, AttributesToSkip = FileAttributes.ReparsePoint };
        return new ContentPack(new DirectoryInfo(folder).EnumerateFiles("*", withoutLinks)
            .Select(file => (GameUtils.FormatToForwardSlashPath(Path.GetRelativePath(folder, file.FullName)), file.Length, (Func<Stream>)file.OpenRead)));
    }

    static string HashOf(byte[] bytes) => Convert.ToHexStringLower(Sha256.HashData(bytes));
}
