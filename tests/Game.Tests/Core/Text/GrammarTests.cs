/*
 * Checks that Grammar.Fill puts a value into a text and picks the form of the noun beside it by
 * the rules of the language in use. A form is chosen by the number that a reader sees, so values
 * may also be strings with colour tags or several numbers.
 */
namespace Lampway.Tests;

public class GrammarTests : WorldTest
{
    const string Enemies = "{0} {0|enemy|enemies}", Polish = "{0} {0|wróg|wrogów|wrogów}", Russian = "{0} {0|враг|врага|врагов}";

    protected override ContentFiles Files => Startup.Files;

    /// <summary>
    /// A tag around the 1 doesn't count, so its colour code can't make a plural. In "1 › 2" the
    /// last number decides. 21 takes the first form in Russian but the third in Polish.
    /// </summary>
    [TestCase("en", Enemies, 0, "0 enemies")]
    [TestCase("en", Enemies, 1, "1 enemy")]
    [TestCase("en", Enemies, "4/4/5", "4/4/5 enemies")]
    [TestCase("en", Enemies, 1.5, "1.5 enemies")]
    [TestCase("en", Enemies, "<color=#2F7F3F>1</color>", "<color=#2F7F3F>1</color> enemy")]
    [TestCase("ru", Russian, "1 › 2", "1 › 2 врага")]
    [TestCase("fr", "{0} {0|ennemi|ennemis}", 0, "0 ennemi")]
    [TestCase("fr", "{0} {0|ennemi|ennemis}", 2, "2 ennemis")]
    [TestCase("pl", Polish, 1, "1 wróg")]
    [TestCase("pl", "{0} {0|gem|gemy|gemów}", 21, "21 gemów")]
    [TestCase("pl", "{0} {0|gem|gemy|gemów}", 22, "22 gemy")]
    [TestCase("pl", "{0} {0|gem|gemy|gemów}", 14, "14 gemów")]
    [TestCase("ru", Russian, 21, "21 враг")]
    [TestCase("ru", Russian, 11, "11 врагов")]
    [TestCase("ru", Russian, 104, "104 врага")]
    [TestCase("ru", Russian, 112, "112 врагов")]
    [TestCase("ru", Russian, 1.5, "1,5 врага")]
    [TestCase("ja", "敵を{0}体倒す", 1, "敵を1体倒す")]
    public void A_word_beside_a_number_takes_the_form_of_its_language(string language, string text, object value, string said)
    {
        Languages.Use(World, language);

        Assert.That(Grammar.Fill(text, value), Is.EqualTo(said));
    }
}
