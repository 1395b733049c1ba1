/*
 * Checks the texts of a language with their fallback to English, and that the fonts can show what
 * players may type while staying small. Both font tests use the project's real files.
 */
namespace Lampway.Tests;

public class LanguagesTests : WorldTest
{
    protected override ContentFiles Files => Startup.Files;

    [Test]
    public void What_a_language_lacks_is_said_in_English_and_an_unknown_key_gives_itself()
    {
        // "no" is missing in German and "maybe" in both tables, so each step of the fallback is
        // taken once.
        UseFiles(("text/en.csv", "key,text\nyes,Yes\nno,No"), ("text/de.csv", "key,text\nyes,Ja"));

        Languages.Use(World, "de");

        Assert.That(new[] { "yes", "no", "maybe" }.Select(World.Translate), Is.EqualTo(new[] { "Ja", "No", "maybe" }));
    }

    [TestCase("ÀÂÆÇÈÉÊËÎÏÔŒÙÛÜŸàâæçèéêëîïôœùûüÿ ÄÖẞäöß ÁÍÑÓÚáíñóú ÃÕãõ ÌÒìò ĄĆĘŁŃŚŹŻąćęłńśźż ĞİŞğış ĂĐƠƯăđơư ẠỆỢỰạệợự")]
    [TestCase("АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ абвгдеёжзийклмнопрстуфхцчшщъыьэюя")]
    [TestCase("กขฃคฅฆงจฉชซฌญฎฏฐฑฒณดตถทธนบปผฝพฟภมยรลวศษสหฬอฮ ฤฦ ะาำเแโใไๅๆฯ กิ กี กึ กื กุ กู ก่ ก้ ก๊ ก๋ ก็ ก์ ๐๑๒๓๔๕๖๗๘๙")]
    [TestCase("가힣 뷁쀍 ㄱㅎㅏㅣ", Description = "rare syllables, and single letters")]
    [TestCase("凜颯 彌 ヴァイオレット 々〆", Description = "kanji that names like")]
    [TestCase("喆珺玥堃 龍 囧", Description = "letters that names like")]
    public void Whatever_players_type_into_a_name_can_be_shown(string name)
    {
        var label = new Node("label").Add<Text>();
        // Each font must show every string, so a letter that is missing in one of them fails the
        // case and names that font.
        foreach (var font in Enum.GetValues<Font>())
        {
            label.font = font;
            label.text = name;
            Assert.That(label.HasMissingLetters, Is.False, $"{font}");
        }
    }

    [Test]
    public void The_fonts_stay_under_12_MB() =>
        Assert.That(Files.List(FontList.Folder, "").Sum(path => new FileInfo(Files.OnDisk(path)!).Length), Is.InRange(1, 12_000_000));
}
