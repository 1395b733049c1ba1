/*
 * Checks that content packed into a single file reads like loose files, and that a damaged pack is
 * refused. The constructor writes small source files and packs them before each test, as NUnit is
 * told nowhere to share the instance's pack, and Dispose deletes the folder. The tests then read
 * the pack, or overwrite it with altered bytes and open it again.
 */
using System.Text;

namespace Runtime.Tests.Templates;

public sealed class PackedContentTests : IDisposable
{
    /// <summary>
    /// The letters outside ASCII make sure that such a folder can hold a pack.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("Nguyễn 中").FullName;

    string Pack => Path.Combine(_folder, PackedContent.FileName);

    public PackedContentTests()
    {
        PackedContent.Write(Pack, [.. new[] { "text/vi.csv", "built/empty.page", "built/pictures/icons.webp" }.Select(path => (path, Written(path)))]);

        string Written(string path)
        {
            var file = Path.Combine(_folder, path.Replace('/', '-'));
            // Encoding.UTF8 writes a byte order mark in front of the text, which must not show up
            // in what Read returns.
            File.WriteAllText(file, path.Contains("empty") ? "" : $"là {path}", Encoding.UTF8);
            return file;
        }
    }

    [Test]
    public void What_was_packed_is_read_listed_and_overlaid_like_files()
    {
        var files = new ContentFiles(new PackedContent(Pack)).With(("text/en.csv", "in memory"));

        Assert.That(files.Read("text/vi.csv"), Is.EqualTo("là text/vi.csv"));
        Assert.That(files.Read("built/empty.page"), Is.Empty);
        Assert.That(files.Read("text/de.csv"), Is.Null);
        // Paths are compared as written, so a detour to an existing entry finds nothing.
        Assert.That(files.Open("text/../text/vi.csv"), Is.Null);
        Assert.That(files.List("text", ".csv"), Is.EqualTo(["text/en.csv", "text/vi.csv"]));
        Assert.That(files.List("built/", ".page"), Is.EqualTo(["built/empty.page"]));
    }

    [TestCase(0)]
    [TestCase(30)]
    [TestCase(-1)]
    public void A_pack_that_breaks_off_is_refused_by_name(int length)
    {
        var whole = File.ReadAllBytes(Pack);
        // A negative length counts from the end: -1 leaves out just the last byte.
        File.WriteAllBytes(Pack, whole[..(length < 0 ? whole.Length + length : length)]);

        Assert.That(() => new PackedContent(Pack), Throws.TypeOf<InvalidDataException>().With.Message.Contain(PackedContent.FileName));
    }

    [Test]
    public void No_byte_is_damaged_unnoticed()
    {
        var whole = File.ReadAllBytes(Pack);
        for (var i = 0; i < whole.Length; i++)
        {
            // Inverts one byte and keeps the rest; either opening or Check has to notice.
            File.WriteAllBytes(Pack, [.. whole[..i], (byte)~whole[i], .. whole[(i + 1)..]]);

            Assert.That(() => new PackedContent(Pack).Check(), Throws.TypeOf<InvalidDataException>().Or.TypeOf<IOException>(), $"Byte {i}");
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
