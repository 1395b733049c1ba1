using Microsoft.Win32.SafeHandles;

namespace Runtime;

/// <summary>
/// All that a published game reads, in one file: opening thousands costs seconds on a cold disk, or where a virus scanner looks at each.
/// It begins with a list of what follows: paths and lengths.
/// </summary>
public sealed class PackedContent
{
    public const string FileName = "content.pack";
    const string Mark = "content 1";

    readonly Dictionary<string, (long Start, int Length)> _places = [];
    readonly SafeFileHandle _file;
    readonly long _first;

    /// <summary>It stays open as long as the game runs, since any thread may be reading.</summary>
    /// <exception cref="InvalidDataException">It is another file, or not all of it is there.</exception>
    public PackedContent(string file)
    {
        Disk.AwaitFree(file);   // it may just have been unpacked, and be looked through by a virus scanner
        var fileLength = new FileInfo(file).Length;
        using (var reader = new BinaryReader(File.OpenRead(file)))
        {
            try
            {
                if (reader.ReadString() != Mark)
                    throw new InvalidDataException($"{file} is no content of this game");

                var end = 0L;
                for (var left = reader.ReadInt32(); left > 0; left--)
                {
                    var (path, length) = (reader.ReadString(), reader.ReadInt32());
                    _places.Add(path, (end, length));
                    end += length;
                }
                _first = reader.BaseStream.Position;
                if (_first + end != fileLength)
                    throw new EndOfStreamException();
            }
            catch (Exception error) when (error is EndOfStreamException or FormatException)
            {
                throw new InvalidDataException($"{file} is not whole", error);
            }
        }
        _file = File.OpenHandle(file);
    }

    public IEnumerable<string> Paths => _places.Keys;

    /// <exception cref="IOException">The disk is gone. Were the file mapped into memory, that would end the game without a word.</exception>
    public Stream? Open(string path)
    {
        if (!_places.TryGetValue(path, out var place))
            return null;

        var bytes = GC.AllocateUninitializedArray<byte>(place.Length);
        for (int read = 0, more; read < bytes.Length; read += more)
        {
            more = RandomAccess.Read(_file, bytes.AsSpan(read), _first + place.Start + read);
            if (more == 0)
                throw new EndOfStreamException($"{path} is no longer whole");
        }
        return new MemoryStream(bytes, writable: false);
    }

    /// <param name="files">The path of each in the content, and where it lies now. What is read together should stand together.</param>
    public static void Write(string file, IReadOnlyCollection<(string Path, string OnDisk)> files)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write(Mark);
        writer.Write(files.Count);
        foreach (var (path, onDisk) in files)
        {
            writer.Write(path);
            writer.Write((int)new FileInfo(onDisk).Length);
        }
        foreach (var (_, onDisk) in files)
            writer.Write(File.ReadAllBytes(onDisk));
    }
}
