using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Bake.Seal;

/// <summary>Checks the signature at the end of a program or library, for <see cref="SealCheck"/>. macOS loads neither without a good one.</summary>
static class SignatureCheck
{
    const int PageSize = 4096, HashSize = 32;

    /// <param name="files">Files that are signed together with the code, each with its place in the signature.</param>
    public static IEnumerable<string> Mistakes(byte[] code, params (uint Place, byte[] Content)[] files)
    {
        var (begin, end, lastSegmentEnd) = FindSignature(code);
        if (begin == 0)
        {
            yield return "not signed, or not built for a single kind of Mac";
            yield break;
        }
        if (begin % 16 != 0 || end != code.Length || lastSegmentEnd != code.Length)
            yield return "doesn't end with its signature";

        var parts = Parts(code[begin..end]);
        var directory = parts[0];
        int hashes = (int)High(directory, 16), places = (int)High(directory, 24), pages = (int)High(directory, 28);
        const uint Sha256OfPages = 0x2002000c;
        if (High(directory, 32) != begin || pages != (begin + PageSize - 1) / PageSize || High(directory, 36) != Sha256OfPages)
        {
            yield return "not signed as a whole";
            yield break;
        }

        for (var page = 0; page < pages; page++)
        {
            if (!IsHash(page, code.AsSpan(page * PageSize, Math.Min(PageSize, begin - page * PageSize))))
                yield return $"changed in page {page} since it was signed";
        }

        // Most parts of the signature have a place too, except for the list of hashes and the signer.
        foreach (var (place, content) in parts.Where(part => part.Key is > 0 and < 0x1000).Select(part => (part.Key, part.Value)).Concat(files))
        {
            if (place > places || !IsHash(-(int)place, content))
                yield return $"signed with other content in place {place} (1: Info.plist, 2: requirements, 3: list of files)";
        }

        // Places are numbered backwards from the hash of the first page.
        bool IsHash(int place, ReadOnlySpan<byte> content) => directory.AsSpan(hashes + place * HashSize, HashSize).SequenceEqual(SHA256.HashData(content));
    }

    /// <summary>True if the code is signed under that name, as a whole program, without a signer. macOS calls programs damaged that only the linker signed.</summary>
    public static bool IsProgram(byte[] code, string name)
    {
        var (begin, end, _) = FindSignature(code);
        if (begin == 0)
            return false;

        const uint ByNobody = 2, WholeProgram = 1;
        var directory = Parts(code[begin..end])[0];
        return High(directory, 12) == ByNobody && High(directory, 84) == WholeProgram
            && directory.AsSpan((int)High(directory, 20)).StartsWith(Encoding.ASCII.GetBytes(name + '\0'));
    }

    static (int Begin, int End, int LastSegmentEnd) FindSignature(byte[] code)
    {
        const int OneKind = unchecked((int)0xfeedfacf), Segment = 0x19, Signature = 0x1d;
        int begin = 0, end = 0, lastSegmentEnd = 0;
        for (int i = 0, at = 32; Low(code, 0) == OneKind && i < Low(code, 16); i++, at += Low(code, at + 4))
        {
            if (Low(code, at) == Segment)
                lastSegmentEnd = Low(code, at + 40) + Low(code, at + 48);
            if (Low(code, at) == Signature)
                (begin, end) = (Low(code, at + 8), Low(code, at + 8) + Low(code, at + 12));
        }
        return (begin, end, lastSegmentEnd);
    }

    static Dictionary<uint, byte[]> Parts(byte[] signature) =>
        Enumerable.Range(0, (int)High(signature, 8)).Select(i => 12 + 8 * i).ToDictionary(entry => High(signature, entry), entry =>
        {
            var at = (int)High(signature, entry + 4);
            return signature[at..(at + (int)High(signature, at + 4))];
        });

    static int Low(byte[] bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));

    static uint High(byte[] bytes, int at) => BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(at));
}
