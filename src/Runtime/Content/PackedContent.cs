using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Runtime;

/// <summary>
/// All content files that a published game reads, in a single one. Opening thousands would take seconds on a cold disk, or if a virus scanner checks
/// each. Before the files there is a list of their paths, lengths and checksums, and before that the list's own checksum and length.
/// </summary>
public sealed class PackedContent
{
    public const string FileName = "content.pack";
    const string Mark = "content 2";

    readonly Dictionary<string, (long Start, int Length, uint Checksum)> _places = [];
    readonly SafeFileHandle _file;

    /// <summary>Opens the file and keeps it open while the game runs, because any thread may be reading.</summary>
    /// <exception cref="InvalidDataException">The file is something else, or incomplete, or its list is damaged.</exception>
    public PackedContent(string file)
    {
        Disk.AwaitFree(file);   // if it was just unpacked, a virus scanner may still be checking it
        var fileLength = new FileInfo(file).Length;
        using (var reader = new BinaryReader(File.OpenRead(file)))
        {
            try
            {
                if (reader.ReadString() != Mark)
                    throw new InvalidDataException($"{file} isn't the content of this version of the game");

                var checksum = reader.ReadUInt32();
                var length = reader.ReadInt32();
                var list = reader.ReadBytes((int)Math.Clamp(length, 0, fileLength));
                if (ChecksumOf(list) != checksum || ReadPlaces(list, reader.BaseStream.Position) != fileLength)
                    throw new EndOfStreamException();
            }
            catch (Exception error) when (error is EndOfStreamException or FormatException)
            {
                throw new InvalidDataException($"{file} is incomplete or damaged", error);
            }
        }

        // Not mapped into memory: if the disk failed while it was read there, the game would end at once, without a message.
        _file = File.OpenHandle(file);
    }

    public IEnumerable<string> Paths => _places.Keys;

    /// <summary>Reads one of the packed files into memory; null if there is none with this path.</summary>
    /// <exception cref="IOException">The file is damaged, or the disk is gone.</exception>
    public Stream? Open(string path)
    {
        if (!_places.TryGetValue(path, out var place))
            return null;

        var bytes = GC.AllocateUninitializedArray<byte>(place.Length);
        Read(path, bytes);
        return new MemoryStream(bytes, writable: false);
    }

    /// <summary>Reads all files once, to find out whether any is damaged.</summary>
    /// <exception cref="IOException">A file is damaged, or the disk is gone.</exception>
    public void Check()
    {
        var room = new byte[_places.Values.Max(place => place.Length)];
        foreach (var (path, place) in _places)
            Read(path, room.AsSpan(0, place.Length));
    }

    /// <summary>Packs files into a new one.</summary>
    /// <param name="files">The path of each in the content and on the disk. Those that are read together should be next to each other.</param>
    public static void Write(string file, IReadOnlyCollection<(string Path, string OnDisk)> files)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var list = ListOf(files);
        writer.Write(Mark);
        writer.Write(ChecksumOf(list));
        writer.Write(list.Length);
        writer.Write(list);
        foreach (var (_, onDisk) in files)
            writer.Write(File.ReadAllBytes(onDisk));
    }

    /// <summary>Notes where each file in the list begins, the first at <paramref name="start"/>. Returns where the last one ends.</summary>
    long ReadPlaces(byte[] list, long start)
    {
        using var reader = new BinaryReader(new MemoryStream(list));
        while (reader.BaseStream.Position < list.Length)
        {
            var path = reader.ReadString();
            var length = reader.ReadInt32();
            var checksum = reader.ReadUInt32();
            _places.Add(path, (start, length, checksum));
            start += length;
        }
        return start;
    }

    void Read(string path, Span<byte> into)
    {
        var (start, _, checksum) = _places[path];
        for (int read = 0, more; read < into.Length; read += more)
        {
            more = RandomAccess.Read(_file, into[read..], start + read);
            if (more == 0)
                throw new EndOfStreamException($"{FileName}: {path} is incomplete");
        }
        if (ChecksumOf(into) != checksum)
            throw new IOException($"{FileName}: {path} is damaged");
    }

    static byte[] ListOf(IReadOnlyCollection<(string Path, string OnDisk)> files)
    {
        var list = new MemoryStream();
        using var writer = new BinaryWriter(list);
        foreach (var (path, onDisk) in files)
        {
            var bytes = File.ReadAllBytes(onDisk);
            writer.Write(path);
            writer.Write(bytes.Length);
            writer.Write(ChecksumOf(bytes));
        }
        return list.ToArray();
    }

    /// <summary>A checksum by the method of CRC-32C. Usual processors have an instruction for that, so it takes hardly any time.</summary>
    static uint ChecksumOf(ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        var sum = 0u;
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }
}
