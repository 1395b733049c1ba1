using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Lampway.Desktop.Tests;

/// <summary>Checks what players get besides the game: licences, credits, and what the system needs to start it.</summary>
public class ReleaseTests
{
    static readonly ContentFiles Files = ContentFiles.OfProject();
    static readonly string Root = Path.Combine(Files.OnDisk("")!, "..");

    sealed record Component(string Name, string Text, string[] Files);

    static readonly Component[] Components =
        [.. File.ReadLines(InRoot("tools/Release/licences.csv")).Skip(1).Select(line => line.Split(',')).Select(cells => new Component(cells[0], cells[1], cells[2].Split(' ', StringSplitOptions.RemoveEmptyEntries)))];

    [Test]
    public void Every_library_and_font_has_a_licence_in_the_folder()
    {
        var given = Libraries().Concat(FilesIn("fonts", ".ttf")).Concat(FilesIn("fonts", ".otf")).Concat(FilesIn("sound", ".sf3"));

        Assert.That(Components.SelectMany(component => component.Files), Is.EquivalentTo(given.Distinct()), "Keep tools/Release/licences.csv up to date");
        Assert.That(Components.Select(component => InRoot(component.Text)), Has.All.Matches<string>(File.Exists));
    }

    [Test]
    public void The_credits_name_all_of_them()
    {
        var named = XDocument.Parse(Files.Read("screens/Settings/CreditScene.xml")!).Descendants("credit").SelectMany(credit => credit.Attribute("what")!.Value.Split(", "));

        Assert.That(Components.Select(component => component.Name), Is.SubsetOf(named));
    }

    [Test]
    public void A_Mac_is_told_every_language()
    {
        var told = Regex.Matches(File.ReadAllText(InRoot("tools/Release/macos/Info.plist")), "<string>([a-z]{2})</string>").Select(match => match.Groups[1].Value);

        Assert.That(told.Distinct(), Is.EquivalentTo(Enum.GetNames<LanguageType>()));
    }

    [Platform("Linux")]
    [TestCase("", "kein Ordner")]
    [TestCase("Lampway", "keine Datei")]
    [TestCase("Lampway content.pack", "gespielt mit --size 1x1")]
    public void On_Linux_what_is_missing_is_told_in_the_players_language(string files, string told)
    {
        var folder = Directory.CreateTempSubdirectory("lamp way");
        try
        {
            foreach (var file in files.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                File.CreateSymbolicLink(Path.Combine(folder.CreateSubdirectory("game").FullName, file), "/bin/echo");
            var script = File.ReadAllText(InRoot("tools/Release/linux/start"))
                .Replace("in FILES", "in Lampway content.pack").Replace("# COMPLAINTS", "de-folder) text='kein Ordner' ;; de-content) text='keine Datei' ;;");

            using var starter = new Running("sh", ["-c", script, Path.Combine(folder.FullName, "Lampway"), "gespielt mit", "--size", "1x1"],
                ("LC_ALL", null), ("LC_MESSAGES", null), ("LANG", "sv_SE.UTF-8"), ("LANGUAGE", "sv:de_AT:en"));

            Assert.That((starter.Output.ReadToEnd() + starter.End().Errors).TrimEnd(), Is.EqualTo(told));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    static string InRoot(string path) => Path.Combine(Root, path);

    static IEnumerable<string> FilesIn(string folder, string ending) => Files.List(folder, ending).Select(path => Path.GetFileName(path));

    /// <summary>Returns the libraries that the game's packages bring for the systems that it is released for.</summary>
    static IEnumerable<string> Libraries()
    {
        using var assets = JsonDocument.Parse(File.ReadAllText(InRoot("build/obj/Desktop/project.assets.json")));
        return [.. assets.RootElement.GetProperty("targets").EnumerateObject().First().Value.EnumerateObject()
            .Where(library => library.Value.GetProperty("type").GetString() == "package")
            .SelectMany(library => FilesOf(library.Value, "runtime").Concat(FilesOf(library.Value, "runtimeTargets").Where(IsReleased)))
            .Select(path => Path.GetFileName(path)).Where(name => Path.GetExtension(name) is not (".pdb" or "._"))];
    }

    static IEnumerable<string> FilesOf(JsonElement library, string kind) =>
        library.TryGetProperty(kind, out var files) ? files.EnumerateObject().Select(file => file.Name) : [];

    static bool IsReleased(string path) => Regex.IsMatch(path, "^runtimes/(win-x64|linux-x64|osx|osx-arm64)/");
}
