namespace Lampway.Tests;

public class HeroSkillSweepTests : SweepTest
{
    const string Folder = "design/heroes/skills/";

    [TestCase("lucius_0", 2, "region", "")]
    [TestCase("azarish_2", 0, "hp_convert", "0")]
    [TestCase("zannia_0", 4, "hp_percent", "20")]
    [TestCase("gale_0", 4, "stun_time", "9")]
    [TestCase("lucius_3", 1, "armor_increase", "99")]
    public void A_number_that_would_spoil_a_battle_or_belie_its_text_is_named(string table, int row, string column, string cell) =>
        ExpectNamed(Folder + table, row, column, cell);

    [Test]
    public void So_is_a_missing_level() => ExpectMissed(Folder + "elduin_3", 4);

    [Test]
    public void So_is_a_column_that_the_skill_does_not_know() =>
        Assert.That(SweepWith(Folder + "elduin_3.csv", ["increase_crit_rate,range", "1,1"]), Has.Some.EndsWith("range: nothing reads this column"));

    [Test]
    public void So_is_a_text_that_asks_for_more_than_its_skill_tells()
    {
        const string Key = "hero/hero_skill7_3,";
        var texts = Files.Read("text/en.csv")!.Split('\n').Select(line => line.StartsWith(Key) ? Key + "{0} and {1}" : line);

        Assert.That(SweepWith("text/en.csv", texts), Has.Some.EndsWith("asks for {1}, which has no value"));
    }
}
