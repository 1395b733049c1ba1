namespace Lampway.Tests;

public class RuneSummonTests : RuneTest
{
    const int Draws = 10_000;

    [TestCase(new float[] { 10, 0, 20, 30, 0, 40 }, new[] { 10, 0, 20, 30, 0, 40 })]
    [TestCase(new float[] { 75, 25 }, new[] { 0, 0, 0, 0, 75, 25 })]
    [TestCase(new float[] { 20, 10 }, new[] { 70, 0, 0, 0, 20, 10 })]
    [TestCase(new float[] { 50, 0, 0, 0, 0, 0, 0, 50 }, new[] { 50, 0, 0, 0, 0, 50 })]
    public void Rates_count_down_from_the_top_star_and_leave_the_rest_to_the_lowest(float[] rates, int[] percents)
    {
        var stars = Enumerable.Range(0, Draws).Select(_ => RuneUtils.RandomRuneStar(rates)).ToList();

        Assert.That(percents.Select((_, star) => 100.0 * stars.Count(it => it == star) / Draws), Is.EqualTo(percents).Within(1.5));
    }

    [Test]
    public void One_rune_comes_from_the_small_chest_and_more_from_the_big_one_unless_the_star_is_given()
    {
        Loader.runeSummon = File("rate", "100", "100@0");
        Loader.runeRateTypeText = File("rune_type_7", "100");
        Loader.LoadData();

        List<RuneItem> runes = [.. RuneUtils.SummonRune(1), .. RuneUtils.SummonRune(3), .. RuneUtils.SummonRune(2, star: 1)];

        Assert.That(runes.Select(rune => rune.Star), Is.EqualTo([5, 4, 4, 4, 1, 1]));
        Assert.That(runes.Select(rune => (rune.RuneType, rune.Quantity, rune.ItemType)), Is.All.EqualTo((RuneType.Life, 1, ItemType.Rune)));
    }
}
