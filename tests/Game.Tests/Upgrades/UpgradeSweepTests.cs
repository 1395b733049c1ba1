namespace Lampway.Tests;

public class UpgradeSweepTests : SweepTest
{
    [TestCase("silver/barrack", 0, "hps", "10@20@20@30@40")]
    [TestCase("purple/golem", 0, "meteor_ranges", "1@1@1@1")]
    [TestCase("purple/mage", 0, "gold_refund_percents", "40@60@80@100@120")]
    [TestCase("gold/sol", 1, "type", "REDUCE_COOLDOWN")]
    [TestCase("gold/nyx", 2, "cooldowns", "1@2@3@4@9000")]
    [TestCase("gold/jupiter", 0, "numbers", "1@2@3@4@5")]
    [TestCase("star_conditions", 4, "powers", "40@45@50@55@9000")]
    public void A_level_that_is_no_step_or_out_of_bounds_is_named(string table, int row, string column, string cell) =>
        ExpectNamed($"design/upgrades/{table}", row, column, cell);

    [Test]
    public void So_is_a_missing_tree() => ExpectMissed("design/upgrades/gold/stars", 4);
}
