namespace Lampway.Tests;

public class DataUtilsTests
{
    [Test]
    public void The_stars_of_a_map_count_on_through_its_real_difficulties() =>
        Assert.That(DataUtils.GetEnumValues<DifficultyType>().Select(DataUtils.GetMaxStar), Is.EqualTo([3, 6, 9]));

    [TestCase(true, true, ExpectedResult = 0)]
    [TestCase(false, true, ExpectedResult = 1)]
    [TestCase(true, false, ExpectedResult = 2)]
    public int A_battle_that_was_left_counts_as_neither_won_nor_lost(bool victory, bool finished) => DataUtils.GetStateAnalytics(victory, finished);

    [Test]
    public void An_item_needs_all_three_of_its_numbers()
    {
        var item = DataUtils.ParseSplitFromString("12__3_4", '_');

        Assert.That((item.Id, item.Quantity, item.Type), Is.EqualTo((12, 3, 4)));
        Assert.That(() => DataUtils.ParseSplitFromString("12_3", '_'), Throws.TypeOf<FormatException>());
    }
}
