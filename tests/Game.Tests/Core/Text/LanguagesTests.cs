namespace Lampway.Tests;

public class LanguagesTests : WorldTest
{
    protected override ContentFiles Files => Startup.Files;

    [Test]
    public void What_a_language_lacks_is_said_in_English_and_an_unknown_key_gives_itself()
    {
        UseFiles(("text/en.csv", "key,text\nyes,Yes\nno,No"), ("text/de.csv", "key,text\nyes,Ja"));

        Languages.Use(World, "de");

        Assert.That(new[] { "yes", "no", "maybe" }.Select(World.Translate), Is.EqualTo(new[] { "Ja", "No", "maybe" }));
    }

    [Test]
    public void The_fonts_stay_under_12_MB() =>
        Assert.That(Files.List(FontList.Folder, "").Sum(path => new FileInfo(Files.OnDisk(path)!).Length), Is.InRange(1, 12_000_000));
}
