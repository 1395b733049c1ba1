/*
 * Gives each test a new folder of its own, deleted afterwards with all it holds. Tests name paths
 * relative to it through At and create files with Put.
 */
namespace Lampway.Tests;

/// <summary>Base of tests with a world and a temporary folder on the disk.</summary>
public abstract class DiskTest : WorldTest
{
    string _folder = "";

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("lampway").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(_folder, recursive: true);

    protected string At(string path) => Path.Combine(_folder, path);

    protected string Put(string path, string text = "old", bool readOnly = false)
    {
        var file = new FileInfo(At(path));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
        // Comes last, since a protected file couldn't be written.
        file.IsReadOnly = readOnly;
        return file.FullName;
    }
}
