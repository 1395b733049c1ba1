using System.Security;
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Bake.Seal;

/// <summary>
/// Signs the folder that macOS treats as one program: writes a list of its files, and a signature that covers the list. It doesn't say who made the
/// program, only that nothing has changed since. Without it, macOS calls a downloaded game damaged and refuses to open it.
/// </summary>
static class BundleSeal
{
    public const string Command = "seal";

    // Says which files must be listed, and that any code outside Resources would need a signature of its own.
    const string Rules = """
        <key>rules</key>
        <dict>
        <key>^Resources/</key><true/>
        <key>^version.plist$</key><true/>
        </dict>
        <key>rules2</key>
        <dict>
        <key>.*\.dSYM($|/)</key><dict><key>weight</key><real>11</real></dict>
        <key>^(.*/)?\.DS_Store$</key><dict><key>omit</key><true/><key>weight</key><real>2000</real></dict>
        <key>^(Frameworks|SharedFrameworks|PlugIns|Plug-ins|XPCServices|Helpers|MacOS|Library/(Automator|Spotlight|LoginItems))/</key><dict><key>nested</key><true/><key>weight</key><real>10</real></dict>
        <key>^.*</key><true/>
        <key>^Info\.plist$</key><dict><key>omit</key><true/><key>weight</key><real>20</real></dict>
        <key>^PkgInfo$</key><dict><key>omit</key><true/><key>weight</key><real>20</real></dict>
        <key>^Resources/</key><dict><key>weight</key><real>20</real></dict>
        <key>^[^/]+$</key><dict><key>nested</key><true/><key>weight</key><real>10</real></dict>
        <key>^embedded\.provisionprofile$</key><dict><key>weight</key><real>20</real></dict>
        <key>^version\.plist$</key><dict><key>weight</key><real>20</real></dict>
        </dict>
        """;

    /// <summary>Signs the folder, checks the result and returns the exit code. Any later change in the folder makes the signature invalid.</summary>
    public static int Run(string bundle)
    {
        Write(bundle);
        var mistakes = SealCheck.Mistakes(bundle);
        mistakes.ForEach(Console.Error.WriteLine);
        return mistakes.Count == 0 ? 0 : 1;
    }

    public static void Write(string bundle)
    {
        string info = In("Info.plist"), list = In("_CodeSignature/CodeResources");
        Directory.CreateDirectory(Path.GetDirectoryName(list)!);
        File.WriteAllText(list, ListResources(In("")));

        var program = In($"MacOS/{Told("CFBundleExecutable")}");
        File.WriteAllBytes(program, ProgramSignature.Renew(File.ReadAllBytes(program), Told("CFBundleIdentifier"), File.ReadAllBytes(info), File.ReadAllBytes(list)));

        string In(string path) => Path.Combine(bundle, "Contents", path);
        string Told(string key) => Regex.Match(File.ReadAllText(info), $"<key>{key}</key>\\s*<string>(.*?)</string>").Groups[1].Value;
    }

    static string ListResources(string contents)
    {
        var files = Directory.GetFiles(Path.Combine(contents, "Resources"), "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => (Key: $"<key>{SecurityElement.Escape(Path.GetRelativePath(contents, file))}</key>", Old: Hash(file, SHA1.HashData), New: Hash(file, SHA256.HashData))).ToList();
        return $"""
            <?xml version="1.0" encoding="UTF-8"?>
            <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
            <plist version="1.0">
            <dict>
            <key>files</key>
            <dict>
            {string.Join('\n', files.Select(file => file.Key + file.Old))}
            </dict>
            <key>files2</key>
            <dict>
            {string.Join('\n', files.Select(file => $"{file.Key}<dict><key>hash2</key>{file.New}</dict>"))}
            </dict>
            {Rules}
            </dict>
            </plist>

            """;
    }

    static string Hash(string file, Func<byte[], byte[]> hash) => $"<data>{Convert.ToBase64String(hash(File.ReadAllBytes(file)))}</data>";
}
