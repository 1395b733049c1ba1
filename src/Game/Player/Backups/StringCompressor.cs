using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Lampway;

/// <summary>Compresses a profile to Base64 for backups: the number of UTF-8 bytes (32 bits, little-endian), then a gzip stream of them.</summary>
public static class StringCompressor
{
    const int LengthBytes = sizeof(int);
    const int MostBytes = 2 << 20;   // the largest profile that is decompressed: far more than a finished one needs

    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[LengthBytes];
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);

        using var packed = new MemoryStream();
        packed.Write(length);
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            gzip.Write(bytes);
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Decompresses a profile. If it is shorter than its stated length, NUL characters fill it up.</summary>
    /// <exception cref="FormatException">The text isn't Base64.</exception>
    /// <exception cref="InvalidDataException">The length is impossible or too short, or damage to the stream was noticed.</exception>
    public static string DecompressString(string compressedText)
    {
        var packed = Convert.FromBase64String(compressedText);
        if (!BinaryPrimitives.TryReadInt32LittleEndian(packed, out var length) || length is < 0 or > MostBytes)
            throw new InvalidDataException("The profile's stated length is missing or impossible");

        // Asking for one byte more makes the stream read to its end, where it verifies its checksum.
        var bytes = new byte[length + 1];
        using var gzip = new GZipStream(new MemoryStream(packed, LengthBytes, packed.Length - LengthBytes), CompressionMode.Decompress);
        if (gzip.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) > length)
            throw new InvalidDataException("The profile is longer than its stated length");
        return Encoding.UTF8.GetString(bytes, 0, length);
    }
}
