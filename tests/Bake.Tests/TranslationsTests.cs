namespace Bake.Tests;

public class TranslationsTests
{
    [Test]
    public void A_text_is_told_once_with_all_languages_that_lack_it_or_one_of_its_values()
    {
        var files = ContentFiles.None().With(
            ("text/en.csv", "key,text\ntea,Tea\nmilk,Milk\nsugar,{0|Lump|Lumps}: {1}"),
            ("text/de.csv", "key,text\ntea,Tee\nsugar,Zucker: {1}"), ("text/fr.csv", "key,text\ntea,Thé\nsugar,Sucre"));

        Assert.That(Translations.Missing(files), Is.EqualTo(new[] { "text/en.csv(3): milk: not yet in de, fr", "text/en.csv(4): sugar: not yet in fr" }));
    }
}
