namespace Lampway.Tests;

public class LanguagesTests : WorldTest
{
    protected override ContentFiles Files => Startup.Files;

    [TestCaseSource(typeof(Languages), nameof(Languages.Codes))]
    public void Every_text_has_an_English_key_and_all_its_letters_in_the_built_fonts(string code)
    {
        Languages.Use(World, code);
        var keys = TextTable.Of(Files, code)!.Entries.Keys;
        var label = new Node("label").Add<Text>();

        Assert.That(keys, Is.SubsetOf(TextTable.Of(Files, Languages.English)!.Entries.Keys));
        foreach (var font in Enum.GetValues<Font>())
        {
            foreach (var key in keys)
            {
                (label.font, label.key) = (font, key);
                Assert.That(label.HasMissingLetters, Is.False, $"{key} in {font}");
            }
        }
    }

    [Test]
    public void What_a_language_lacks_is_said_in_English_and_an_unknown_key_gives_itself()
    {
        UseFiles(("text/en.csv", "key,text\nyes,Yes\nno,No"), ("text/de.csv", "key,text\nyes,Ja"));

        Languages.Use(World, "de");

        Assert.That(new[] { "yes", "no", "maybe" }.Select(World.Translate), Is.EqualTo(new[] { "Ja", "No", "maybe" }));
    }

    [Test]
    public void The_fonts_stay_under_6_MB() =>
        Assert.That(Files.List(FontList.Folder, "").Sum(path => new FileInfo(Files.OnDisk(path)!).Length), Is.InRange(1, 6_000_000));
}
