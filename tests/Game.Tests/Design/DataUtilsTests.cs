/*
 * Pins how a cell's text becomes an item: empty parts between separators are skipped, and two
 * numbers throw a FormatException.
 */
namespace Lampway.Tests;

public class DataUtilsTests
{
    [Test]
    public void An_item_needs_all_three_of_its_numbers()
    {
        var item = DataUtils.ParseSplitFromString("12__3_4", '_');

        Assert.That((item.Id, item.Quantity, item.Type), Is.EqualTo((12, 3, 4)));
        Assert.That(() => DataUtils.ParseSplitFromString("12_3", '_'), Throws.TypeOf<FormatException>());
    }
}
