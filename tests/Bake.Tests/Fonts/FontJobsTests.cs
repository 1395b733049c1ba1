using Bake.Fonts;

namespace Bake.Tests;

public class FontJobsTests
{
    string _built = null!;

    [SetUp]
    public void MakeFolder() => _built = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(_built, recursive: true);

    [TestCase("en", "🦄", "U+1F984")]
    [TestCase("ja", "门", "U+95E8", Description = "only the Chinese face has it")]
    public void A_letter_without_a_font_is_told_with_its_line_and_the_cure(string language, string letter, string code)
    {
        var mistakes = Bake(FilesWith(language, letter)).Mistakes;

        Assert.That(mistakes.Single().Message, Does.StartWith($"text/{language}.csv(3)").And.Contain(code).And.Contain(FontSources.Command));
    }

    [Test]
    public void Chinese_has_the_letters_of_its_code_tables_first_column() => Assert.That(Bake(FilesWith("zh", "這園锧鳣")).Mistakes, Is.Empty);

    [Test]
    public void All_mistakes_of_all_tables_are_told_in_one_run()
    {
        var files = FilesWith("en", "").With(("text/de.csv", "key,text\na,\"never closed"), ("text/en.csv", "key,text\na,🦄\nb,c,d\na,twice\ne,🐉"));

        Assert.That(Bake(files).Mistakes.Select(it => $"{it.File}({it.Line})"), Is.EquivalentTo(["text/de.csv(2)", "text/en.csv(2)", "text/en.csv(3)", "text/en.csv(4)", "text/en.csv(5)"]));
    }

    /// <summary>Returns the game's files, but with an "a" as the only text of each language, and one more text in the given language.</summary>
    ContentFiles FilesWith(string language, string text)
    {
        var files = new ContentFiles(ContentFiles.OfProject().OnDisk("")!, _built);
        return files.With([.. TextTable.Languages(files).Select(code => ($"text/{code}.csv", $"key,text\nfirst,a\nsecond,{(code == language ? text : "")}"))]);
    }

    static Oven.Result Bake(ContentFiles files) => new Oven(files).Bake([new Station("fonts", FontJobs.Plan, Code: [])])!;
}
