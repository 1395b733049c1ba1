/*
 * Checks the design tables of the shop through SweepTest: each wrong cell goes to ExpectNamed with
 * its table, row, column and text, a plan's missing gift to ExpectMissed, with rows counted from
 * 0.
 */
namespace Lampway.Tests;

public class ShopRulesTests : SweepTest
{
    [TestCase("energy", 0, "spent_type", "Ruby")]
    [TestCase("gems", 1, "product_id", "lampway.gems.pinch")]
    [TestCase("bundles_b", 0, "id", "99")]
    [TestCase("hero_bundles_b", 0, "price", "0.99")]
    [TestCase("promotions", 0, "time_reset_next_buy", "86400")]
    [TestCase("flash_sale_conditions", 0, "item_id", "40")]
    [TestCase("plans", 7, "quantity", "1")]
    public void A_wrong_cell_is_named(string table, int row, string column, string cell) => ExpectNamed($"design/shop/{table}", row, column, cell);

    [Test]
    public void So_is_a_gift_that_a_plan_lacks() => ExpectMissed("design/shop/plans", 2);
}
