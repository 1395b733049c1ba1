using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Bake.Seal;

/// <summary>
/// Writes the signature at the end of a macOS program: hashes of its pages, and of the files that belong to it. Numbers in the signature are big-endian,
/// those in the program little-endian.
/// </summary>
static class ProgramSignature
{
    const int HeaderSize = 32, PageSize = 4096, MemoryPageSize = 16384;
    const int SegmentCommand = 0x19, SignatureCommand = 0x1d;

    /// <summary>Returns the program with a new signature instead of the one that the build gave it.</summary>
    public static byte[] Renew(byte[] program, string identifier, byte[] info, byte[] resources)
    {
        var commands = Commands(program);
        int text = Segment("__TEXT"), lastSegment = Segment("__LINKEDIT"), signature = commands.Single(it => it.Kind == SignatureCommand).At;
        var begin = Number(program, signature + 8);

        // The signature's length is written in the program before signing, because it is signed too.
        var length = RoundUp(Sign().Length, 16);
        var lastSegmentLength = begin + length - Number(program, lastSegment + 40);
        Put(signature + 12, length);
        Put(lastSegment + 32, RoundUp(lastSegmentLength, MemoryPageSize));
        Put(lastSegment + 48, lastSegmentLength);

        byte[] signed = [.. program.AsSpan(0, begin), .. Sign()];
        Array.Resize(ref signed, begin + length);
        return signed;

        int Segment(string name) => commands.Single(it => it.Kind == SegmentCommand && Encoding.ASCII.GetString(program, it.At + 8, 16).TrimEnd('\0') == name).At;
        void Put(int at, int number) => BinaryPrimitives.WriteInt32LittleEndian(program.AsSpan(at), number);
        byte[] Sign() => Signature(program.AsSpan(0, begin), textLength: Number(program, text + 48), identifier, info, resources);
    }

    static List<(int Kind, int At)> Commands(byte[] program)
    {
        List<(int, int)> commands = [];
        for (var at = HeaderSize; commands.Count < Number(program, 16); at += Number(program, at + 4))
            commands.Add((Number(program, at), at));
        return commands;
    }

    /// <summary>Builds the signature's three parts: a list of hashes, no requirements, and no signer. They follow a table of their kinds and positions.</summary>
    static byte[] Signature(ReadOnlySpan<byte> program, int textLength, string identifier, byte[] info, byte[] resources)
    {
        const int FrontSize = 36;
        var requirements = Part(0xfade0c01, Numbers(0));
        var directory = Directory(program, textLength, identifier, [resources, requirements, info]);
        var maker = Part(0xfade0b01, []);

        int second = FrontSize + directory.Length, third = second + requirements.Length;
        return Part(0xfade0cc0, [.. Numbers(3, 0, FrontSize, 2, second, 0x10000, third), .. directory, .. requirements, .. maker]);
    }

    /// <param name="belonging">Contents whose hashes come before those of the program's pages. macOS numbers them backwards from there.</param>
    static byte[] Directory(ReadOnlySpan<byte> program, int textLength, string identifier, byte[][] belonging)
    {
        const int Version = 0x20400, WithoutMaker = 2, Sha256OfPages = 0x2002000c, IsMainProgram = 1, HeadSize = 88;

        var name = Encoding.ASCII.GetBytes(identifier + '\0');
        var hashes = belonging.Select(SHA256.HashData).ToList();
        for (var page = 0; page < program.Length; page += PageSize)
            hashes.Add(SHA256.HashData(program[page..Math.Min(page + PageSize, program.Length)]));

        // The zeros are fields that only other kinds of program use, and upper halves of long numbers.
        return Part(0xfade0c02,
        [
            .. Numbers(Version, WithoutMaker, HeadSize + name.Length + belonging.Length * SHA256.HashSizeInBytes, HeadSize),
            .. Numbers(belonging.Length, hashes.Count - belonging.Length, program.Length, Sha256OfPages, 0, 0, 0, 0, 0, 0),
            .. Numbers(0, 0, 0, textLength, 0, IsMainProgram),
            .. name, .. hashes.SelectMany(hash => hash),
        ]);
    }

    static byte[] Part(uint kind, byte[] content) => [.. Numbers((int)kind, 8 + content.Length), .. content];

    static byte[] Numbers(params int[] numbers)
    {
        var bytes = new byte[numbers.Length * sizeof(int)];
        for (var i = 0; i < numbers.Length; i++)
            BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(i * sizeof(int)), numbers[i]);
        return bytes;
    }

    static int Number(byte[] program, int at) => BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(at));

    static int RoundUp(int number, int to) => (number + to - 1) / to * to;
}
