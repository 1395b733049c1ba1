namespace Bake.Tests;

public class TranslationsTests
{
    [Test]
    public void A_text_is_told_once_with_all_languages_that_lack_it()
    {
        var files = ContentFiles.None().With(
            ("text/en.csv", "key,text\ntea,Tea\nmilk,Milk"), ("text/de.csv", "key,text\ntea,Tee"), ("text/fr.csv", "key,text\ntea,Thé"));

        Assert.That(Translations.Missing(files), Is.EqualTo(new[] { "text/en.csv(3): milk: not yet in de, fr" }));
    }
}
