namespace Lampway.Tests;

public class EventSweepTests : SweepTest
{
    [TestCase("battle_pass", 2, "wave", "6")]
    [TestCase("new_year/pass", 9, "wave", "61")]
    [TestCase("midwinter/pass", 1, "premium", "0_50_HalloweenCandy")]
    [TestCase("lantern_night/bundles", 2, "gifts", "4_1_CustomItem")]
    [TestCase("midwinter/exchange", 5, "spent_type", "Ruby")]
    [TestCase("grand_market", 4, "bonus", "77")]
    public void A_wrong_cell_is_named(string table, int row, string column, string cell) => ExpectNamed($"design/feasts/{table}", row, column, cell);

    [TestCase("limited_bundles_b", 4)]
    [TestCase("lantern_night/exchange", 8)]
    public void So_is_a_missing_free_bundle_or_outfit(string table, int row) => ExpectMissed($"design/feasts/{table}", row);
}
