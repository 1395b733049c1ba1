using System.Security.Cryptography;
using System.Xml;
using System.Xml.Linq;

namespace Bake.Seal;

/// <summary>Checks a signed program folder as macOS does before opening it. It computes every hash again, and shares no code with <see cref="BundleSeal"/>.</summary>
static class SealCheck
{
    const string InfoFile = "Info.plist", ListFile = "_CodeSignature/CodeResources";

    public static List<string> Mistakes(string bundle)
    {
        var contents = Path.Combine(bundle, "Contents");
        byte[] infoContent = Read(InfoFile), listContent = Read(ListFile);
        Dictionary<string, XElement> info = Entries(infoContent), list = Entries(listContent), hashes = Entries(list["files2"]), oldHashes = Entries(list["files"]);
        var program = $"MacOS/{info["CFBundleExecutable"].Value}";
        var present = Directory.GetFiles(contents, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(contents, file)).Except([InfoFile, ListFile, program]).ToList();

        return
        [
            .. Signature(program, (1, infoContent), (3, listContent)),
            .. SignatureCheck.IsProgram(Read(program), info["CFBundleIdentifier"].Value) ? Array.Empty<string>() : [$"{program}: not signed as the program of this folder"],
            .. present.Where(file => !hashes.ContainsKey(file) || !oldHashes.ContainsKey(file)).Select(file => $"{file}: not sealed"),
            .. hashes.Keys.Union(oldHashes.Keys).Except(present).Select(file => $"{file}: missing"),
            .. present.Where(IsChanged).Select(file => $"{file}: changed since it was sealed"),
            .. present.Where(file => file.EndsWith(".dylib")).SelectMany(file => Signature(file)),
        ];

        byte[] Read(string file) => File.ReadAllBytes(Path.Combine(contents, file));

        IEnumerable<string> Signature(string file, params (uint Place, byte[] Content)[] signedWith) =>
            SignatureCheck.Mistakes(Read(file), signedWith).Select(mistake => $"{file}: {mistake}");

        bool IsChanged(string file)
        {
            var content = Read(file);
            return hashes.TryGetValue(file, out var hash) && Differs(Entries(hash)["hash2"], SHA256.HashData)
                || oldHashes.TryGetValue(file, out var oldHash) && Differs(oldHash, SHA1.HashData);

            bool Differs(XElement told, Func<byte[], byte[]> hash) => told.Value != Convert.ToBase64String(hash(content));
        }
    }

    static Dictionary<string, XElement> Entries(byte[] propertyList)
    {
        using var reader = XmlReader.Create(new MemoryStream(propertyList), new() { DtdProcessing = DtdProcessing.Ignore });
        return Entries(XDocument.Load(reader).Root!.Element("dict")!);
    }

    static Dictionary<string, XElement> Entries(XElement dictionary) =>
        dictionary.Elements("key").ToDictionary(key => key.Value, key => key.ElementsAfterSelf().First());
}
