/*
 * Puts one mistake at a time into the enemy and skill tables and checks that the sweep names it.
 * Wrong cells go through ExpectNamed with their row and column, while tables that are wrong as a
 * whole replace the file through SweepWith.
 */
namespace Lampway.Tests;

public class EnemySweepTests : SweepTest
{
    [TestCase("enemy_tournament", 5, "id", "6")]
    [TestCase("enemy_challenge", 4, "health", "1")]
    [TestCase("enemy_normal", 12, "attack_range", "0")]
    [TestCase("enemy_hard", 22, "ranged_damage_type", "MAGIC")]
    [TestCase("skills/enemy0_skill0", 2, "cooldown", "10")]
    [TestCase("skills/enemy30_skill0", 2, "value", "30")]
    [TestCase("skills/enemy5_skill0", 1, "value", "1")]
    public void A_wrong_cell_is_named(string table, int row, string column, string cell) => ExpectNamed($"design/enemies/{table}", row, column, cell);

    /// <summary>
    /// The first two cases have the same table, because one mistake leads to two messages. Has.Some
    /// lets each case look for its own.
    /// </summary>
    [TestCase("enemy10_skill0", "cooldown\n9\n9\n9", "no enemy has this skill")]
    [TestCase("enemy10_skill0", "cooldown\n9\n9\n9", "the loader doesn't list it")]
    [TestCase("enemy5_skill0", "cooldown,value,time\n9,1,1\n9,1,1\n9,1,1", "time: the skill doesn't read this column")]
    [TestCase("enemy5_skill0", "cooldown\n9\n9\n9", "no column 'value'")]
    [TestCase("enemy5_skill0", "cooldown,value\n9,1\n9,1", "it has 2 rows")]
    public void So_is_a_skill_table_that_fits_no_skill(string name, string text, string told)
    {
        var path = $"design/enemies/skills/{name}.csv";

        Assert.That(SweepWith(path, [text]), Has.Some.StartsWith($"{path}(1): {told}"));
    }
}
