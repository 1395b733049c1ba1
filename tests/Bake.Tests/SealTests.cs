using System.Text.Json;
using Bake.Seal;

namespace Bake.Tests;

public class SealTests
{
    const string Info = "Info.plist", Program = "MacOS/Lampway", List = "_CodeSignature/CodeResources", Library = "Resources/game/library.dylib", Text = "Resources/game/bread & butter.txt";

    string _bundle = null!;

    [SetUp]
    public void SealAProgram()
    {
        _bundle = Directory.CreateTempSubdirectory("lampway").FullName;
        foreach (var folder in new[] { "MacOS", "Resources/game" })
            Directory.CreateDirectory(In(folder));
        File.Copy(Path.Combine(Root, "tools/Release/macos/Info.plist"), In(Info));
        File.WriteAllText(In(Text), "Enough for\nthe bailiffs too\n");

        // Libraries stand in for the program, because they are built and signed alike.
        File.Copy(MacLibrary(), In(Program));
        File.Copy(MacLibrary(), In(Library));
        BundleSeal.Write(_bundle);
    }

    [TearDown]
    public void ThrowItAway() => Directory.Delete(_bundle, recursive: true);

    [Test]
    public void A_sealed_program_passes() => Assert.That(SealCheck.Mistakes(_bundle), Is.Empty);

    [TestCase(Info)]
    [TestCase(Program)]
    [TestCase(List)]
    [TestCase(Library)]
    [TestCase(Text)]
    public void One_changed_byte_breaks_the_seal(string file)
    {
        ChangeOneByte(file);

        Assert.That(SealCheck.Mistakes(_bundle), Is.Not.Empty);
    }

    [Test]
    public void So_does_a_file_too_few_or_too_many()
    {
        File.Move(In(Text), In("Resources/game/.more"));

        Assert.That(SealCheck.Mistakes(_bundle), Is.EquivalentTo(new[] { "Resources/game/.more: not sealed", $"{Text}: missing" }));
    }

    [Test]
    public void What_a_linker_has_signed_is_no_program()
    {
        var content = File.ReadAllBytes(In(Program));
        var directory = content.AsSpan().LastIndexOf((ReadOnlySpan<byte>)[0xfa, 0xde, 0x0c, 0x02]);
        content[directory + 13] = 2;
        File.WriteAllBytes(In(Program), content);

        Assert.That(SealCheck.Mistakes(_bundle), Is.EqualTo(new[] { $"{Program}: not signed as the program of this folder" }));
    }

    [Test]
    public void A_library_needs_a_signature_of_its_own_whatever_the_seal_says()
    {
        ChangeOneByte(Library);
        BundleSeal.Write(_bundle);

        Assert.That(SealCheck.Mistakes(_bundle), Has.One.StartsWith(Library));
    }

    /// <summary>Changes a line break in the file's second half into a space. The seal's list of files can still be read after that.</summary>
    void ChangeOneByte(string file)
    {
        var content = File.ReadAllBytes(In(file));
        content[Array.IndexOf(content, (byte)'\n', content.Length / 2)] = (byte)' ';
        File.WriteAllBytes(In(file), content);
    }

    string In(string file) => Path.Combine(_bundle, "Contents", file);

    static string Root => Path.Combine(ContentFiles.OfProject().OnDisk("")!, "..");

    /// <summary>Finds the macOS library of the game's database package.</summary>
    static string MacLibrary()
    {
        using var assets = JsonDocument.Parse(File.ReadAllText(Path.Combine(Root, "build/obj/Bake.Tests/project.assets.json")));
        var packages = assets.RootElement.GetProperty("packageFolders").EnumerateObject().First().Name;
        return Directory.GetFiles(Path.Combine(packages, "sqlitepclraw.lib.e_sqlite3"), "*.dylib", SearchOption.AllDirectories).First(file => file.Contains("osx-arm64"));
    }
}
