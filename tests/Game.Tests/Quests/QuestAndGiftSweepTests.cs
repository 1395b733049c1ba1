namespace Lampway.Tests;

public class QuestAndGiftSweepTests : SweepTest
{
    [TestCase("design/quests/daily", 0, "count", "99")]
    [TestCase("design/quests/daily", 1, "target", "GOLD")]
    [TestCase("design/quests/growth", 0, "victim", "99")]
    [TestCase("design/quests/weekly", 0, "reward", "4_1_CustomItem")]
    [TestCase("design/quests/achievements", 0, "description", "quest/vip_only")]
    [TestCase("design/gifts/secret_chest", 0, "maximum", "1")]
    [TestCase("design/gifts/ad_limits", 1, "placement_id", "END_GAME")]
    [TestCase("design/social", 0, "id", "SHARE")]
    public void A_quest_or_gift_that_would_fail_the_player_is_named(string table, int row, string column, string cell) => ExpectNamed(table, row, column, cell);
}
