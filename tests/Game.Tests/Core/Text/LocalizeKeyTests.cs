/*
 * Checks how keys are put together from numbers, and what becomes of a format that can't be
 * filled.
 */
namespace Lampway.Tests;

public class LocalizeKeyTests : WorldTest
{
    [Test]
    public void An_item_key_holds_the_type_and_then_the_id()
    {
        Assert.That(LocalizeKey.GetItemNameKey(18, 5), Is.EqualTo("items/item_name_18_5"));
        Assert.That(LocalizeKey.GetDetailsItemKey(12, 3), Is.EqualTo("event/details_item_12_3"));
    }

    [Test]
    public void A_format_that_asks_for_more_than_it_is_given_is_logged_and_gives_an_empty_text()
    {
        // {2} asks for a third value, and two are given.
        Assert.That(LocalizeKey.GetFormat("{2}", 1, 2), Is.Empty);
        ExpectReport("argument list");
    }
}
